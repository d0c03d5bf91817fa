#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Streak.h"
#include "engine/physics/ForceField.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"

namespace ClawMinigame {

/// Sucks the prizes up through a rainbow and swallows them at once. Its belly grows with each of them, until
/// all come out again.
class VacuumController : public ClawControllerBase {
public:
    bool TryGrab(engine::Ref<engine::Transform> target) override;
    void UpdateManually() override;

    FIELDS(VacuumController, ClawControllerBase, trailOffset, trailParticles, trailRenderer, vacuumPhysics,
           mouth, belly)

private:
    bool IsCollectedItemAnimationOptimized() const override { return false; }
    bool TryDetectItem(ItemBase& item) override;
    void CollectDetectedItems() override;
    void SpawnTrail(float targetY);
    /// Long and thin, the item slips into the mouth.
    void Swallow(ItemBase& item);

    engine::Vec3 trailOffset{0};  // from the claw to where the trail begins
    std::vector<engine::Ref<engine::ParticleSystem>> trailParticles;
    engine::Ref<engine::Streak> trailRenderer;  // on an object of its own, which is off between grabs
    engine::Ref<engine::AreaField> vacuumPhysics;
    engine::Ref<engine::Transform> mouth;
    engine::Ref<engine::Transform> belly;
};

}  // namespace ClawMinigame
