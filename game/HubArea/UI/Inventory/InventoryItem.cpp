#include "game/HubArea/UI/Inventory/InventoryItem.h"

namespace HubArea {

void InventoryItem::SetData(const InventoryItemData& data, SortedItem newType) {
    constexpr int HIGHEST_AMOUNT = 99;
    type = newType;
    graphic->SetGraphic(data.picture);
    amountLabel->SetText(std::to_string(std::min(data.amount, HIGHEST_AMOUNT)));
}

}  // namespace HubArea
