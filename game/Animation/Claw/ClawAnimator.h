#pragma once

#include <optional>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/Transform.h"
#include "game/Enums/Directions.h"

namespace Animation {

enum class ClawAnimationType {
    None,
    Idle,
    MoveLeft,
    MoveRight,
    StopFromLeft,
    StopFromRight,
    Grab,
    ShowUp,
    Hide,
    Release,
    Exhausted
};
ENUM_NAMES(ClawAnimationType, None, Idle, MoveLeft, MoveRight, StopFromLeft, StopFromRight, Grab, ShowUp,
           Hide, Release, Exhausted)

/// One step of a claw's animation: where its pivot goes to, and in which time.
struct ClawAnimationDataBase {
    float rotation = 0;  // in the world, in degrees
    float height = 0;    // in the world
    engine::Vec3 scale{1};
    engine::Ease easeType{};
    float time = 0;

    FIELDS(ClawAnimationDataBase, engine::NoBase, rotation, height, scale, easeType, time)
};

/// Plays the animations of a claw, and lets a colour flash over it. A claw begins switched off; until it has
/// shown up, or was switched on, it does nothing. What it plays already, or played last, it does not play
/// again, and then nobody is called back.
class ClawAnimator : public engine::Component {
public:
    using WhenShown = engine::Callback<void(bool isShown)>;

    void ToggleAnimator(bool isOn);

    void PlayShowUpAnimation(WhenShown whenDone);
    /// These two switch the animator off in the end.
    void PlayHideAnimation(WhenShown whenDone) { PlayLast(ClawAnimationType::Hide, whenDone); }
    virtual void PlayExhaustedAnimation(WhenShown whenDone = {}) {
        PlayLast(ClawAnimationType::Exhausted, whenDone);
    }

    /// Plays on until something else is played.
    virtual void PlayIdleAnimation();
    void PlayMoveAnimation(Enums::Directions direction);
    void PlayStopAnimation();
    void PlayGrabAnimation(engine::Ref<engine::Transform> whatToGrab, engine::Callback<void()> whenDone = {});
    void PlayReleaseAnimation(engine::Callback<void()> whenDone = {}) {
        PlayAnimation(ClawAnimationType::Release, 0, whenDone);
    }

    /// There and back once.
    engine::Tween PlayFlashColorAnimation();

    FIELDS(ClawAnimator, engine::Component, pivot, spriteRenderers, clearColor, flashColor)

protected:
    /// All steps of an animation, one after the other; nothing when the claw has no such animation.
    virtual std::optional<engine::TweenSequence> MakeSequence(ClawAnimationType type) = 0;
    /// What follows when the idle animation has played once.
    virtual engine::TweenSequence MakeIdleLoop();
    void LoopIdle();
    virtual void OnColorOverlayUpdate(const engine::Color& color);

    /// Lets the claw's colour go from the clear one to another.
    engine::Tween AnimateColorOverlayEffect(const engine::Color& color, float time);

    /// How far down the next step of a grab goes: to this height above the target, and then a little deeper
    /// with each further step.
    float TakeGrabHeight(float aboveTarget, float lowest);

    /// Beside the others of a step. The step's own ease bends them all.
    static void Join(engine::TweenSequence& step, engine::Tween tween) {
        step.Join(tween.SetEase(engine::Ease::Linear));
    }
    /// Turns a part about the view axis, to an angle in the world.
    static void JoinTurn(engine::TweenSequence& step, engine::Transform& part, float angle, float time);

    ClawAnimationType CurrentAnimation() const { return currentAnimation; }
    /// In place of what is left of the present animation. Whoever waits for its end waits for this one's.
    void GoOnWith(engine::TweenSequence rest);

    engine::Ref<engine::Transform> pivot;
    std::vector<engine::Ref<engine::SpriteRenderer>> spriteRenderers;
    engine::Ref<engine::Transform> target;  // of the grab that begins

private:
    void PlayAnimation(ClawAnimationType type, float delay = 0, engine::Callback<void()> whenDone = {});
    void PlayLast(ClawAnimationType type, WhenShown whenDone);

    engine::Color clearColor = engine::CLEAR;
    engine::Color flashColor = engine::WHITE;

    bool isAnimating = false;
    ClawAnimationType currentAnimation{};
    float nextGrabHeight = 0;
    engine::TweenSequence mainSequence;
    engine::Callback<void()> ended;  // the present animation
    engine::Tween colorTween;
};

}  // namespace Animation
