#include "game/ClawMinigame/Claws/LivelyClawAnimator.h"

namespace ClawMinigame {

using Animation::ClawAnimationType;

void LivelyClawAnimator::PlayIdleAnimation() {
    isEmptyHanded = CurrentAnimation() == ClawAnimationType::Grab && !isHolding;
    BasicClawAnimator::PlayIdleAnimation();
}

void LivelyClawAnimator::SetSortingLayer(engine::SortingLayer layer) {
    BasicClawAnimator::SetSortingLayer(layer);
    face->sortingLayer = layer;
}

void LivelyClawAnimator::ShowWhetherItHolds(bool isHoldingNow) {
    if (isHoldingNow && !isHolding) {
        face->Play("Proud");
    }
    isHolding = isHoldingNow;
}

engine::TweenSequence LivelyClawAnimator::MakeIdleLoop() {
    const ClawHabit& habit =
        std::exchange(isEmptyHanded, false) ? emptyHanded : habits[nextHabit++ % habits.size()];
    face->Play(habit.face);
    engine::TweenSequence sequence = PlaySteps(ClawAnimationType::Idle, habit.steps);
    sequence.OnComplete(this, &LivelyClawAnimator::LoopIdle);
    return sequence;
}

engine::TweenSequence LivelyClawAnimator::PlayTweenSequence(ClawAnimationType type,
                                                            const Animation::ClawAnimationData& step) {
    if (std::exchange(shownAnimation, type) != type) {
        face->Play(engine::NameOf(type));
    }
    return BasicClawAnimator::PlayTweenSequence(type, step);
}

void LivelyClawAnimator::OnColorOverlayUpdate(const engine::Color& color) {
    BasicClawAnimator::OnColorOverlayUpdate(color);
    face->fill = color;
}

}  // namespace ClawMinigame
