#pragma once

#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

/// What lies in one of the trading boxes.
struct TradingOffer {
    Shared::ItemGraphicData picture;
    int price = 0;
    Enums::FoodType currency{};
    engine::AssetRef<engine::Texture> currencySprite;
    bool isPremium = false;
};

/// A glass dome with a capsule under it, which is paid with the food that lies below. When it was traded, the
/// dome opens, and somebody sleeps there until the boxes are filled anew.
class TradingBoxButton : public ShopItemButtonBase {
public:
    void Init(const TradingOffer& offer);
    Enums::FoodType Currency() const { return currency; }
    bool HasAnyReward() const { return State() != ShopItemState::Unavailable; }

    /// After a trade: the ware goes the same way.
    void PayTo(engine::Vec3 mouth) override;

    FIELDS(TradingBoxButton, ShopItemButtonBase, tradingBoxGraphic, soldOutMark, commonTagSprite,
           premiumTagSprite)

protected:
    void HandleStateChange() override;

private:
    /// Slides in from the side.
    void BringCapsule();

    engine::Ref<engine::SkeletonGraphic> tradingBoxGraphic;
    engine::Ref<engine::SkeletonGraphic> soldOutMark;  // who sleeps there
    engine::AssetRef<engine::Texture> commonTagSprite;
    engine::AssetRef<engine::Texture> premiumTagSprite;

    Enums::FoodType currency{};
    bool hasNewOffer = false;  // and the player has seen it come; until its state is shown
};

}  // namespace HubArea
