/*
 * Grows, knocks or shrinks a reward box with tweens on its transform. All three animations start
 * through StopAnimation, which ends a running one and sets the scale to begin from.
 */
#include "game/HubArea/ClawRewards/RewardBoxBase.h"

namespace HubArea::ClawRewards {

void RewardBoxBase::PlayShowAnimation() {
    constexpr float START_SCALE = 0.5f;
    constexpr float APPEAR_TIME = 0.85f;
    constexpr float APPEAR_DELAY = 0.2f;
    // The box shows at half its size at once and starts to grow after 0.2 seconds.
    StopAnimation(START_SCALE);
    GetTransform().TweenScale(1.0f, APPEAR_TIME).SetDelay(APPEAR_DELAY).SetEase(engine::Ease::OutBack);
    SetVisualActive(true);
}

void RewardBoxBase::PlayPunchScaleAnimation(engine::Vec3 punch, float duration, engine::Swing swing) {
    StopAnimation(1);
    PunchScale(GetTransform(), punch, duration, swing);
}

void RewardBoxBase::PlayHideAnimation() {
    constexpr float HIDE_TIME = 0.25f;
    StopAnimation(1);
    GetTransform().TweenScale(0.0f, HIDE_TIME).SetEase(engine::Ease::InBack).OnComplete(this, [this] {
        SetVisualActive(false);
    });
}

void RewardBoxBase::StopAnimation(float scale) {
    GetTransform().KillTweens();
    GetTransform().SetScale(scale);
}

}  // namespace HubArea::ClawRewards
