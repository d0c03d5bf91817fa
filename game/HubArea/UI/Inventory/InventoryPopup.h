#pragma once

#include "game/HubArea/UI/Inventory/CollectionInventoryContext.h"
#include "game/HubArea/UI/Inventory/Hoard.h"
#include "game/HubArea/UI/Inventory/Sleepers.h"
#include "game/Shared/Interface/Popups/PopupBase.h"

namespace HubArea {

/// A treasure chest with what the player has in this area: capsules that wait for a place, food, coins and
/// materials. From here a button leads to the daily rewards.
class InventoryPopup : public Shared::PopupBase {
public:
    CollectionInventoryContext& Context() const { return *inventoryContext; }
    Shared::BaseUIButton& DailyRewardsButton() const { return *dailyRewardsButton; }

    void Close() override;

    FIELDS(InventoryPopup, Shared::PopupBase, inventoryContext, dailyRewardsButton, lid, sleepers, coins,
           materials)

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    /// Each thing in turn has a joke or stirs.
    engine::Routine ShowLife();

    engine::Ref<CollectionInventoryContext> inventoryContext;
    engine::Ref<Shared::BaseUIButton> dailyRewardsButton;
    engine::Ref<engine::SkeletonGraphic> lid;
    engine::Ref<Sleepers> sleepers;
    engine::Ref<Hoard> coins;
    engine::Ref<Hoard> materials;

    engine::RoutineHandle life;
};

}  // namespace HubArea
