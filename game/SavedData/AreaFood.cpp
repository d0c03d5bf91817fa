/*
 * Loads an area's food, answers for amounts and writes the list back after a change.
 */
#include "game/SavedData/AreaFood.h"

#include "game/Enums/FoodType.h"
#include "game/SavedData/AccumulativeDataContainer.h"
#include "game/SavedData/SavedRecords.h"

namespace SavedData {

namespace {

constexpr const char* FOODS = "Foods";

}  // namespace

AreaFood::AreaFood(HubAreaType area)
    : DataManagerBase(area), inventory(GetFromJson<FoodDataContainer>(GetSaveKey(FOODS))) {
    // Tidied in memory only; the store gets the tidy list with the next change.
    TidyAmounts(inventory.foodData, EmptyEntries::Remove);
}

int AreaFood::GetInventoryFoodAmount(FoodType food) const {
    return AmountOfType(inventory.foodData, food);
}

void AreaFood::AddFoodToInventory(FoodType food, int amount) {
    // Taking 5 from 3 gives -2, and the entry is removed.
    UpdateAmountOfType(inventory.foodData, food, amount, EmptyEntries::Remove);
    SetAsJson(GetSaveKey(FOODS), inventory);
}

}  // namespace SavedData
