#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Enums/HubAreaType.h"
#include "game/SkinManagement/DressUp/ClothData.h"

namespace SkinManagement {

enum class ClothDataFilterType { All, Shared, AreaThemed };

/// The clothes that an area offers: those of all areas, and its own.
class ClothesDataContainer : public engine::DataAsset {
public:
    /// Without its file an area has no clothes.
    static const ClothesDataContainer& Of(Enums::HubAreaType area);
    /// Those of the player's present area.
    static const ClothesDataContainer& Current();

    /// Every type has its list, if only an empty one.
    engine::OrderedMap<ClothType, Clothes> GetClothesData(ClothDataFilterType filter) const;
    Clothes GetClothesDataOfType(ClothType type, ClothDataFilterType filter) const;
    /// None for a cloth that the area does not offer.
    engine::AssetRef<ClothData> GetItemData(ClothType type, const std::string& itemName) const;
    bool IsClothShared(const ClothData& cloth) const;

    FIELDS(ClothesDataContainer, engine::DataAsset, sharedClothes, areaThemedClothes)

private:
    engine::AssetRef<ClothesList> sharedClothes = std::make_shared<ClothesList>();
    Clothes areaThemedClothes;
};

}  // namespace SkinManagement
