/*
 * Keeps the ball hopping in an endless circle: a pause, a jump, a squash on landing, and again
 * from the start. Each half hands over to the other when its position tween completes. The shadow
 * has no tween of its own but is worked out from the ball's height or width in each update.
 */
#include "game/HubArea/Decorations/BallAnimator.h"

#include "engine/base/Random.h"
#include "engine/tweens/Swings.h"

namespace HubArea::Decorations {

using engine::Ease;
using engine::Loop;
using engine::Vec3;

void BallAnimator::PlayIdleAnimation() {
    constexpr float JUMP_HEIGHT = 0.8f;
    constexpr float JUMP_DURATION = 0.15f;
    constexpr Vec3 JUMP_SCALE{-0.3f, 0.3f, 0};
    constexpr float SHADOW_SCALE_ON_JUMP = 1 / 3.0f;
    const float delay = engine::Random::Between(4, 10);
    // Starting from rest keeps a call in the middle of a hop from adding to a half-done move or
    // scale.
    ball->KillTweens();
    ball->SetLocalPosition(Vec3(0));
    ball->SetScale(1);
    shadow->SetScale(1);
    ball->TweenLocalPosition(1, JUMP_HEIGHT, JUMP_DURATION)
        .SetDelay(delay)
        .SetEase(Ease::InOutQuad)
        .SetLoops(2, Loop::Yoyo)
        .OnUpdate(this,
                  [this] {
                      // Height serves as the share: at the top, 0.8, the shadow is down to 1 - 0.8
                      // * 2/3, about 0.47.
                      shadow->SetScale(
                          std::lerp(1, SHADOW_SCALE_ON_JUMP, engine::Clamp01(ball->LocalPosition().y)));
                  })
        .OnComplete(this, &BallAnimator::Squash);
    PunchScale(*ball, JUMP_SCALE, 2 * JUMP_DURATION, {.vibrato = 5, .elasticity = 0.5f}).SetDelay(delay);
}

void BallAnimator::Squash() {
    constexpr float SQUASH_Y = -0.085f;
    constexpr float SQUASH_DURATION = 0.1f;
    constexpr Vec3 SQUASH_SCALE{0.25f, -0.25f, 0};
    constexpr float SHADOW_SCALE_ON_SQUASH = 1.55f;
    ball->TweenLocalPosition(1, SQUASH_Y, SQUASH_DURATION)
        .SetEase(Ease::Linear)
        .SetLoops(2, Loop::Yoyo)
        .OnUpdate(this,
                  [this] {
                      // Turns the punched width back into a share: 1.125 gives 0.5 and a shadow of
                      // 1.275. The clamp holds it when the swing goes past either end.
                      const float flatness = (ball->LocalScale().x - 1) / SQUASH_SCALE.x;
                      shadow->SetScale(std::lerp(1, SHADOW_SCALE_ON_SQUASH, engine::Clamp01(flatness)));
                  })
        .OnComplete(this, &BallAnimator::PlayIdleAnimation);
    PunchScale(*ball, SQUASH_SCALE, 2 * SQUASH_DURATION, {.vibrato = 1, .elasticity = 0.15f});
}

void BallAnimator::OnDisabled() {
    AnimatableTransform().KillTweens();
    ball->KillTweens();
}

}  // namespace HubArea::Decorations
