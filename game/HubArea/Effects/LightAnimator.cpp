/*
 * Fades a sprite out and then lets its opacity swing without end until TurnOff.
 */
#include "game/HubArea/Effects/LightAnimator.h"

namespace HubArea {

using engine::Ease;

namespace {

constexpr float TURN_OFF_TIME = 0.1f;

}  // namespace

void LightAnimator::Init(float fadeDuration, float delay) {
    // The endless loop has to go first, or two tweens would pull at the same opacity.
    spriteRenderer->KillTweens();
    spriteRenderer->TweenAlpha(0, TURN_OFF_TIME)
        .SetEase(Ease::OutCubic)
        .OnComplete(this, [this, fadeDuration, delay] {
            // The delay counts from full darkness.
            spriteRenderer->TweenAlpha(1, fadeDuration)
                .SetDelay(delay)
                .SetEase(Ease::InOutCubic)
                .SetLoops(-1, engine::Loop::Yoyo);
        });
}

void LightAnimator::TurnOff() {
    spriteRenderer->KillTweens();
    spriteRenderer->TweenAlpha(0, TURN_OFF_TIME).SetEase(Ease::OutCubic);
}

}  // namespace HubArea
