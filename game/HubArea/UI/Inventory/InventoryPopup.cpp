#include "game/HubArea/UI/Inventory/InventoryPopup.h"

namespace HubArea {

void InventoryPopup::OnEnabled() {
    inventoryContext->ToggleBars(true);
    inventoryContext->UpdateInventoryItems();
    inventoryContext->ScaleOutGridElements();
}

void InventoryPopup::Close() {
    PopupBase::Close();
    inventoryContext->ToggleBars(false);
}

}  // namespace HubArea
