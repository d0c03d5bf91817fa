/*
 * Writes the amount and animates the bar with either a hop or a flash of shortage. Both share one
 * tween, so neither starts while the other runs: the number still changes without a hop, and a
 * skipped flash calls back at once so that its caller can go on.
 */
#include "game/Shared/Interface/Bars/CurrencyBar.h"

namespace Shared {

using engine::Color;
using engine::Ease;
using engine::Loop;

void CurrencyBar::SetAmount(int amount) {
    constexpr int MAX_VALUE = 999;
    const bool isMore = amount > MAX_VALUE;
    // 999 is shown as it is, 1000 becomes "+999".
    amountDisplay->SetText(isMore ? "+" + std::to_string(MAX_VALUE) : std::to_string(amount));
    amountDisplay->SetAutoSized(isMore);
}

void CurrencyBar::SetAmountWithAnimation(int amount) {
    constexpr float SCALE = 1.15f;
    constexpr float TIME = 0.18f;
    SetAmount(amount);
    if (!animation.IsRunning()) {
        // Two legs, up to 1.15 and back, take 0.36 seconds. Starting only from rest keeps the hop
        // from taking a half-grown size as its own.
        animation = TweenSize(SCALE, TIME).SetEase(Ease::InOutSine).SetLoops(2, Loop::Yoyo);
    }
}

void CurrencyBar::PlayNotEnoughAnimation(engine::Callback<void()> whenDone) {
    constexpr float TIME = 0.2f;
    constexpr int LEGS = 4;
    if (animation.IsRunning()) {
        return whenDone();
    }
    // Read while no flash is running, so this is the resting colour and not a blend.
    const Color textColor = amountDisplay->color;
    const auto show = [this, textColor](float share) { ShowShortage(engine::Clamp01(share), textColor); };
    animation = engine::Tween::Value(&*amountDisplay, 0, 1, TIME, {this, show})
                    .SetEase(Ease::InOutSine)
                    .SetLoops(LEGS, Loop::Yoyo)
                    .OnComplete(this, std::move(whenDone));
}

void CurrencyBar::ShowShortage(float share, const Color& textColor) {
    constexpr float ICON_GROWTH = 0.1f;
    Get<engine::Image>()->color = engine::Lerp(engine::WHITE, shortageColor, share);
    amountDisplay->color = engine::Lerp(textColor, shortageTextColor, share);
    icon->GetRect().SetScale(1 + ICON_GROWTH * share);
}

void CurrencyBar::SetInteractable(bool interactable) {
    BaseUIButton::SetInteractable(interactable);
    plus->SetActive(interactable);
    Get<engine::Image>()->isTouchTarget = interactable;
}

}  // namespace Shared
