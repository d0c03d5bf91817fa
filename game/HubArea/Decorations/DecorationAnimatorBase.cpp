/*
 * Pops a decoration up from nothing within appearTime, then hands over to the idle animation of
 * the subclass.
 */
#include "game/HubArea/Decorations/DecorationAnimatorBase.h"

namespace HubArea::Decorations {

void DecorationAnimatorBase::PlayAppearAnimation() {
    animatableTransform->KillTweens();
    animatableTransform->SetScale(0);
    animatableTransform->TweenScale(1.0f, appearTime).SetEase(engine::Ease::OutBack).OnComplete(this, [this] {
        PlayIdleAnimation();
    });
}

}  // namespace HubArea::Decorations
