#pragma once

#include <vector>

#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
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

/// Moves a claw through the steps of its animations, and lets a colour flash over it. A claw begins switched
/// off; until it has shown up, or was switched on, it does nothing. What it plays already, or played last, it
/// does not play again, and then nobody is called back. Each sort of claw derives an animator with steps of
/// its own.
template <class Keyframe>
class ClawAnimatorBase : public engine::Component {
public:
    using WhenShown = engine::Callback<void(bool isShown)>;

    void ToggleAnimator(bool isOn) {
        isAnimating = isOn;
        if (!isOn) {
            mainSequence.Kill();
        }
    }

    void PlayShowUpAnimation(WhenShown whenDone) {
        constexpr float ACTIVATION_TIME = 0.75f;
        isAnimating = true;
        PlayAnimation(ClawAnimationType::ShowUp, ACTIVATION_TIME, {this, [whenDone] { whenDone(true); }});
    }
    /// These two switch the animator off in the end.
    void PlayHideAnimation(WhenShown whenDone) { PlayLast(ClawAnimationType::Hide, whenDone); }
    virtual void PlayExhaustedAnimation(WhenShown whenDone = {}) {
        PlayLast(ClawAnimationType::Exhausted, whenDone);
    }

    /// Plays on until something else is played.
    virtual void PlayIdleAnimation() {
        PlayAnimation(ClawAnimationType::Idle, 0,
                      {this, [this] {
                           if (isAnimating) {
                               PlaySteps(ClawAnimationType::Idle).SetLoops(-1, engine::Loop::Yoyo);
                           }
                       }});
    }
    void PlayMoveAnimation(Enums::Directions direction) {
        PlayAnimation(direction == Enums::Directions::Right ? ClawAnimationType::MoveRight
                                                            : ClawAnimationType::MoveLeft);
    }
    void PlayStopAnimation() {
        PlayAnimation(currentAnimation == ClawAnimationType::MoveLeft ? ClawAnimationType::StopFromLeft
                                                                      : ClawAnimationType::StopFromRight,
                      0, {this, [this] { PlayIdleAnimation(); }});
    }
    void PlayGrabAnimation(engine::Ref<engine::Transform> whatToGrab,
                           engine::Callback<void()> whenDone = {}) {
        target = whatToGrab;
        PlayAnimation(ClawAnimationType::Grab, 0, whenDone);
    }
    void PlayReleaseAnimation(engine::Callback<void()> whenDone = {}) {
        PlayAnimation(ClawAnimationType::Release, 0, whenDone);
    }

    /// There and back once.
    engine::Tween PlayFlashColorAnimation() {
        constexpr float COLOR_OVERLAY_FLASH_TIME = 0.25f;
        return AnimateColorOverlayEffect(flashColor, COLOR_OVERLAY_FLASH_TIME)
            .SetLoops(2, engine::Loop::Yoyo);
    }

    FIELDS(ClawAnimatorBase, engine::Component, pivot, animationData, spriteRenderers, clearColor, flashColor)

protected:
    /// Moves everything that belongs to the claw through one step. All steps are made when their animation
    /// begins.
    virtual engine::TweenSequence PlayTweenSequence(ClawAnimationType type, const Keyframe& step) = 0;

    virtual void OnColorOverlayUpdate(const engine::Color& color) {
        for (const auto& each : spriteRenderers) {
            each->fill = color;
        }
    }

    void PlayAnimation(ClawAnimationType type, float delay = 0, engine::Callback<void()> whenDone = {}) {
        if (!isAnimating || type == currentAnimation) {
            return;
        }
        if (!animationData.Contains(type)) {
            engine::LogWarning("[{}] {} animation was not found in KeyframesData!", Name(),
                               engine::NameOf(type));
            return;
        }
        PlaySteps(type).SetDelay(delay).OnComplete(this, whenDone);
        currentAnimation = type;
    }

    /// Lets the claw's colour go from the clear one to another.
    engine::Tween AnimateColorOverlayEffect(const engine::Color& color, float time) {
        colorTween.Kill();
        colorTween = engine::Tween::To(
            this, [this] { return clearColor; },
            [this](const engine::Color& now) { OnColorOverlayUpdate(now); }, color, time);
        return colorTween;
    }

    /// How far down the next step of a grab goes: to this height above the target, and then a little deeper
    /// with each further step.
    float TakeGrabHeight(float aboveTarget, float lowest) {
        constexpr float GRAB_ANIMATION_DEPTH = 0.5f;
        const float height = std::max(lowest, target ? target->Position().y + aboveTarget : nextGrabHeight);
        nextGrabHeight = height - GRAB_ANIMATION_DEPTH;
        target = nullptr;
        return height;
    }

    engine::Ref<engine::Transform> pivot;
    std::vector<engine::Ref<engine::SpriteRenderer>> spriteRenderers;
    engine::Ref<engine::Transform> target;  // of the grab that begins
    ClawAnimationType currentAnimation{};

private:
    engine::TweenSequence& PlaySteps(ClawAnimationType type) {
        mainSequence.Kill();
        mainSequence = engine::TweenSequence::Make(this);
        for (const Keyframe& step : animationData.At(type)) {
            mainSequence.Append(PlayTweenSequence(type, step));
        }
        return mainSequence;
    }

    void PlayLast(ClawAnimationType type, WhenShown whenDone) {
        constexpr float DELAY = 0.1875f;
        PlayAnimation(type, DELAY, {this, [this, whenDone] {
                                        whenDone(false);
                                        ToggleAnimator(false);
                                    }});
    }

    engine::OrderedMap<ClawAnimationType, std::vector<Keyframe>> animationData;
    engine::Color clearColor = engine::CLEAR;
    engine::Color flashColor = engine::WHITE;

    bool isAnimating = false;
    float nextGrabHeight = 0;
    engine::TweenSequence mainSequence;
    engine::Tween colorTween;
};

}  // namespace Animation
