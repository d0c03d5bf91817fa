/*
 * Picks from the food table what an area may use, in table order within each of two passes.
 */
#include "game/HubArea/Data/FoodItemsData.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/Data/SkinNames.h"

namespace HubArea {

std::vector<FoodType> FoodItemsData::GetFilteredFoodDictionary(HubAreaType area) const {
    std::vector<FoodType> foods;
    for (const auto& [type, food] : foodMap) {
        if (food.hubAreaType == area && !Shared::IsFoodPremium(type)) {
            foods.push_back(type);
        }
    }
    // Special foods go by whether their own area is unlocked, not by the area asked for, so each
    // area gets the same ones.
    for (const auto& [type, food] : foodMap) {
        if (Shared::IsFoodPremium(type) &&
            SavedData::SavedDataManager::Instance().PlayerData().IsAreaUnlocked(food.hubAreaType)) {
            foods.push_back(type);
        }
    }
    return foods;
}

}  // namespace HubArea
