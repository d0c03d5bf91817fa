/*
 * Records for offers that are paid with food. Pet and clothing offers share a base with slot,
 * price and currency, which lets one payment routine serve both.
 */
#pragma once

#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"

namespace SavedData {

using namespace Enums;

/// An offer of the shop that is paid with food.
struct TradingItemDataBase {
    // Pay removes a sold offer by this number alone, without its kind, so it has to be unique
    // across both lists.
    int slotId = 0;
    // Counted in pieces of the currency: a price of 3 takes three pieces of that food.
    int price = 0;
    FoodType currency{};

    FIELDS(TradingItemDataBase, engine::NoBase, slotId, price, currency)
};

struct TradingCharacterCapsuleData : TradingItemDataBase {
    PombitType pombitType{};

    // The base is named here so that slot, price and currency belong to the record's fields, too.
    FIELDS(TradingCharacterCapsuleData, TradingItemDataBase, pombitType)
};

struct TradingClothingCapsuleData : TradingItemDataBase {
    ClothingCapsuleType capsuleType{};
    ClothType clothType{};

    FIELDS(TradingClothingCapsuleData, TradingItemDataBase, capsuleType, clothType)
};

struct TradingItemsDataContainer {
    std::vector<TradingCharacterCapsuleData> characterCapsules;
    std::vector<TradingClothingCapsuleData> clothingCapsules;
    engine::DateTime lastRefreshTime;
    FoodType commonCurrencyType{};
    FoodType premiumCurrencyType{};

    FIELDS(TradingItemsDataContainer, engine::NoBase, characterCapsules, clothingCapsules, lastRefreshTime,
           commonCurrencyType, premiumCurrencyType)
};

}  // namespace SavedData
