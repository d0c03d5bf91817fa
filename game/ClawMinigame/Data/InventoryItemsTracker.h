#pragma once

#include "engine/base/OrderedMap.h"
#include "game/ClawMinigame/Data/CollectedItemData.h"

namespace ClawMinigame {

/// Counts the prizes of a visit by their names. A scene that loads itself again for a new filling goes on
/// with what it kept.
class InventoryItemsTracker {
public:
    InventoryItemsTracker() : items(Kept()) {}

    /// False for what does its work at once and is not kept.
    bool TryAdd(const CollectedItemData& prize);
    /// All of them, in the order in which they were first won.
    std::vector<InventoryItemData> Items() const;
    /// Those of which there are more than when this was last asked, sorted by type.
    std::vector<InventoryItemData> TakeIncreasedItems();

    void KeepForReload() const { Kept() = items; }
    static void Forget() { Kept().Clear(); }

private:
    using InventoryItems = engine::OrderedMap<std::string, InventoryItemData>;
    static InventoryItems& Kept();

    InventoryItems items;
};

}  // namespace ClawMinigame
