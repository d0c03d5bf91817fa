/*
 * Lets balloons drift about, and after a pop brings one back from above. The drift is a shake
 * whose value is not applied directly: Drift gets it as an aim and moves the balloon part of the
 * way. The click animation replaces the shake and starts the drift again once the balloon is down.
 */
#include "game/HubArea/Decorations/Balloon.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/tweens/Swings.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/MathHelper.h"

namespace HubArea::Decorations {

using engine::Ease;
using engine::Vec3;

void BalloonAnimator::PlayIdleAnimation() {
    if (shakeTween.IsRunning()) {
        return;
    }
    // Must be above 0, since Drift divides by it; it is set before the shake that calls Drift.
    duration = engine::Random::Between(durationRange.x, durationRange.y);
    timer = 0;
    shakeTween = engine::ShakeValue(this, {shakeStrength, shakeStrength, 0}, duration, 1, false,
                                    {this, &BalloonAnimator::Drift});
    shakeTween.SetLoops(-1, engine::Loop::Yoyo);
}

// It follows the shake slowly, which makes it a drift.
void BalloonAnimator::Drift(Vec3 aim) {
    // The timer wraps, so the pull grows from nothing to full and starts over: with a duration of
    // 4, it is at half after 2 seconds.
    timer = std::fmod(timer + engine::Time::Delta(), duration);
    const float share = engine::Evaluate(Ease::InOutSine, timer / duration);
    engine::Transform& balloon = AnimatableTransform();
    balloon.SetLocalPosition(engine::Lerp(balloon.LocalPosition(), aim, Utils::ShareInFrame(share)));
}

void BalloonAnimator::PlayClickAnimation() {
    constexpr Vec3 ABOVE{0, 7, 0};
    constexpr float FLOAT_DOWN_DELAY = 1;
    constexpr float FLOAT_DOWN_DURATION = 2;
    // Drift writes the same position, so it would fight the way down, which ends 3 seconds after
    // the click.
    shakeTween.Kill();
    AnimatableTransform().SetLocalPosition(ABOVE);
    AnimatableTransform()
        .TweenLocalPosition(1, 0, FLOAT_DOWN_DURATION)
        .SetDelay(FLOAT_DOWN_DELAY)
        .SetEase(Ease::OutBack)
        .OnComplete(this, [this] { PlayIdleAnimation(); });
}

void BalloonsAnimator::PlayIdleAnimation() {
    // Each draws a duration of its own, so they don't sway in step.
    for (const auto& each : balloons) {
        each->PlayIdleAnimation();
    }
}

void Balloon::PlayTapEffect() {
    Sound::PlaySound(Sound::EffectSound::BalloonPop, FXManager().SoundsPack());
    FXManager().PlayEffect(Effects::EffectType::DecorationBalloonExplode, GetCenterPosition());
    passenger->PlayAnew("ComesDown", "Nobody");
}

}  // namespace HubArea::Decorations
