#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "engine/draw/Texture.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"

namespace HubArea {

using namespace Enums;

struct FoodData {
    engine::AssetRef<engine::Texture> sprite;
    int price = 0;  // coins in the shop
    HubAreaType hubAreaType{};

    FIELDS(FoodData, engine::NoBase, sprite, price, hubAreaType)
};

/// All that pets eat.
class FoodItemsData : public engine::DataAsset {
public:
    engine::OrderedMap<FoodType, FoodData> foodMap;

    /// What an area knows: its own common foods, then the special ones of every area that is open.
    std::vector<FoodType> GetFilteredFoodDictionary(HubAreaType area) const;

    FIELDS(FoodItemsData, engine::DataAsset, foodMap)
};

}  // namespace HubArea
