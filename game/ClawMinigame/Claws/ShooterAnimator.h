#pragma once

#include "game/ClawMinigame/Claws/WithHabits.h"

namespace ClawMinigame {

struct ShooterAnimationData : Animation::ClawAnimationDataBase {
    float containerHeight = 0;      // seen from the pivot
    bool overrideRotation = false;  // turns to what is to be shot at
    bool ignoreRotation = false;    // stays turned as it is

    FIELDS(ShooterAnimationData, Animation::ClawAnimationDataBase, containerHeight, overrideRotation,
           ignoreRotation)
};

/// Moves the balloon shooter, and the balloons that wait on it.
class ShooterAnimator
    : public WithHabits<Animation::ClawAnimatorBase<ShooterAnimationData>, ShooterAnimationData> {
    using Base = WithHabits<Animation::ClawAnimatorBase<ShooterAnimationData>, ShooterAnimationData>;

public:
    FIELDS(ShooterAnimator, Base, container)

private:
    engine::TweenSequence PlayTweenSequence(Animation::ClawAnimationType type,
                                            const ShooterAnimationData& step) override;
    /// How the pivot has to be turned to point at the target.
    float TakeAim();

    engine::Ref<engine::Transform> container;
};

}  // namespace ClawMinigame
