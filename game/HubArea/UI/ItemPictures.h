#pragma once

#include <optional>

#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/Data/FoodItemsData.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace HubArea {

/// What capsules and food look like in the popups.
class ItemPictures : public engine::DataAsset {
public:
    /// Without an area, the pet in the capsule is dressed for the player's present one.
    Shared::ItemGraphicData Of(PombitType kind, std::optional<HubAreaType> area = {}) const;
    Shared::ItemGraphicData Of(ClothingCapsuleType capsule, ClothType cloth) const;
    /// Special food shines.
    Shared::ItemGraphicData Of(FoodType food) const;
    /// The same, with a face.
    Shared::ItemGraphicData OfLiving(FoodType food) const;

    FIELDS(ItemPictures, engine::DataAsset, petCapsule, clothingCapsule, livingFood, foodItemsData)

private:
    engine::AssetRef<engine::SkeletonData> petCapsule;
    engine::AssetRef<engine::SkeletonData> clothingCapsule;
    engine::AssetRef<engine::SkeletonData> livingFood;
    engine::AssetRef<FoodItemsData> foodItemsData;
};

}  // namespace HubArea
