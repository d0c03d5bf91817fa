#pragma once

#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/OrderedMap.h"
#include "game/Enums/EnumsFwd.h"

namespace SavedData {

using namespace Enums;

/// The clothes that a pet wears, by their ids.
using EquipedClothes = engine::OrderedMap<ClothType, std::string>;

/// What one pet of a kind wears.
struct ClothSetData {
    PombitType pombitType{};
    EquipedClothes equipedClothes;

    FIELDS(ClothSetData, engine::NoBase, pombitType, equipedClothes)
};

struct ClothSetsListData {
    std::vector<ClothSetData> clothSetsList;

    FIELDS(ClothSetsListData, engine::NoBase, clothSetsList)
};

/// A kind of clothes that the claw game may bring, and how likely.
struct ClothWeightData {
    ClothType type{};
    float weight = 0;

    FIELDS(ClothWeightData, engine::NoBase, type, weight)
};

struct ReservedClothesData {
    std::vector<ClothWeightData> reservedClothes;

    FIELDS(ReservedClothesData, engine::NoBase, reservedClothes)
};

}  // namespace SavedData
