#include "game/ClawMinigame/Interface/InventoryButton.h"

namespace ClawMinigame {

using engine::Ease;

void InventoryButton::OnCreated() {
    BaseUIButton::OnCreated();
    for (const auto& each : itemSlots) {
        targetSlotPositions.push_back(each->GetRect().LocalPosition());
    }
}

void InventoryButton::UpdateItemSlotsDisplay(const std::vector<Shared::ItemGraphicData>& prizes) {
    std::vector<Shared::ItemGraphicData> before;
    for (const auto& each : itemSlots) {
        if (each->Owner().IsSwitchedOn()) {
            before.push_back(each->Data());
        }
    }
    for (size_t i = 0; i < itemSlots.size(); ++i) {
        if (i >= prizes.size() && (i == 0 || i > before.size())) {
            return;
        }
        itemSlots[i]->SetGraphic(i < prizes.size() ? prizes[i] : before[i - 1]);
        DropIn(i);
    }
}

void InventoryButton::DropIn(size_t slot) {
    constexpr float HEIGHT = 200;
    constexpr float TIME = 0.85f;
    constexpr float GROWING_TIME = TIME * 2 / 3;
    constexpr float DELAY_BETWEEN = 0.05f;
    const float delay = DELAY_BETWEEN * static_cast<float>(slot);
    engine::RectTransform& rect = itemSlots[slot]->GetRect();
    const engine::Vec3 target = targetSlotPositions[slot];
    rect.KillTweens();
    rect.SetLocalPosition(target + engine::Vec3(0, HEIGHT, 0));
    rect.SetScale(0);
    rect.Owner().SetActive(true);
    rect.TweenLocalPosition(1, target.y, TIME).SetEase(Ease::OutBounce).SetDelay(delay);
    rect.TweenScale(1, GROWING_TIME).SetEase(Ease::OutBack).SetDelay(delay);
}

void InventoryButton::ToggleNotificationIcon(bool isOn) {
    constexpr float TIME = 0.45f;
    engine::Object& icon = notificationIcon->Owner();
    if (icon.IsSwitchedOn() == isOn) {
        return;
    }
    notificationIcon->KillTweens();
    notificationIcon->SetScale(isOn ? 0 : 1);
    icon.SetActive(true);
    if (isOn) {
        notificationIcon->TweenScale(1, TIME).SetEase(Ease::OutBack);
    } else {
        notificationIcon->TweenScale(0, TIME / 2).SetEase(Ease::InBack).OnComplete(this, [&icon] {
            icon.SetActive(false);
        });
    }
}

}  // namespace ClawMinigame
