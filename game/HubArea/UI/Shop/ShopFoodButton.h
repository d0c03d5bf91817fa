/*
 * Remembers which food the button sells, so that the shop can pass it to the purchase; price,
 * pieces and states are left to the base class.
 */
#pragma once

#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

/// Food with a face, for coins.
class ShopFoodButton : public ShopItemButtonBase {
public:
    void Init(Enums::FoodType newType, const Shared::ItemGraphicData& picture, int price) {
        ShopItemButtonBase::Init(picture, price);
        type = newType;
    }
    Enums::FoodType Type() const { return type; }
    FIELDS(ShopFoodButton, ShopItemButtonBase)

private:
    Enums::FoodType type{};
};

}  // namespace HubArea
