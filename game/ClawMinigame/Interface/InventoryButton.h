#pragma once

#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace ClawMinigame {

/// The basket of prizes: the newest ones look over its rim.
class InventoryButton : public Shared::BaseUIButton {
public:
    /// They come into the first places; what lay there moves on by one.
    void UpdateItemSlotsDisplay(const std::vector<Shared::ItemGraphicData>& prizes);
    /// A dot that tells of new prizes.
    void ToggleNotificationIcon(bool isOn);

    FIELDS(InventoryButton, Shared::BaseUIButton, itemSlots, notificationIcon)

protected:
    void OnCreated() override;

private:
    void DropIn(size_t slot);

    std::vector<engine::Ref<Shared::ItemGraphic>> itemSlots;
    engine::Ref<engine::RectTransform> notificationIcon;

    std::vector<engine::Vec3> targetSlotPositions;
};

}  // namespace ClawMinigame
