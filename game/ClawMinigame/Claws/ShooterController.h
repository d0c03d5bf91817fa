#pragma once

#include <deque>

#include "engine/content/Template.h"
#include "engine/effects/ParticleSystem.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"
#include "game/ClawMinigame/Items/Balloon.h"

namespace ClawMinigame {

/// The claw that does not reach down: it turns to its target and shoots a balloon at it. Its detector rides
/// on the balloon, so what that touches before it bursts is won. Its balloons wait in a bowl, one for each
/// turn.
class ShooterController : public ClawControllerBase {
public:
    /// Not while a balloon is on its way out either.
    bool TryGrab(engine::Ref<engine::Transform> target) override;
    void UpdateManually() override;

    bool IsShooting() const { return shootRoutine.IsRunning(); }

    FIELDS(ShooterController, ClawControllerBase, balloons, container, shootPoint, shootParticles,
           wakeParticles, burstParticles)

private:
    bool IsItemCollectedOnGrabAnimationEnd() const override { return false; }
    bool IsCollectedItemAnimationOptimized() const override { return false; }
    void OnTransitionComplete(bool isShown) override;
    bool TryDetectItem(ItemBase& item) override;

    void FillBowl(int count);
    void SpawnBalloonAndAddToQueue();
    engine::Routine Shoot(float targetY);
    void Launch(Balloon& balloon, float targetY);
    bool Burst(ItemBase& balloon);

    std::vector<engine::AssetRef<engine::Template>> balloons;
    engine::Ref<engine::Transform> container;   // of those that wait
    engine::Ref<engine::Transform> shootPoint;  // balloons leave along its downward direction
    engine::Ref<engine::ParticleSystem> shootParticles;
    engine::Ref<engine::ParticleSystem> wakeParticles;   // behind the balloon
    engine::Ref<engine::ParticleSystem> burstParticles;  // where the balloon bursts

    std::deque<engine::Ref<Balloon>> waitingBalloons;
    engine::RoutineHandle shootRoutine;
    engine::Ref<Balloon> flyingBalloon;  // until it bursts
    float flightTime = 0;
};

}  // namespace ClawMinigame
