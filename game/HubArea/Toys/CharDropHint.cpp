/*
 * Shows and hides a hint with two separate movements: an endless turn, and scaleTween, which pops
 * it up, pulses it or shrinks it. Hiding replaces only scaleTween, so the hint keeps turning until
 * it is gone.
 */
#include "game/HubArea/Toys/CharDropHint.h"

namespace HubArea::Toys {

using engine::Ease;
using engine::Loop;

namespace {

constexpr float POPUP_DURATION = 0.3f;

}  // namespace

void CharDropHint::ShowHint() {
    constexpr float TURN_DURATION = 5;
    if (!hint->Owner().IsSwitchedOn()) {
        hint->SetScale(0);
        hint->Owner().SetActive(true);
    }
    // Also drops a hide still under way, whose end would switch the hint off. The hint then grows
    // again from its present size.
    hint->KillTweens();
    hint->TweenTurn({0, 0, 360}, TURN_DURATION).SetEase(Ease::Linear).SetLoops(-1);
    scaleTween =
        hint->TweenScale(1, POPUP_DURATION).SetEase(Ease::OutBack).OnComplete(this, &CharDropHint::Pulsate);
}

void CharDropHint::Pulsate() {
    constexpr float PULSATION_DURATION = 3;
    constexpr float PULSATION_SCALE = 1.2f;
    scaleTween = hint->TweenScale(PULSATION_SCALE, PULSATION_DURATION)
                     .SetEase(Ease::InOutSine)
                     .SetLoops(-1, Loop::Yoyo);
}

void CharDropHint::HideHint() {
    if (hint->Owner().IsSwitchedOn()) {
        scaleTween.Kill();
        scaleTween = hint->TweenScale(0.0f, POPUP_DURATION).SetEase(Ease::InBack).OnComplete(this, [this] {
            hint->KillTweens();
            hint->Owner().SetActive(false);
        });
    }
}

}  // namespace HubArea::Toys
