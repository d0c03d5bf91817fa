#pragma once

#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

/// A pet's capsule, for coins. It rocks when the player can have it. Until the kind has grown up here, it is
/// a dark shape with a question mark.
class ShopCapsuleButton : public ShopItemButtonBase {
public:
    void Init(Enums::PombitType newType, const Shared::ItemGraphicData& picture, int price);
    Enums::PombitType Type() const { return type; }
    /// The baby's answer when it is too dear.
    void TurnOver();

    FIELDS(ShopCapsuleButton, ShopItemButtonBase, unavailableMark, unavailableColor)

protected:
    void HandleStateChange() override;

private:
    engine::SkeletonGraphic* Capsule() const;

    engine::Ref<engine::Object> unavailableMark;
    engine::Color unavailableColor;  // covers the capsule

    Enums::PombitType type{};
};

}  // namespace HubArea
