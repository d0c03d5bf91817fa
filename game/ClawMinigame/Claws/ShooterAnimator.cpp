/*
 * Turns a step of the shooter into one sequence for its pivot and the container of waiting
 * balloons. The rotation comes from the step, or from TakeAim while there is a target.
 */
#include "game/ClawMinigame/Claws/ShooterAnimator.h"

namespace ClawMinigame {

engine::TweenSequence ShooterAnimator::PlayTweenSequence(Animation::ClawAnimationType,
                                                         const ShooterAnimationData& step) {
    engine::TweenSequence sequence = engine::TweenSequence::Make(this);
    const float rotation = step.overrideRotation && target ? TakeAim() : step.rotation;
    if (!step.ignoreRotation) {
        JoinTurn(sequence, *pivot, rotation, step.time);
    }
    Join(sequence, pivot->TweenPosition(1, step.height, step.time));
    Join(sequence, pivot->TweenScale(step.scale, step.time));
    Join(sequence, container->TweenLocalPosition(1, step.containerHeight, step.time));
    sequence.SetEase(step.easeType);
    return sequence;
}

float ShooterAnimator::TakeAim() {
    const engine::Vec3 away = pivot->Position() - target->Position();
    // The aim is used up, so later steps take their own rotation until a new target is set.
    target = nullptr;
    // The upper end points away from the target, so the lower one points at it. A target as far to
    // the right as it is below gives 135 - 90 = 45 degrees.
    return glm::degrees(std::atan2(away.y, away.x)) - 90;
}

}  // namespace ClawMinigame
