#pragma once

#include "engine/physics/ForceField.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"
#include "game/ClawMinigame/Claws/MagnetPull.h"

namespace ClawMinigame {

/// Draws the prizes up to it, the stronger the deeper its target lies.
class MagnetController : public ClawControllerBase {
public:
    bool TryGrab(engine::Ref<engine::Transform> target) override;
    void UpdateManually() override;

    FIELDS(MagnetController, ClawControllerBase, magnetPhysics, pull)

private:
    void CollectDetectedItems() override;
    /// What it holds sticks to its poles and to what sticks there already, however fast it rises.
    void Draw(ItemBase& item) const;

    engine::Ref<engine::PointField> magnetPhysics;
    engine::Ref<MagnetPull> pull;
};

}  // namespace ClawMinigame
