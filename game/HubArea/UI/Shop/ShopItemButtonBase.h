#pragma once

#include <optional>

#include "engine/interface/Text.h"
#include "game/Shared/Interface/Buttons/BaseUIButton.h"
#include "game/Shared/Interface/ItemGraphic.h"

namespace HubArea {

/// How the shop offers a thing.
enum class ShopItemState {
    Active,
    Inactive,     // too dear; a tap tells the player what is missing
    Unavailable,  // not sold yet, or sold out
    Disabled      // not there at all
};

/// A thing in the shop, with its price. The shop's popup decides its state.
class ShopItemButtonBase : public Shared::BaseUIButton {
public:
    int Price() const { return price; }
    const Shared::ItemGraphicData& Picture() const { return graphic->Data(); }

    std::optional<ShopItemState> State() const { return state; }
    void SetState(ShopItemState newState);
    /// How it is offered to somebody with so much money.
    ShopItemState StateFor(int money) const {
        return money < price ? ShopItemState::Inactive : ShopItemState::Active;
    }

    FIELDS(ShopItemButtonBase, Shared::BaseUIButton, graphic, currencyImage, priceLabelImage, priceLabel,
           inactiveColor)

protected:
    void Init(const Shared::ItemGraphicData& picture, int newPrice);

    virtual void HandleStateChange();

    Shared::ItemGraphic& Graphic() const { return *graphic; }
    /// The ware, if it can move.
    engine::SkeletonGraphic* Figure() const {
        return dynamic_cast<engine::SkeletonGraphic*>(graphic->VisibleGraphic());
    }
    engine::Image& CurrencyImage() const { return *currencyImage; }
    engine::Image& PriceLabelImage() const { return *priceLabelImage; }

private:
    engine::Ref<Shared::ItemGraphic> graphic;
    engine::Ref<engine::Image> currencyImage;
    engine::Ref<engine::Image> priceLabelImage;
    engine::Ref<engine::Text> priceLabel;
    engine::Color inactiveColor;  // of ware and price when it is too dear

    int price = 0;
    std::optional<ShopItemState> state;  // once the popup has set one
};

}  // namespace HubArea
