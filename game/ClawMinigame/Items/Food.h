#pragma once

#include "game/ClawMinigame/Items/ItemBase.h"
#include "game/Enums/FoodType.h"
#include "game/Shared/Data/SkinNames.h"

namespace ClawMinigame {

/// Something to eat.
class Food : public ItemBase {
public:
    std::string Key() const override { return engine::NameOf(foodType); }
    CustomDataBlock CustomData() const override { return {.foodType = foodType}; }
    Shared::ItemGraphicData GraphicData() const override {
        Shared::ItemGraphicData graphic = ItemBase::GraphicData();
        graphic.hasSpecialOutline = Shared::IsFoodPremium(foodType);
        return graphic;
    }

    FIELDS(Food, ItemBase, foodType)

private:
    FoodType foodType{};
};

}  // namespace ClawMinigame
