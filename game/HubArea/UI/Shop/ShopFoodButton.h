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
    void AnswerTouch() override {
        Figure()->PlayOnce(State() == ShopItemState::Inactive ? "NotYet" : "Tapped", RestingMovement());
    }

    FIELDS(ShopFoodButton, ShopItemButtonBase)

protected:
    void HandleStateChange() override {
        ShopItemButtonBase::HandleStateChange();
        if (const engine::TrackEntryPtr rest = Figure()->Play(RestingMovement(), true)) {
            rest->BeginAnywhere();  // or all would blink as one
        }
    }

private:
    std::string_view RestingMovement() const {
        return State() == ShopItemState::Inactive ? "LooksForward" : "Idle";
    }

    Enums::FoodType type{};
};

}  // namespace HubArea
