/*
 * Wraps the basic claw's animations in variety that changes in turn: a frame around a grab, a
 * habit after an empty one, a look back. ShowWhetherItHolds keeps isHolding up to date, and
 * PlayIdleAnimation reads it to choose what NextHabit gives out.
 */
#include "game/ClawMinigame/Claws/LivelyClawAnimator.h"

namespace ClawMinigame {

void LivelyClawAnimator::PlayIdleAnimation() {
    // Asked before the base starts to idle, while the grab still counts as the current animation.
    isEmptyHanded = CurrentAnimation() == Animation::ClawAnimationType::Grab && !isHolding;
    Base::PlayIdleAnimation();
}

const LivelyClawAnimator::Habit& LivelyClawAnimator::NextHabit() {
    static size_t next = 0;
    // The exchange clears the flag, so an empty grab brings one such habit. The static counter is
    // shared by all claws of this class.
    return std::exchange(isEmptyHanded, false) ? emptyHanded[next++ % emptyHanded.size()] : Base::NextHabit();
}

std::optional<engine::TweenSequence> LivelyClawAnimator::MakeSequence(Animation::ClawAnimationType type) {
    std::optional<engine::TweenSequence> sequence = Base::MakeSequence(type);
    if (type != Animation::ClawAnimationType::Grab || !sequence) {
        return sequence;
    }
    static size_t next = 0;
    const GrabFrame& frame = grabFrames[next++ % grabFrames.size()];
    Face().Play(frame.face);
    engine::TweenSequence framed = PlaySteps(type, frame.before);
    framed.Append(*sequence);
    framed.Append(PlaySteps(type, frame.after));
    return framed;
}

void LivelyClawAnimator::SetSortingLayer(engine::SortingLayer layer) {
    Base::SetSortingLayer(layer);
    Face().sortingLayer = layer;
}

void LivelyClawAnimator::ShowWhetherItHolds(bool isHoldingNow) {
    if (isHoldingNow && !isHolding) {
        Face().Play("Proud");
    }
    isHolding = isHoldingNow;
}

void LivelyClawAnimator::LookBack() {
    static size_t next = 0;
    const Habit& habit = looksBack[next++ % looksBack.size()];
    Face().Play(habit.face);
    GoOnWith(PlaySteps(Animation::ClawAnimationType::Grab, habit.steps));
}

}  // namespace ClawMinigame
