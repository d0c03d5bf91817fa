#pragma once

#include <optional>
#include <span>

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
    /// Offers it to somebody with so much money. What is missing of the price is only hinted at.
    void OfferFor(int money);

    /// Points at what is missing of the price.
    void ShowShortage();

    /// What it was paid with flies to whoever eats it, one after the other. Then the price is as before.
    virtual void PayTo(engine::Vec3 mouth);

    FIELDS(ShopItemButtonBase, Shared::BaseUIButton, graphic, activeAnimation, currencyImage, priceLabelImage,
           priceLabel, inactiveColor, pieces, heapSprite, piecesInRow, piecesPitch, singleRowScale)

protected:
    void Init(const Shared::ItemGraphicData& picture, int newPrice);

    virtual void HandleStateChange();

    Shared::ItemGraphic& Graphic() const { return *graphic; }
    /// The ware, if it can move.
    engine::SkeletonGraphic* Figure() const {
        return dynamic_cast<engine::SkeletonGraphic*>(graphic->VisibleGraphic());
    }
    engine::Image& PriceLabelImage() const { return *priceLabelImage; }
    /// What the price is paid with.
    void SetCurrencySprite(const engine::AssetRef<engine::Texture>& sprite);
    void ShowMoney(int newMoney);
    /// The pictures that tell the price; none when it is too long for them.
    std::span<const engine::Ref<engine::Image>> Pieces() const;

private:
    void ArrangePieces();
    bool IsOwned(size_t piece) const;
    /// Whether the player has it, or only its shadow.
    engine::Color ColorOf(size_t piece) const;

    engine::Ref<Shared::ItemGraphic> graphic;
    std::string activeAnimation;  // of what the player can have; the rest keeps still
    engine::Ref<engine::Image> currencyImage;
    engine::Ref<engine::Image> priceLabelImage;
    engine::Ref<engine::Text> priceLabel;
    engine::Color inactiveColor;                     // of the price when it is too dear
    std::vector<engine::Ref<engine::Image>> pieces;  // for those who can't read: each is one of the price
    engine::AssetRef<engine::Texture> heapSprite;    // if there is one, a row of heaps tells a longer price
    int piecesInRow = 1;
    engine::Vec2 piecesPitch{0};
    float singleRowScale = 1;  // of the pieces, while they need no second row

    int price = 0;
    int shownMoney = 0;                  // what the player has
    std::optional<ShopItemState> state;  // once the popup has set one
};

}  // namespace HubArea
