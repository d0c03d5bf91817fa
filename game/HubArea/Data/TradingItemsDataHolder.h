#pragma once

#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/AbTesting/AbTestDataObject.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"

namespace HubArea {

using namespace Enums;

/// A price is a number of the food that the offer is listed under.
struct TradingCharacterCapsuleData {
    PombitType pombitType{};
    int price = 0;

    FIELDS(TradingCharacterCapsuleData, engine::NoBase, pombitType, price)
};

struct TradingClothingCapsuleData {
    ClothingCapsuleType capsuleType{};
    int price = 0;

    FIELDS(TradingClothingCapsuleData, engine::NoBase, capsuleType, price)
};

/// Offers by the food that pays for them.
struct TradingTier {
    engine::OrderedMap<FoodType, std::vector<TradingCharacterCapsuleData>> characters;
    engine::OrderedMap<FoodType, std::vector<TradingClothingCapsuleData>> clothes;

    /// The foods of the characters, then those of the clothes.
    std::vector<FoodType> FoodTypes() const;

    FIELDS(TradingTier, engine::NoBase, characters, clothes)
};

/// What an area's shop may offer for food.
class TradingItemsDataHolder : public AbTesting::AbTestDataObject {
public:
    TradingTier lowerTier;   // for common food
    TradingTier higherTier;  // for special food

    FIELDS(TradingItemsDataHolder, AbTesting::AbTestDataObject, lowerTier, higherTier)
};

}  // namespace HubArea
