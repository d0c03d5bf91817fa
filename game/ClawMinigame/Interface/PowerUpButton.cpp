/*
 * Shows how many turns of one claw are left, and reports a tap as the claw that should come next.
 * A tap does not change the selection here; the owner answers with Select or Deselect, which
 * animate the icons and store the state that the next tap reads.
 */
#include "game/ClawMinigame/Interface/PowerUpButton.h"

namespace ClawMinigame {

using engine::Ease;

void PowerUpButton::OnCreated() {
    BaseUIButton::OnCreated();
    // The state is read when the tap comes, not when the handler is made, so the same button can
    // both bring its claw and give it back.
    Clicked.Subscribe(this, [this] { PowerUpSelected.Raise(isSelected ? ClawType::BasicClaw : type); });
}

void PowerUpButton::Init(ClawType newType, engine::AssetRef<engine::Texture> picture) {
    type = newType;
    icon->sprite = std::move(picture);
    Owner().SetName(engine::NameOf(type) + "Button");
}

void PowerUpButton::SetAmount(int newAmount, bool isAnimated) {
    constexpr int MAX_AMOUNT = 99;
    constexpr float PULSE_SCALE = 1.2f;
    constexpr float PULSE_TIME = 0.25f;
    amount = newAmount;
    // Only the text is capped: with 120 turns the badge says 99 while Amount still gives 120.
    amountText->SetText(std::to_string(std::min(amount, MAX_AMOUNT)));
    badge->Owner().SetActive(amount > 0);
    if (isAnimated) {
        badge->KillTweens();
        // A pulse cut short leaves the badge between 1 and 1.2, and the new one would swing back
        // to that size instead of 1.
        badge->SetScale(1);
        badge->TweenScale(PULSE_SCALE, PULSE_TIME).SetEase(Ease::InOutSine).SetLoops(2, engine::Loop::Yoyo);
    }
}

void PowerUpButton::Select() {
    constexpr float TIME = 0.45f;
    for (const auto& each : selectionIcons) {
        each->KillTweens();
        each->SetScale(0);
        each->Owner().SetActive(true);
        each->TweenScale(1, TIME).SetEase(Ease::OutBack);
    }
    UpdateState(true);
}

void PowerUpButton::Deselect() {
    constexpr float TIME = 0.25f;
    for (const auto& each : selectionIcons) {
        each->KillTweens();
        each->SetScale(1);
        // The reference is captured by value because the callback runs long after the loop has
        // ended.
        each->TweenScale(0, TIME).SetEase(Ease::InBack).OnComplete(each.Get(), [each] {
            each->Owner().SetActive(false);
        });
    }
    UpdateState(false);
}

void PowerUpButton::UpdateState(bool newIsSelected) {
    isSelected = newIsSelected;
    Get<engine::Image>()->color = isSelected ? Colors().disabled : Colors().normal;
    // The disabled colour is only a look. A selected button can still be tapped while turns are
    // left, or the claw could not be taken back.
    SetInteractable(amount > 0);
}

}  // namespace ClawMinigame
