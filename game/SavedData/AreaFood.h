#pragma once

#include "game/SavedData/DataManagerBase.h"
#include "game/SavedData/InventoryData.h"

namespace SavedData {

/// The food that lies in an area's house.
class AreaFood : public DataManagerBase {
public:
    explicit AreaFood(HubAreaType area);

    /// Each kind that there is, in the order in which they came.
    const std::vector<FoodData>& GetInventoryFoods() const { return inventory.foodData; }
    int GetInventoryFoodAmount(FoodType food) const;

    void AddFoodToInventory(FoodType food, int amount);
    /// Takes what there is when that is less.
    void RemoveFoodFromInventory(FoodType food, int amount) { AddFoodToInventory(food, -amount); }

private:
    FoodDataContainer inventory;
};

}  // namespace SavedData
