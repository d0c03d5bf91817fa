#pragma once

#include "engine/physics/ForceField.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"

namespace ClawMinigame {

/// Draws the prizes up to it, the stronger the deeper its target lies.
class MagnetController : public ClawControllerBase {
public:
    void Init(const GameConfig& config, engine::Camera& camera, engine::Transform& itemsContainer,
              Bounds positionBounds, engine::AssetRef<Sound::ClawSoundsPackData> soundsPack) override;
    bool TryGrab(engine::Ref<engine::Transform> target) override;

    FIELDS(MagnetController, ClawControllerBase, magnetPhysics)

private:
    void CollectDetectedItems() override;

    engine::Ref<engine::PointField> magnetPhysics;

    float magnetForce = 0;
};

}  // namespace ClawMinigame
