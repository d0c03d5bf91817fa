/*
 * Collects the foods that a tier takes; one that pays for both kinds of offer comes twice.
 */
#include "game/HubArea/Data/TradingItemsDataHolder.h"

namespace HubArea {

std::vector<FoodType> TradingTier::FoodTypes() const {
    std::vector<FoodType> foods;
    for (const auto& [food, offers] : characters) {
        foods.push_back(food);
    }
    for (const auto& [food, offers] : clothes) {
        foods.push_back(food);
    }
    return foods;
}

}  // namespace HubArea
