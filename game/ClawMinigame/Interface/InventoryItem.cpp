/*
 * Shows one kind of prize with its amount, first on a passing notification and then on a lasting
 * badge. SetAmount records that something changed; the notification appears at once if the item is
 * active, otherwise when PlayShakeAnimation runs. When it has shrunk away, HideNotification clears
 * the flag and hands over to ShowAmount.
 */
#include "game/ClawMinigame/Interface/InventoryItem.h"

namespace ClawMinigame {

using engine::Ease;

namespace {

constexpr float ICON_SHOW_TIME = 0.45f;

void PopIn(engine::RectTransform& icon, float delay) {
    icon.KillTweens();
    icon.SetScale(0);
    icon.Owner().SetActive(true);
    icon.TweenScale(1, ICON_SHOW_TIME).SetEase(Ease::OutBack).SetDelay(delay);
}

void HideAtOnce(engine::RectTransform& icon) {
    icon.KillTweens();
    icon.Owner().SetActive(false);
}

}  // namespace

void InventoryItem::SetData(const Shared::ItemGraphicData& data, int newAmount) {
    graphic->SetGraphic(data);
    SetAmount(newAmount);
}

void InventoryItem::SetAmount(int newAmount) {
    constexpr int ITEMS_LIMIT = 99;
    // Only the text is capped: 150 reads as 99, while amount keeps 150 for later comparisons.
    const std::string text = std::to_string(std::min(newAmount, ITEMS_LIMIT));
    amountDisplay->SetText(text);
    newAmountDisplay->SetText(newAmount > 1 ? text : "");
    // Once set, the flag survives further updates with an equal amount, until the notification was
    // seen or HideIcons drops it. As amount starts at 0, a first prize counts as news too.
    isNotificationEnabled = isNotificationEnabled || newAmount != amount;
    amount = newAmount;
    if (Owner().IsActive()) {
        ShowNotification(0);
    }
}

void InventoryItem::PlayShakeAnimation() {
    constexpr float ICON_SHOW_DELAY = 0.25f;
    engine::RectTransform& rect = graphic->GetRect();
    rect.KillTweens();
    // A swing that was killed midway leaves the picture tilted, so it is set upright before the
    // next.
    rect.SetLocalEuler({0, 0, 0});
    engine::TweenSequence::Make(&rect)
        .Append(rect.TweenLocalEuler({0, 0, -20}, 0.3f).SetEase(Ease::InOutSine))
        .Append(rect.TweenLocalEuler({0, 0, 10}, 0.2f).SetEase(Ease::InOutSine))
        .Append(rect.TweenLocalEuler({0, 0, 0}, 0.15f).SetEase(Ease::InOutSine));
    if (isNotificationEnabled) {
        ShowNotification(ICON_SHOW_DELAY);
    } else {
        ShowAmount(ICON_SHOW_DELAY);
    }
}

void InventoryItem::ShowNotification(float delay) {
    constexpr float SEEN_FOR = 0.95f;
    // PopIn switches the object on even while its delay runs, so this also stops a second call
    // from starting another timer.
    if (!isNotificationEnabled || notification->Owner().IsSwitchedOn()) {
        return;
    }
    PopIn(*notification, delay);
    // Counts from now, so it includes the delay and the growing: 0.25 + 0.45 + 0.95 = 1.65 s when
    // the window opens.
    engine::Tween::Call(&*notification, delay + ICON_SHOW_TIME + SEEN_FOR, [this] { HideNotification(); });
}

void InventoryItem::HideNotification() {
    notification->TweenScale(0, ICON_SHOW_TIME / 2).SetEase(Ease::InBack).OnComplete(this, [this] {
        notification->Owner().SetActive(false);
        isNotificationEnabled = false;
        ShowAmount(0);
    });
}

void InventoryItem::ShowAmount(float delay) {
    if (amount > 1 && !badge->Owner().IsSwitchedOn()) {
        PopIn(*badge, delay);
    }
}

// Leaves both icons switched off, which ShowNotification and ShowAmount need in order to pop them
// in again at the next opening.
void InventoryItem::HideIcons() {
    isNotificationEnabled = false;
    HideAtOnce(*notification);
    HideAtOnce(*badge);
}

}  // namespace ClawMinigame
