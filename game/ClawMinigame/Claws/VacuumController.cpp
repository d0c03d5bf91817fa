/*
 * Sucks items in and shows it with a trail, particles and a belly that swells. TryGrab sets the
 * strength and sends the trail down, TryDetectItem swallows what the base accepts, and
 * CollectDetectedItems brings strength, trail and belly back to rest. The tweens outlast a single
 * call, so older ones are killed before new ones start on the same object.
 */
#include "game/ClawMinigame/Claws/VacuumController.h"

#include "game/ClawMinigame/Data/GameConfig.h"

namespace ClawMinigame {

using engine::Vec3;

bool VacuumController::TryGrab(engine::Ref<engine::Transform> target) {
    constexpr float FORCE_MAGNITUDE_OFFSET = 3.85f;  // at this height a target needs no force at all
    if (!ClawControllerBase::TryGrab(target)) {
        return false;
    }
    const float targetY = target->Position().y;
    SpawnTrail(targetY);
    // A target at y = -1.15 is 5 away from the offset, which gives 5 times suctionForce.
    vacuumPhysics->strength = std::abs(targetY - FORCE_MAGNITUDE_OFFSET) * Config().suctionForce;
    return true;
}

bool VacuumController::TryDetectItem(ItemBase& item) {
    const bool isTaken = ClawControllerBase::TryDetectItem(item);
    // What is taken but not obtainable is not drawn into the mouth.
    if (isTaken && item.IsObtainable()) {
        Swallow(item);
    }
    return isTaken;
}

void VacuumController::Swallow(ItemBase& item) {
    constexpr Vec3 LONG_AND_THIN{0.2f, 1.5f, 1};
    constexpr float GROWTH = 0.07f;  // for each item
    constexpr float LARGEST = 1.4f;
    constexpr float GULP_TIME = 0.4f;
    item.Deactivate(false);
    engine::Transform& thing = item.GetTransform();
    thing.KillTweens();
    thing.SetRotation(mouth->Rotation());
    // Aims at where the mouth is now and does not follow it. Both tweens last HideTime, so the
    // item is hidden just as it arrives.
    thing.TweenPosition(mouth->Position(), item.HideTime()).SetEase(engine::Ease::InQuad);
    thing.TweenScale(LONG_AND_THIN, item.HideTime())
        .SetEase(engine::Ease::InQuad)
        .OnComplete(&item, &ItemBase::Hide);
    // Three collected items give 1.21; from six on, 1.42 or more is cut to LARGEST.
    const float size = 1 + GROWTH * static_cast<float>(CollectedItems().size());
    belly->KillTweens();
    belly->TweenScale(std::min(size, LARGEST), GULP_TIME).SetEase(engine::Ease::OutElastic);
}

void VacuumController::CollectDetectedItems() {
    constexpr float FORCE_AT_REST = -1;
    constexpr float BURP_TIME = 0.7f;
    ClawControllerBase::CollectDetectedItems();
    vacuumPhysics->strength = FORCE_AT_REST;
    trailRenderer->Owner().SetActive(false);
    belly->KillTweens();
    belly->TweenScale(1, BURP_TIME).SetEase(engine::Ease::OutElastic);
}

void VacuumController::UpdateManually() {
    ClawControllerBase::UpdateManually();
    if (trailRenderer->IsRunning()) {
        const Vec3 scale = trailRenderer->GetTransform().LocalScale();
        // The trail stays as wide as the head while that is squeezed or stretched; its other two
        // scales are kept.
        trailRenderer->GetTransform().SetScale({Head().LocalScale().x, scale.y, scale.z});
    }
}

void VacuumController::SpawnTrail(float targetY) {
    constexpr float TRAIL_COLOR_UPDATE_DELAY = 0.3f;
    constexpr float TRAIL_COLOR_TIME = 1;
    constexpr float TRAIL_POSITION_Y_OFFSET = -4;
    constexpr float TRAIL_SPEED = 0.5f;  // seconds on the way down
    constexpr engine::Color TRANSPARENT_GREY_COLOR{0.5f, 0.5f, 0.5f, 0};
    engine::Transform& trail = trailRenderer->GetTransform();
    trail.KillTweens();
    trailRenderer->KillTweens();
    // Switched off while it is moved, or the jump back to the start could be drawn as part of the
    // trail.
    trailRenderer->Owner().SetActive(false);
    trail.SetPosition(Position() + trailOffset);
    trailRenderer->Owner().SetActive(true);
    trail.TweenPosition(1, targetY + TRAIL_POSITION_Y_OFFSET, TRAIL_SPEED).SetEase(engine::Ease::InQuart);
    const auto tint = [this](const engine::Color& color) {
        trailRenderer->startColor = trailRenderer->endColor = color;
    };
    tint(engine::WHITE);
    // Stays white for 0.3 seconds and has faded out after 1.3. The tween belongs to trailRenderer,
    // so the KillTweens above stops it if the next grab comes sooner.
    engine::Tween::To(
        &*trailRenderer, [] { return engine::WHITE; }, tint, TRANSPARENT_GREY_COLOR, TRAIL_COLOR_TIME)
        .SetDelay(TRAIL_COLOR_UPDATE_DELAY);
    for (const auto& each : trailParticles) {
        each->Play();
    }
}

}  // namespace ClawMinigame
