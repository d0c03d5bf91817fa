#pragma once

#include "game/HubArea/UI/Inventory/CollectionInventoryContext.h"
#include "game/Shared/Interface/Popups/PopupBase.h"

namespace HubArea {

/// What the player has in this area: capsules that wait for a place, food, coins and materials. From here a
/// button leads to the daily rewards.
class InventoryPopup : public Shared::PopupBase {
public:
    CollectionInventoryContext& Context() const { return *inventoryContext; }
    Shared::BaseUIButton& DailyRewardsButton() const { return *dailyRewardsButton; }

    void Close() override;

    FIELDS(InventoryPopup, Shared::PopupBase, inventoryContext, dailyRewardsButton)

protected:
    void OnEnabled() override;

private:
    /// Each thing in turn hops or stirs.
    engine::Routine ShowLife();

    engine::Ref<CollectionInventoryContext> inventoryContext;
    engine::Ref<Shared::BaseUIButton> dailyRewardsButton;

    engine::RoutineHandle life;
};

}  // namespace HubArea
