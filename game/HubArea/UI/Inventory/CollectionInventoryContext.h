#pragma once

#include <array>

#include "game/HubArea/UI/BarsManager.h"
#include "game/HubArea/UI/Inventory/InventoryItem.h"
#include "game/HubArea/UI/ItemPictures.h"
#include "game/Shared/Interface/Collection/CollectionContextBase.h"

namespace HubArea {

/// The page of the inventory: what waits in the house, and what the player has in coins and materials. A kind
/// keeps its place from one look to the next; new ones come at the end of their group.
class CollectionInventoryContext : public Shared::CollectionContextBase<InventoryItem> {
public:
    engine::Event<void(SortedItem)> ItemClicked;

    /// Reads what is saved.
    void UpdateInventoryItems();
    /// The two bars pop up or go.
    void ToggleBars(bool isShown);
    void SetBarsPositions(const PairedBarsPositions& positions);

    FIELDS(CollectionInventoryContext, CollectionContextBase<InventoryItem>, coinsBar, materialsBar,
           itemPictures)

private:
    using Rows = std::vector<InventoryItemData>;

    Rows CountCharCapsules() const;
    Rows CountClothCapsules() const;
    Rows CountFood() const;
    void UpdateInventoryVisuals();

    engine::Ref<Shared::CurrencyBar> coinsBar;
    engine::Ref<Shared::CurrencyBar> materialsBar;
    engine::AssetRef<ItemPictures> itemPictures;

    std::array<Rows, 3> sortedInventoryItems;  // by SortedItem
};

}  // namespace HubArea
