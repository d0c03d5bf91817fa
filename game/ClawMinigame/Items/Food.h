/*
 * Gives an item its look and its life by its food type alone. Key, saved data, outline and figure
 * are all derived from foodType.
 */
#pragma once

#include "game/ClawMinigame/Items/LivingItem.h"
#include "game/Enums/FoodType.h"
#include "game/Shared/Data/SkinNames.h"

namespace ClawMinigame {

/// Something to eat. It comes to life when a claw takes it.
class Food : public LivingItem {
public:
    std::string Key() const override { return engine::NameOf(foodType); }
    CustomDataBlock CustomData() const override { return {.foodType = foodType}; }
    Shared::ItemGraphicData GraphicData() const override {
        Shared::ItemGraphicData graphic = ItemBase::GraphicData();
        graphic.hasSpecialOutline = Shared::IsFoodPremium(foodType);
        return graphic;
    }
    void OnTaken() override {
        // The figure is named before the base class goes on, here and in LookOut. Food that has
        // looked out before it is taken comes through here a second time, with the same skin.
        ComeToLife(Shared::GetFoodSkinName(foodType));
        LivingItem::OnTaken();
    }
    bool LookOut() override {
        ComeToLife(Shared::GetFoodSkinName(foodType));
        return LivingItem::LookOut();
    }

    FIELDS(Food, LivingItem, foodType)

private:
    FoodType foodType{};
};

}  // namespace ClawMinigame
