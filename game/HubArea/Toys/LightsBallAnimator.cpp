/*
 * Brings the ball in with a growing scale and takes it away with an animation, after which its
 * object is switched off. Through isShown, a repeated call of either has no effect.
 */
#include "game/HubArea/Toys/LightsBallAnimator.h"

namespace HubArea::Toys {

using enum LightsBallAnimation;

void LightsBallAnimator::Show() {
    constexpr float APPEAR_DURATION = 0.45f;
    constexpr float MIX_TIME = 0.05f;
    if (std::exchange(isShown, true)) {
        return;
    }
    Owner().SetActive(true);
    animatableTransform->KillTweens();
    // Needed each time, since Hide leaves the scale as it is.
    animatableTransform->SetScale(0);
    animatableTransform->TweenScale(1, APPEAR_DURATION).SetEase(engine::Ease::OutBack);
    // On a track of its own, the spin goes on while track 0 passes from Appear to Idle.
    spineAnimator->PlayAnimationOnTrack(Spin, 1, true);
    if (const auto appear = spineAnimator->PlayAnimationOnTrack(Appear, 0)) {
        appear->mixTime = MIX_TIME;
    }
    spineAnimator->QueueAnimationOnTrack(Idle, 0, true);
}

void LightsBallAnimator::Hide() {
    if (!std::exchange(isShown, false)) {
        return;
    }
    if (const auto hide = spineAnimator->PlayAnimationOnTrack(LightsBallAnimation::Hide, 0)) {
        hide->Completed.Subscribe(this, [this] { Owner().SetActive(false); });
    } else {
        Owner().SetActive(false);
    }
}

}  // namespace HubArea::Toys
