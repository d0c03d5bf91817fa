/*
 * Animates the scale of a touched thing up and back down; each direction first kills the other's
 * tween, so the two never pull at the same scale.
 */
#include "game/HubArea/Things/InteractableWorldObject.h"

namespace HubArea {

using engine::Ease;

namespace {

constexpr float TOUCH_ANIM_DURATION = 0.25f;
constexpr Ease TOUCH_ANIM_START_EASE = Ease::OutBack;
constexpr Ease TOUCH_ANIM_END_EASE = Ease::OutSine;

}  // namespace

void InteractableWorldObject::PlayScaleUpAnimation() {
    scalableTransform->KillTweens();
    // Quick repeated touches start from the normal size again. The way down has no such reset and
    // starts from whatever size was reached.
    scalableTransform->SetScale(1);
    scalableTransform->TweenScale(ScaleOnTouch(), TOUCH_ANIM_DURATION)
        .SetEase(TOUCH_ANIM_START_EASE)
        .OnComplete(this, &InteractableWorldObject::OnScaleUpAnimationComplete);
}

void InteractableWorldObject::PlayScaleDownAnimation() {
    scalableTransform->KillTweens();
    scalableTransform->TweenScale(1.0f, TOUCH_ANIM_DURATION)
        .SetEase(TOUCH_ANIM_END_EASE)
        .OnComplete(this, &InteractableWorldObject::OnScaleDownAnimationComplete);
}

}  // namespace HubArea
