#pragma once

#include "engine/interface/Text.h"
#include "game/HubArea/UI/SortedItem.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace HubArea {

/// One kind of thing that the player has, and how many of it.
struct InventoryItemData {
    std::string name;  // by which it is found again
    int amount = 0;
    Shared::ItemGraphicData picture;
};

/// Shows one kind of thing in the inventory of the hub's house.
class InventoryItem : public Shared::BaseUIButton {
public:
    void SetData(const InventoryItemData& data, SortedItem newType);
    SortedItem ItemType() const { return type; }
    /// Food hops, and who sleeps in a capsule stirs.
    void ShowLife();

    FIELDS(InventoryItem, Shared::BaseUIButton, graphic, amountLabel)

private:
    engine::Ref<Shared::ItemGraphic> graphic;
    engine::Ref<engine::Text> amountLabel;

    SortedItem type{};
};

}  // namespace HubArea
