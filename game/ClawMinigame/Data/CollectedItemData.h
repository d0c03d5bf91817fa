#pragma once

#include <string>

#include "game/ClawMinigame/Data/ItemType.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace ClawMinigame {

using namespace Enums;

/// What is in a capsule, or which food it is. Only the fields that go with the item's type mean anything.
struct CustomDataBlock {
    PombitType pombitType{};
    FoodType foodType{};
    ClothingCapsuleType clothingCapsuleType{};
    ClothType clothType{};
};

/// A prize that was won, or is given as a reward.
struct CollectedItemData {
    std::string name;  // the item's key; of clothes also the kind, "RegularScarf"
    ItemType type{};
    ItemSize size{};
    engine::Vec2 position{0};  // in the world, where it was taken
    CustomDataBlock customData;
    Shared::ItemGraphicData graphicData;
};

/// All prizes of one name that were won in this visit.
class InventoryItemData : public CollectedItemData {
public:
    InventoryItemData() = default;
    explicit InventoryItemData(CollectedItemData prize, int amount = 1)
        : CollectedItemData(std::move(prize)), totalAmount(amount), hasAmountIncreased(true) {}

    int TotalAmount() const { return totalAmount; }
    void IncreaseTotalAmount() {
        ++totalAmount;
        hasAmountIncreased = true;
    }

    /// Whether there are more than when this was last asked.
    bool HasTotalAmountIncreased() { return std::exchange(hasAmountIncreased, false); }

private:
    int totalAmount = 0;
    bool hasAmountIncreased = false;
};

}  // namespace ClawMinigame
