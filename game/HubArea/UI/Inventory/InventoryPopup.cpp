/*
 * Fills the chest each time it is enabled and keeps it lively until it closes. OnEnabled reads the
 * saved amounts, refreshes the page and starts the ShowLife routine, which Close stops.
 */
#include "game/HubArea/UI/Inventory/InventoryPopup.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

void InventoryPopup::OnCreated() {
    PopupBase::OnCreated();
    inventoryContext->ItemClicked.Subscribe(this, [this](SortedItem item) {
        if (item != SortedItem::FoodItem) {
            sleepers->Stir();  // that is what it waits for
            lid->PlayOnce("LooksDown", "Idle");
        }
    });
}

void InventoryPopup::OnEnabled() {
    const auto& player = SavedData::SavedDataManager::Instance().PlayerData();
    lid->PlayAnew("Opens", "Idle");
    sleepers->Show();
    coins->Show(player.Coins());
    materials->Show(player.Materials());
    inventoryContext->ToggleBars(true);
    inventoryContext->UpdateInventoryItems();
    inventoryContext->ScaleOutGridElements();
    life = StartRoutine(ShowLife());
}

engine::Routine InventoryPopup::ShowLife() {
    constexpr float TIME_TO_APPEAR = 1.1f;
    constexpr float PAUSE = 0.8f;
    co_yield engine::Seconds(TIME_TO_APPEAR);
    // Elements in use stand before those switched off, so the first inactive one ends the round.
    // With three things, each has its turn, then the button pulsates, and a round takes 4 * 0.8 =
    // 3.2 seconds.
    for (size_t next = 0;;) {
        const auto& things = inventoryContext->Elements();
        if (next < things.size() && things[next]->Owner().IsActive()) {
            things[next++]->ShowLife();
        } else {  // the presents come last
            dailyRewardsButton->PlayPulsateAnimation(0, PAUSE / 3, false);
            next = 0;
        }
        co_yield engine::Seconds(PAUSE);
    }
}

void InventoryPopup::Close() {
    PopupBase::Close();
    // The routine has no end of its own.
    life.Stop();
    inventoryContext->ToggleBars(false);
}

}  // namespace HubArea
