#pragma once

#include "engine/interface/Text.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace ClawMinigame {

/// All prizes of one kind in the claw machine's inventory. A dot tells for a moment that there are more of
/// them than before, and how many; then a badge does.
class InventoryItem : public engine::Component {
public:
    void SetData(const Shared::ItemGraphicData& data, int newAmount);
    void SetAmount(int newAmount);

    /// Says hello, and then shows what it has to tell.
    void PlayShakeAnimation();
    void HideIcons();

    FIELDS(InventoryItem, engine::Component, graphic, notification, newAmountDisplay, badge, amountDisplay)

private:
    void ShowNotification(float delay);
    void HideNotification();
    void ShowAmount(float delay);

    engine::Ref<Shared::ItemGraphic> graphic;
    engine::Ref<engine::RectTransform> notification;
    engine::Ref<engine::Text> newAmountDisplay;  // on the notification
    engine::Ref<engine::RectTransform> badge;    // holds the amount
    engine::Ref<engine::Text> amountDisplay;

    int amount = 0;
    bool isNotificationEnabled = false;
};

}  // namespace ClawMinigame
