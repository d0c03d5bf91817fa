#pragma once

#include <optional>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "game/Enums/EnumsFwd.h"

namespace SkinManagement {

using namespace Enums;

/// What the player knows as one sort of clothes.
enum class ClothCategory {
    Clipper,
    Hat,
    Shoes,
    TankShirt,
    Dress,
    Glasses,
    Jacket,
    Shirt,
    Shorts,
    Skirt,
    Bag,
    Scarf
};
ENUM_NAMES(ClothCategory, Clipper, Hat, Shoes, TankShirt, Dress, Glasses, Jacket, Shirt, Shorts, Skirt, Bag,
           Scarf)

/// Which types of clothes belong to which category.
class ClothCategoryRelationsData : public engine::DataAsset {
public:
    engine::OrderedMap<ClothCategory, std::vector<ClothType>> clothCategoryRelations;

    /// Nothing, with an error, for a type that belongs to none.
    std::optional<ClothCategory> GetCategory(ClothType type) const;
    /// The type itself among them.
    std::vector<ClothType> GetClothesFromSameCategory(ClothType type) const;

    FIELDS(ClothCategoryRelationsData, engine::DataAsset, clothCategoryRelations)
};

}  // namespace SkinManagement
