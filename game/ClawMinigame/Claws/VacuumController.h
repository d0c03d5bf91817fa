#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Streak.h"
#include "engine/physics/ForceField.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"

namespace ClawMinigame {

/// Sucks the prizes up through a rainbow and swallows them at once.
class VacuumController : public ClawControllerBase {
public:
    bool TryGrab(engine::Ref<engine::Transform> target) override;
    void UpdateManually() override;

    FIELDS(VacuumController, ClawControllerBase, trailOffset, trailParticles, trailRenderer, vacuumPhysics)

private:
    bool IsCollectedItemAnimationOptimized() const override { return false; }
    bool TryDetectItem(ItemBase& item) override;
    void CollectDetectedItems() override;
    void SpawnTrail(float targetY);

    engine::Vec3 trailOffset{0};  // from the claw to where the trail begins
    std::vector<engine::Ref<engine::ParticleSystem>> trailParticles;
    engine::Ref<engine::Streak> trailRenderer;  // on an object of its own, which is off between grabs
    engine::Ref<engine::AreaField> vacuumPhysics;
};

}  // namespace ClawMinigame
