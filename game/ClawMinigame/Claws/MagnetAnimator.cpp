/*
 * Builds one sequence for a step of the magnet, in which pivot, waves and baby move together.
 * Habits of the baby run on a track above, and MakeSequence clears that before it lets the base
 * build anything.
 */
#include "game/ClawMinigame/Claws/MagnetAnimator.h"

namespace ClawMinigame {

namespace {

constexpr int HABIT_TRACK = 1;  // above what the steps tell the baby

}  // namespace

std::optional<engine::TweenSequence> MagnetAnimator::MakeSequence(Animation::ClawAnimationType type) {
    constexpr float MIX_TIME = 0.1f;
    // Without this a habit that was cut short would go on covering the baby's movements on the
    // track below.
    Skeleton().Animations().SetEmpty(HABIT_TRACK, MIX_TIME);
    return Base::MakeSequence(type);
}

void MagnetAnimator::PlayHabit(const std::string& name) {
    Base::PlayHabit(name);
    Skeleton().Play("Magnet" + name, false, HABIT_TRACK);
}

engine::TweenSequence MagnetAnimator::PlayTweenSequence(Animation::ClawAnimationType,
                                                        const MagnetAnimationData& step) {
    engine::TweenSequence sequence = engine::TweenSequence::Make(this);
    JoinSkeletonAnimation(sequence, step.blobAnimation, step.loopBlobAnimation);
    JoinTurn(sequence, *pivot, step.rotation, step.time);
    // Index 1 is the y axis, so the magnet's place along the rail stays untouched.
    Join(sequence, pivot->TweenPosition(1, step.height, step.time));
    Join(sequence, pivot->TweenScale(step.scale, step.time));
    Join(sequence, magnetFX->TweenScale(step.magnetFXScale, step.time));
    sequence.SetEase(step.easeType);
    return sequence;
}

}  // namespace ClawMinigame
