/*
 * Moves a sprite between its initial position and a target by a progress value that grows with
 * time. Init must come first, as it records the position and scale that the later steps start
 * from. UpdateManually either turns at an end or takes one step, not both in a call.
 */
#include "game/ClawMinigame/Background/BackgroundAnimation.h"

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"

namespace ClawMinigame {

using engine::Vec2;
using engine::Vec3;

namespace {

// Up to the length and down again, for ever.
float PingPong(float time, float length) {
    // With a length of 1, a time of 0.25 gives 0.25 and 1.25 gives 0.75.
    return length - std::abs(std::fmod(time, 2 * length) - length);
}

}  // namespace

void BackgroundAnimation::Init() {
    const engine::Transform& sprite = spriteRenderer->GetTransform();
    initialScale = sprite.LocalScale();
    initialPosition = sprite.LocalPosition();
    progress = 0;
    hasChangedDirection = false;
}

bool BackgroundAnimation::IsAt(Vec3 place) const {
    constexpr float NEAR = 0.1f;
    return glm::distance(Vec2(place), Vec2(spriteRenderer->GetTransform().LocalPosition())) <= NEAR;
}

void BackgroundAnimation::UpdateManually() {
    constexpr float SWING_LENGTH = 0.05f;
    constexpr float SWING_MULTIPLIER = 100;
    constexpr float SWING_ROTATION_OFFSET = -2.5f;
    engine::Transform& sprite = spriteRenderer->GetTransform();
    const Vec3 target = targetPoint->LocalPosition();
    // Only the end that lies ahead is tested; otherwise the sprite would turn again at once while
    // still near the one it leaves.
    const bool hasReachedTarget = !hasChangedDirection && IsAt(target);
    if (hasReachedTarget || (hasChangedDirection && IsAt(initialPosition))) {
        Turn(hasReachedTarget);
        return;
    }
    const Vec2 place = engine::Lerp(Vec2(initialPosition), Vec2(target), PingPong(progress, 1));
    sprite.SetLocalPosition({place, 0});
    if (swing) {
        // The angle runs from -2.5 to 2.5 and back within 0.1 of progress, so ten times on each
        // way.
        sprite.SetLocalEuler(
            {0, 0, PingPong(progress, SWING_LENGTH) * SWING_MULTIPLIER + SWING_ROTATION_OFFSET});
    }
    progress += speed * engine::Time::Delta();
}

void BackgroundAnimation::Turn(bool isWayBack) {
    engine::Transform& sprite = spriteRenderer->GetTransform();
    if (!pingPong) {
        sprite.SetLocalPosition(initialPosition);
        progress = 0;
        return;
    }
    hasChangedDirection = isWayBack;
    sprite.SetScale({isWayBack ? -initialScale.x : initialScale.x, initialScale.y, initialScale.z});
}

}  // namespace ClawMinigame
