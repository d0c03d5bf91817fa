#pragma once

#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

/// A pet's capsule, for coins. Until the kind has grown up here, it can only be guessed at, and costs a
/// question mark.
class ShopCapsuleButton : public ShopItemButtonBase {
public:
    void Init(Enums::PombitType newType, const Shared::ItemGraphicData& picture, int price);
    Enums::PombitType Type() const { return type; }
    /// What is not sold yet costs nothing that could be shown.
    void OfferFor(int money, bool isSold);

    FIELDS(ShopCapsuleButton, ShopItemButtonBase, unavailableMark, unavailableColor)

protected:
    void HandleStateChange() override;

private:
    engine::Ref<engine::Object> unavailableMark;
    engine::Color unavailableColor;  // covers the capsule

    Enums::PombitType type{};
};

}  // namespace HubArea
