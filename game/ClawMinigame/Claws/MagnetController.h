#pragma once

#include "engine/physics/ForceField.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"

namespace ClawMinigame {

/// Draws the prizes up to it, the stronger the deeper its target lies.
class MagnetController : public ClawControllerBase {
public:
    bool TryGrab(engine::Ref<engine::Transform> target) override;

    FIELDS(MagnetController, ClawControllerBase, magnetPhysics)

private:
    void CollectDetectedItems() override;

    engine::Ref<engine::PointField> magnetPhysics;
};

}  // namespace ClawMinigame
