#include "game/ClawMinigame/Claws/LivelyClawAnimator.h"

namespace ClawMinigame {

void LivelyClawAnimator::PlayIdleAnimation() {
    isEmptyHanded = CurrentAnimation() == Animation::ClawAnimationType::Grab && !isHolding;
    Base::PlayIdleAnimation();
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

}  // namespace ClawMinigame
