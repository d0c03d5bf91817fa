/*
 * Translates kinds of capsules and food into what an ItemGraphic needs: either a sprite, or a
 * skeleton with the name of a skin. The same food thus comes as a still picture from Of and as a
 * moving figure from OfLiving.
 */
#include "game/HubArea/UI/ItemPictures.h"

#include "game/Shared/Data/SkinNames.h"

namespace HubArea {

Shared::ItemGraphicData ItemPictures::Of(PombitType kind, std::optional<HubAreaType> area) const {
    return {.skeleton = petCapsule,
            .skinName = area ? Shared::GetSkinName(kind, *area) : Shared::GetSkinName(kind)};
}

Shared::ItemGraphicData ItemPictures::Of(ClothingCapsuleType capsule, ClothType cloth) const {
    return {.skeleton = clothingCapsule, .skinName = Shared::GetClothCapsuleSkinName(capsule, cloth)};
}

Shared::ItemGraphicData ItemPictures::Of(FoodType food) const {
    return {.sprite = foodItemsData->foodMap.Get(food).sprite,
            .hasSpecialOutline = Shared::IsFoodPremium(food)};
}

Shared::ItemGraphicData ItemPictures::OfLiving(FoodType food) const {
    return {.hasSpecialOutline = Shared::IsFoodPremium(food),
            .skeleton = livingFood,
            .skinName = Shared::GetFoodSkinName(food)};
}

}  // namespace HubArea
