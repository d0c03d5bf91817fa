/*
 * Plain records for the capsules and the food that an area keeps, with containers that gather them
 * into lists. They hold values and no behaviour; the rules for moving them lie with the code that
 * uses them.
 */
#pragma once

#include <vector>

#include "engine/base/Fields.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"

namespace SavedData {

using namespace Enums;

/// A pet capsule that waits for a free spot in the house.
struct InventoryCapsuleData {
    PombitType type{};
    int timer = 0;  // seconds until it hatches, once it has its spot

    // Equality covers the timer as well: two capsules of one type with equal timers cannot be told
    // apart by value.
    FIELDS(InventoryCapsuleData, engine::NoBase, type, timer)
    friend bool operator==(const InventoryCapsuleData&, const InventoryCapsuleData&) = default;
};

struct InventoryClothCapsuleData {
    // Both values are needed to place the capsule: MoveFromInventoryToSpot hands them to Reserve
    // together.
    ClothingCapsuleType type{};
    ClothType clothType{};

    FIELDS(InventoryClothCapsuleData, engine::NoBase, type, clothType)
    friend bool operator==(const InventoryClothCapsuleData&, const InventoryClothCapsuleData&) = default;
};

struct InventoryCapsuleDataContainer {
    std::vector<InventoryCapsuleData> capsulesData;
    std::vector<InventoryClothCapsuleData> clothCapsulesData;

    FIELDS(InventoryCapsuleDataContainer, engine::NoBase, capsulesData, clothCapsulesData)
};

struct FoodData {
    FoodType type{};
    int amount = 0;

    // An entry holds a kind and its count, so five equal pieces fit in one entry with amount 5.
    FIELDS(FoodData, engine::NoBase, type, amount)
};

struct FoodDataContainer {
    std::vector<FoodData> foodData;

    FIELDS(FoodDataContainer, engine::NoBase, foodData)
};

}  // namespace SavedData
