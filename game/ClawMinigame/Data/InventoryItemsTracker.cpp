#include "game/ClawMinigame/Data/InventoryItemsTracker.h"

namespace ClawMinigame {

InventoryItems& InventoryItemsTracker::Items() {
    static auto* items = new InventoryItems;
    return *items;
}

}  // namespace ClawMinigame
