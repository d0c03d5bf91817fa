#pragma once

#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

/// Something that the player can have on another page of the shop, on the counter, with the same price as
/// there. The shop's popup chooses it, and opens its page when it is tapped.
class ShopSample : public Shared::BaseUIButton {
public:
    /// None when there is nothing to have.
    void Show(ShopItemButtonBase* newOffer);
    ShopItemButtonBase* Offer() const { return offer.Get(); }
    bool IsShown() const { return Owner().IsSwitchedOn(); }
    /// Over here!
    void Hop();

    FIELDS(ShopSample, Shared::BaseUIButton, ware, price, pieces)

private:
    engine::Ref<Shared::ItemGraphic> ware;
    engine::Ref<engine::Image> price;
    std::vector<engine::Ref<engine::Image>> pieces;  // a longer price shows one

    engine::Ref<ShopItemButtonBase> offer;
};

}  // namespace HubArea
