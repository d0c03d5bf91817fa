#pragma once

#include "engine/base/OrderedMap.h"
#include "game/SkinManagement/DressUp/ClothCategoryRelationsData.h"
#include "game/SkinManagement/DressUp/ClothesDataContainer.h"

namespace DressUp {

using SkinManagement::ClothCategory;
using SkinManagement::ClothData;

/// What clothes cost in coins.
class ClothPricingData : public engine::DataAsset {
public:
    /// Clothes that all areas offer are cheaper than an area's own.
    int PriceOf(const ClothData& cloth, ClothCategory category) const {
        const bool isShared = SkinManagement::ClothesDataContainer::Current().IsClothShared(cloth);
        return clothPrices.At(category) - (isShared ? commonPriceReduction : 0);
    }

    FIELDS(ClothPricingData, engine::DataAsset, commonPriceReduction, clothPrices)

private:
    int commonPriceReduction = 0;
    engine::OrderedMap<ClothCategory, int> clothPrices;
};

}  // namespace DressUp
