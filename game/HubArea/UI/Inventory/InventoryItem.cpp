/*
 * Shows one row of the inventory as a button with a picture and an amount, and moves the picture
 * when it is pressed or when InventoryPopup gives it a turn. Pictures that are not skeletons stay
 * still.
 */
#include "game/HubArea/UI/Inventory/InventoryItem.h"

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

void InventoryItem::OnCreated() {
    BaseUIButton::OnCreated();
    PressedDown.Subscribe(this, [this] {
        Sound::PlaySound(touchSound, soundsPack);
        ShowLife();
    });
}

void InventoryItem::SetData(const InventoryItemData& data, SortedItem newType) {
    constexpr int HIGHEST_AMOUNT = 99;
    // Set before anything plays, because RestingMovement chooses by it.
    type = newType;
    graphic->SetGraphic(data.picture);
    // 120 pieces read as 99.
    amountLabel->SetText(std::to_string(std::min(data.amount, HIGHEST_AMOUNT)));
    if (auto* figure = dynamic_cast<engine::SkeletonGraphic*>(graphic->VisibleGraphic())) {
        if (const engine::TrackEntryPtr rest = figure->Play(RestingMovement(), true)) {
            rest->BeginAnywhere();  // or all would snore as one
        }
    }
}

void InventoryItem::ShowLife() {
    if (auto* figure = dynamic_cast<engine::SkeletonGraphic*>(graphic->VisibleGraphic())) {
        figure->PlayOnce(type == SortedItem::FoodItem ? "Tapped" : "Stirred", RestingMovement());
    }
}

}  // namespace HubArea
