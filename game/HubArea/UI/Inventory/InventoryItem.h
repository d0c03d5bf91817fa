#pragma once

#include "engine/interface/Text.h"
#include "game/HubArea/UI/SortedItem.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/ItemGraphic.h"
#include "game/Sound/Data/CharacterSounds.h"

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
    void OnCreated() override;
    void SetData(const InventoryItemData& data, SortedItem newType);
    SortedItem ItemType() const { return type; }
    /// Food has jokes, and who sleeps in a capsule stirs.
    void ShowLife();

    FIELDS(InventoryItem, Shared::BaseUIButton, graphic, amountLabel, touchSound, soundsPack)

private:
    std::string_view RestingMovement() const { return type == SortedItem::FoodItem ? "Counter" : "Idle02"; }

    engine::Ref<Shared::ItemGraphic> graphic;
    engine::Ref<engine::Text> amountLabel;
    Sound::CharacterSounds touchSound{};
    engine::AssetRef<Sound::CharacterSoundsPackData> soundsPack;

    SortedItem type{};
};

}  // namespace HubArea
