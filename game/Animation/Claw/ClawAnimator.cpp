/*
 * Runs one main animation at a time for a claw, with the colour overlay in a tween of its own
 * beside it. Movements pass through PlayAnimation, which refuses them while the claw is switched
 * off, when the type is already the current one or when the subclass makes no sequence for it.
 * Otherwise it replaces the running sequence and hooks up the callback. The current type is kept
 * after its sequence ends, and this is what blocks a repeat.
 */
#include "game/Animation/Claw/ClawAnimator.h"

#include "engine/base/Log.h"

namespace Animation {

void ClawAnimator::ToggleAnimator(bool isOn) {
    isAnimating = isOn;
    if (!isOn) {
        // Killing leaves currentAnimation unchanged, so the same type is still refused after
        // switching on again, until another one has played.
        mainSequence.Kill();
    }
}

void ClawAnimator::PlayShowUpAnimation(WhenShown whenDone) {
    constexpr float ACTIVATION_TIME = 0.75f;
    // Comes first, since PlayAnimation does nothing while the claw is switched off.
    isAnimating = true;
    PlayAnimation(ClawAnimationType::ShowUp, ACTIVATION_TIME, {this, [whenDone] { whenDone(true); }});
}

void ClawAnimator::PlayIdleAnimation() {
    PlayAnimation(ClawAnimationType::Idle, 0, {this, &ClawAnimator::LoopIdle});
}

void ClawAnimator::LoopIdle() {
    if (isAnimating) {
        // Assigned directly, because PlayAnimation would refuse Idle as the type that is already
        // current.
        mainSequence = MakeIdleLoop();
    }
}

engine::TweenSequence ClawAnimator::MakeIdleLoop() {
    // Dereferenced unchecked: PlayIdleAnimation leads here only after an Idle sequence was found.
    // Other callers need one too.
    engine::TweenSequence sequence = *MakeSequence(ClawAnimationType::Idle);
    sequence.SetLoops(-1, engine::Loop::Yoyo);
    return sequence;
}

void ClawAnimator::PlayMoveAnimation(Enums::Directions direction) {
    PlayAnimation(direction == Enums::Directions::Right ? ClawAnimationType::MoveRight
                                                        : ClawAnimationType::MoveLeft);
}

void ClawAnimator::PlayStopAnimation() {
    // Whatever the current type is, if it is not MoveLeft the claw stops as if it came from the
    // right.
    PlayAnimation(currentAnimation == ClawAnimationType::MoveLeft ? ClawAnimationType::StopFromLeft
                                                                  : ClawAnimationType::StopFromRight,
                  0, {this, &ClawAnimator::PlayIdleAnimation});
}

void ClawAnimator::PlayGrabAnimation(engine::Ref<engine::Transform> whatToGrab,
                                     engine::Callback<void()> whenDone) {
    // Set before the call below, because the steps are built inside it and may take their height
    // from the target.
    target = whatToGrab;
    PlayAnimation(ClawAnimationType::Grab, 0, whenDone);
}

engine::Tween ClawAnimator::PlayFlashColorAnimation() {
    constexpr float COLOR_OVERLAY_FLASH_TIME = 0.25f;
    // Two loops of 0.25 seconds, the second one backwards, make 0.5 seconds in all.
    return AnimateColorOverlayEffect(flashColor, COLOR_OVERLAY_FLASH_TIME).SetLoops(2, engine::Loop::Yoyo);
}

void ClawAnimator::OnColorOverlayUpdate(const engine::Color& color) {
    for (const auto& each : spriteRenderers) {
        each->fill = color;
    }
}

void ClawAnimator::PlayAnimation(ClawAnimationType type, float delay, engine::Callback<void()> whenDone) {
    if (!isAnimating || type == currentAnimation) {
        return;
    }
    // Made before the old sequence is killed, so a missing animation leaves the running one
    // untouched.
    std::optional<engine::TweenSequence> sequence = MakeSequence(type);
    if (!sequence) {
        engine::LogWarning("[{}] {} animation was not found in KeyframesData!", Name(), engine::NameOf(type));
        return;
    }
    mainSequence.Kill();
    mainSequence = *sequence;
    // Kept so that GoOnWith can hang the same callback on the sequence that replaces this one.
    ended = whenDone;
    mainSequence.SetDelay(delay).OnComplete(this, whenDone);
    currentAnimation = type;
}

void ClawAnimator::GoOnWith(engine::TweenSequence rest) {
    mainSequence.Kill();
    mainSequence = rest;
    mainSequence.OnComplete(this, ended);
}

void ClawAnimator::PlayLast(ClawAnimationType type, WhenShown whenDone) {
    constexpr float DELAY = 0.1875f;
    PlayAnimation(type, DELAY, {this, [this, whenDone] {
                                    // Called while the claw is still on; an animation started
                                    // inside the callback is killed by the switching off that
                                    // follows.
                                    whenDone(false);
                                    ToggleAnimator(false);
                                }});
}

engine::Tween ClawAnimator::AnimateColorOverlayEffect(const engine::Color& color, float time) {
    colorTween.Kill();
    colorTween = engine::Tween::To(
        this, [this] { return clearColor; }, [this](const engine::Color& now) { OnColorOverlayUpdate(now); },
        color, time);
    return colorTween;
}

void ClawAnimator::JoinTurn(engine::TweenSequence& step, engine::Transform& part, float angle, float time) {
    // Read when the sequence is built, not when the step begins. Only the z angle is given a new
    // value.
    const engine::Vec3 now = part.Euler();
    Join(step, part.TweenEuler({now.x, now.y, angle}, time));
}

float ClawAnimator::TakeGrabHeight(float aboveTarget, float lowest) {
    constexpr float GRAB_ANIMATION_DEPTH = 0.5f;
    // With a target at height 2, an offset of 1.25 and a lowest of -2.5 the first step goes to
    // 3.25. The target is then cleared, so the next steps go to 2.75 and 2.25, and none goes below
    // -2.5.
    const float height = std::max(lowest, target ? target->Position().y + aboveTarget : nextGrabHeight);
    nextGrabHeight = height - GRAB_ANIMATION_DEPTH;
    target = nullptr;
    return height;
}

}  // namespace Animation
