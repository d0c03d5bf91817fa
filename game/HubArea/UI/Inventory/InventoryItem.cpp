#include "game/HubArea/UI/Inventory/InventoryItem.h"

#include "engine/tweens/Swings.h"

namespace HubArea {

void InventoryItem::SetData(const InventoryItemData& data, SortedItem newType) {
    constexpr int HIGHEST_AMOUNT = 99;
    type = newType;
    graphic->SetGraphic(data.picture);
    amountLabel->SetText(std::to_string(std::min(data.amount, HIGHEST_AMOUNT)));
}

void InventoryItem::ShowLife() {
    constexpr engine::Vec2 HOP{0, 34};
    constexpr float HOP_TIME = 0.17f;
    constexpr engine::Vec3 LANDING{0.12f, -0.12f, 0};
    constexpr float LANDING_TIME = 0.5f;
    if (auto* figure = dynamic_cast<engine::SkeletonGraphic*>(graphic->VisibleGraphic())) {
        figure->PlayOnce("Stirred", "Idle02");
        return;
    }
    engine::RectTransform& rect = graphic->GetRect();
    rect.KillTweens();
    rect.SetScale(1);
    rect.SetAnchoredPosition({0, 0});
    rect.TweenAnchored(HOP, HOP_TIME)
        .SetEase(engine::Ease::OutQuad)
        .SetLoops(2, engine::Loop::Yoyo)
        .OnComplete(this, [&rect] {
            engine::PunchScale(rect, LANDING, LANDING_TIME, {3, 0.6f});
        });
}

}  // namespace HubArea
