/*
 * Shoots balloons from a queue and collects what the detector meets on the way. TryGrab fills the
 * bowl and starts Shoot, which launches the front balloon and then listens for its first touch.
 * UpdateManually lets the detector ride along, and Burst ends the flight, by touch or when time is
 * up. While flyingBalloon is set, a shot is in the air.
 */
#include "game/ClawMinigame/Claws/ShooterController.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/ClawMinigame/Data/GameConfig.h"
#include "game/Utils/CollectionExtensions.h"

namespace ClawMinigame {

using engine::Vec3;

// ---- The bowl

void ShooterController::OnTransitionComplete(bool isShown) {
    ClawControllerBase::OnTransitionComplete(isShown);
    if (isShown) {
        return FillBowl(RemainingTurns());
    }
    for (const engine::Ref<Balloon>& each : waitingBalloons) {
        each->Owner().Destroy();
    }
    waitingBalloons.clear();
}

void ShooterController::FillBowl(int count) {
    constexpr int ROOM = 30;
    // Only tops up: with 12 waiting and a count of 40 it adds 18, and with enough there it does
    // nothing.
    while (static_cast<int>(waitingBalloons.size()) < std::min(count, ROOM)) {
        SpawnBalloonAndAddToQueue();
    }
}

void ShooterController::SpawnBalloonAndAddToQueue() {
    constexpr float INSIDE_OF_GLASS = 0.25f;
    const Vec3 place = container->Position() + Vec3(engine::Random::InUnitCircle() * INSIDE_OF_GLASS, 0);
    Balloon& balloon = Utils::GetRandomItem(balloons)->CopyTo<Balloon>(place, &container->Owner());
    balloon.Init(Config());
    // Kinematic, so gravity does not pull them out of the bowl; Launch makes them dynamic.
    balloon.SetPhysicsType(engine::BodyType::Kinematic);
    balloon.SetSortingOrder(engine::SortingLayer::Claw);
    waitingBalloons.emplace_back(balloon);
}

// ---- A shot

bool ShooterController::TryGrab(engine::Ref<engine::Transform> target) {
    // IsShooting is asked first, so a refused shot does not even reach the base.
    if (IsShooting() || !ClawControllerBase::TryGrab(target)) {
        return false;
    }
    ToggleDetector(false);  // until the balloon is well on its way
    // One more than the turns that remain, so that Shoot finds a balloon at the front of the queue
    // even on the last turn.
    FillBowl(RemainingTurns() + 1);
    shootRoutine = StartRoutine(Shoot(target->Position().y));
    return true;
}

// Takes the height by value, since the target need not outlast the first wait.
engine::Routine ShooterController::Shoot(float targetY) {
    constexpr float SHOOT_DELAY = 0.25f;
    constexpr float CALLBACK_DELAY = 0.05f;  // in which the balloon leaves the horn
    co_yield engine::Seconds(SHOOT_DELAY);
    flyingBalloon = waitingBalloons.front();
    waitingBalloons.pop_front();
    Launch(*flyingBalloon, targetY);
    co_yield engine::Seconds(CALLBACK_DELAY);
    flyingBalloon->CollisionEntered.Subscribe(this, &ShooterController::Burst);
    // A touch that began before the subscription would raise no event any more, so it is looked
    // for here.
    if (flyingBalloon->Collider().IsTouching()) {
        Burst(*flyingBalloon);
    }
}

void ShooterController::Launch(Balloon& balloon, float targetY) {
    constexpr float BALLOON_GRAVITY = 1.15f;
    constexpr float ROOM_FOR_A_LOOP = 7;  // from the middle of the machine
    balloon.Owner().SetParent(&ItemsContainer().Owner());
    balloon.SetPosition(shootPoint->Position());
    balloon.SetPhysicsType(engine::BodyType::Dynamic);
    // Column 1 of the matrix is the upward axis with the scale in it, hence the normalizing.
    const Vec3 down = -glm::normalize(Vec3(shootPoint->WorldMatrix()[1]));
    // Deeper targets get a faster shot: a force of 10 and a height of -4 give 14.
    balloon.SetVelocity((Config().shootForce + std::abs(targetY)) * engine::Vec2(down));
    balloon.SetGravityScale(BALLOON_GRAVITY);
    balloon.AnimateScale(1);
    const float x = shootPoint->Position().x;
    // Near the middle it loops to the side it flies to. Farther out it loops inwards: at x = 8 to
    // the left, at x = -8 to the right.
    const bool isLoopOnTheLeft = std::abs(x) < ROOM_FOR_A_LOOP ? down.x < 0 : x > 0;
    balloon.Whizz(isLoopOnTheLeft ? -1 : 1);
    shootParticles->Owner().SetActive(true);
    shootParticles->Play();
    wakeParticles->GetTransform().SetPosition(balloon.SeenAt());
    wakeParticles->Play();
    flightTime = 0;
}

bool ShooterController::Burst(ItemBase& balloon) {
    // Unsubscribed and forgotten first, so further touches of the same balloon do not burst it
    // again.
    balloon.CollisionEntered.Unsubscribe(this, &ShooterController::Burst);
    flyingBalloon = nullptr;
    wakeParticles->Stop();
    // Calls the base directly, since the override below turns every balloon away.
    const bool hasBurst = ClawControllerBase::TryDetectItem(balloon);
    if (hasBurst) {
        burstParticles->GetTransform().SetPosition(balloon.GetTransform().Position());
        burstParticles->Play();
        CollectDetectedItems();
    }
    return hasBurst;
}

// Its own balloon bursts by touch. One that lies there would throw all prizes out of reach before that.
bool ShooterController::TryDetectItem(ItemBase& item) {
    return item.Type() != ItemType::Balloon && ClawControllerBase::TryDetectItem(item);
}

void ShooterController::UpdateManually() {
    // One that hit nothing has left the machine, or hangs somewhere. The claw must not wait for it forever.
    constexpr float MAX_FLIGHT_TIME = 3;
    constexpr float TIME_TO_BE_SEEN = 0.4f;
    ClawControllerBase::UpdateManually();
    // Runs on between shots as well; both checks below ask for flyingBalloon, and Launch sets it
    // back to zero.
    flightTime += engine::Time::Delta();
    if (flyingBalloon) {
        Detector().SetPosition(flyingBalloon->GetTransform().Position());
        wakeParticles->GetTransform().SetPosition(flyingBalloon->SeenAt());
    }
    // What the detector turns away is thrown about, and would burst the balloon before anybody has seen it.
    if (IsCollectingItems() && flyingBalloon && flightTime > TIME_TO_BE_SEEN && !IsGrabbing()) {
        ToggleDetector(true);
    }
    if (IsCollectingItems() && !IsShooting() && flyingBalloon && flightTime > MAX_FLIGHT_TIME) {
        Burst(*flyingBalloon);
    }
}

}  // namespace ClawMinigame
