#pragma once

#include "game/ClawMinigame/Claws/ClawSpineAnimatorBase.h"

namespace ClawMinigame {

/// What the two big hands can do.
enum class BigClawsAnimationType {
    Idle,
    Grab,
    Release,
    MoveLeftStart,
    MoveLeftLoop,
    MoveRightStart,
    MoveRightLoop,
    Farewell
};
ENUM_NAMES(BigClawsAnimationType, Idle, Grab, Release, MoveLeftStart, MoveLeftLoop, MoveRightStart,
           MoveRightLoop, Farewell)

struct BigClawsAnimationData : Animation::ClawAnimationDataBase {
    BigClawsAnimationType clawsAnimation{};
    bool loopClawsAnimations = false;
    bool overrideHeight = false;  // goes down to what is to be grabbed

    FIELDS(BigClawsAnimationData, Animation::ClawAnimationDataBase, clawsAnimation, loopClawsAnimations,
           overrideHeight)
};

/// Moves the big claws up and down; their skeleton does the rest.
class BigClawsAnimator : public ClawSpineAnimatorBase<BigClawsAnimationType, BigClawsAnimationData> {
    using Base = ClawSpineAnimatorBase<BigClawsAnimationType, BigClawsAnimationData>;

public:
    /// After a grab the hands open first.
    void PlayIdleAnimation() override;

    FIELDS(BigClawsAnimator, Base)

private:
    engine::TweenSequence PlayTweenSequence(Animation::ClawAnimationType type,
                                            const BigClawsAnimationData& step) override;
};

}  // namespace ClawMinigame
