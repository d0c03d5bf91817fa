/*
 * Counts prizes by name in a copy of the kept ones, which each tracker makes when it is built. New
 * prizes reach the next tracker only if KeepForReload writes the copy back first.
 */
#include "game/ClawMinigame/Data/InventoryItemsTracker.h"

#include <algorithm>

#include "framework/Base/SavedData.h"

namespace ClawMinigame {

// Made at the first call and never deleted, so the subscription's pointer stays valid. Replacing
// the saved data empties it.
InventoryItemsTracker::InventoryItems& InventoryItemsTracker::Kept() {
    static auto* items = [] {
        auto* made = new InventoryItems;
        Varnholt::SavedData::Replaced().Subscribe(engine::FOREVER, [made] { made->Clear(); });
        return made;
    }();
    return *items;
}

bool InventoryItemsTracker::TryAdd(const CollectedItemData& prize) {
    if (IsItemPowerUp(prize.type) || prize.type == ItemType::SmokeBomb || prize.type == ItemType::IceBomb) {
        return false;
    }
    if (InventoryItemData* known = items.Find(prize.name)) {
        known->IncreaseTotalAmount();
    } else {
        items.Set(prize.name, InventoryItemData(prize));
    }
    return true;
}

std::vector<InventoryItemData> InventoryItemsTracker::Items() const {
    std::vector<InventoryItemData> list;
    for (const auto& [name, item] : items) {
        list.push_back(item);
    }
    return list;
}

std::vector<InventoryItemData> InventoryItemsTracker::TakeIncreasedItems() {
    std::vector<InventoryItemData> increased;
    for (const auto& [name, item] : items) {
        // Asking clears the mark, so a prize is listed again only after another win.
        if (items.Find(name)->HasTotalAmountIncreased()) {
            increased.push_back(item);
        }
    }
    // Stable, so prizes of one type stay in the order of their first win.
    std::ranges::stable_sort(increased, {}, &InventoryItemData::type);
    return increased;
}

}  // namespace ClawMinigame
