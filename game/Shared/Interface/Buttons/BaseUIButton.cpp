/*
 * Runs the size and the clicks of a button through a press. A finger going down arms canClick,
 * shrinks the button and may start the holding routine; lifting it or the end of that routine
 * leads to Release, while clicks go through TryClick. The size tweens all have the button as their
 * target, so that KillTweens clears the way for the next, and they measure from InitialScale.
 */
#include "game/Shared/Interface/Buttons/BaseUIButton.h"

namespace Shared {

using engine::Ease;

namespace {

constexpr float APPEAR_TIME = 0.45f;
constexpr float PULSATE_SCALE = 1.1f;
constexpr float TOUCH_TIME = 0.35f;
constexpr float TOUCH_SCALE = 0.8f;
constexpr float HOLDING_TIME = 2;

}  // namespace

// Read once and then kept, because later the transform may be in the middle of a tween.
engine::Vec3 BaseUIButton::InitialScale() {
    if (!initialScale) {
        const engine::Vec3 scale = GetTransform().LocalScale();
        // One that is about to pop up for the first time has no size yet.
        initialScale = scale == engine::Vec3(0) ? engine::Vec3(1) : scale;
    }
    return *initialScale;
}

void BaseUIButton::OnDisabled() {
    Button::OnDisabled();
    holding.Stop();
    canClick = false;
    // This also restores the size, so a button switched off while shrunk is whole when it comes
    // back.
    StopPulsateAnimation();
}

void BaseUIButton::PlayAppearAnimation(float delay, engine::Callback<void()> whenDone) {
    const engine::Vec3 fullScale = InitialScale();
    KillTweens();
    GetTransform().SetScale(0);
    GetTransform()
        .TweenScale(fullScale, APPEAR_TIME)
        .SetTarget(this)
        .SetDelay(delay)
        .SetEase(Ease::OutBack)
        .OnComplete(this, std::move(whenDone));
}

void BaseUIButton::PlayPulsateAnimation(float delay, float time, bool isLooping) {
    TweenSize(PULSATE_SCALE, time)
        .SetDelay(delay)
        .SetEase(Ease::InOutSine)
        .SetLoops(isLooping ? -1 : 2, engine::Loop::Yoyo);
}

void BaseUIButton::StopPulsateAnimation() {
    KillTweens();
    GetTransform().SetScale(InitialScale());
}

engine::Tween BaseUIButton::TweenSize(float factor, float duration) {
    KillTweens();
    GetTransform().SetScale(InitialScale());
    return GetTransform().TweenScale(InitialScale() * factor, duration).SetTarget(this);
}

void BaseUIButton::OnPointerDown(engine::PointerEvent& event) {
    Button::OnPointerDown(event);
    canClick = true;
    if (auto* picture = Get<engine::Graphic>()) {  // which must not shrink away from a finger at its edge
        // With an own size of 1, a press during a pulse at 1.1 keeps 1.1, and one at 0.8 keeps 1.
        picture->touchScale = std::max(GetTransform().LocalScale().x, InitialScale().x);
    }
    TweenSize(TOUCH_SCALE, TOUCH_TIME).SetEase(Ease::OutBounce);
    PressedDown.Raise();
    if (isClickedByHolding) {
        holding.Stop();
        holding = StartRoutine(ClickAfterHolding());
    }
}

void BaseUIButton::OnPointerUp(engine::PointerEvent&) {
    // A finger lifted before HOLDING_TIME is over must not click by holding any more.
    holding.Stop();
    Release();
}

void BaseUIButton::OnPointerClick(engine::PointerEvent&) {
    TryClick();
}

void BaseUIButton::TryClick() {
    if (CanClick() && IsInteractable()) {
        // Disarmed before the event is raised: after a click by holding, the one that comes with
        // lifting the finger finds canClick false.
        canClick = false;
        Clicked.Raise();
    }
}

void BaseUIButton::Release() {
    SetPressed(false);
    KillTweens();
    GetTransform().TweenScale(InitialScale(), TOUCH_TIME).SetTarget(this).SetEase(Ease::OutBounce);
    PressedUp.Raise();
}

engine::Routine BaseUIButton::ClickAfterHolding() {
    co_yield engine::Seconds(HOLDING_TIME);
    TryClick();
    Release();
}

}  // namespace Shared
