#pragma once

#include "game/Enums/EnumsFwd.h"
#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

/// A pet's capsule, for coins. Until the kind has grown up here, a question mark is its price, or for whoever
/// has a young one: two of them and a heart.
class ShopCapsuleButton : public ShopItemButtonBase {
public:
    void Init(Enums::PombitType newType, const Shared::ItemGraphicData& picture, int price);
    Enums::PombitType Type() const { return type; }
    /// What is not sold yet costs nothing that could be shown.
    void OfferFor(int money, bool isSold);
    /// How many young ones live here. The one that is missing is a shadow.
    void ShowYoungOnes(int count);

    FIELDS(ShopCapsuleButton, ShopItemButtonBase, unavailableMark, unavailableColor, twinsMark, twins,
           missingTwinColor)

protected:
    void HandleStateChange() override;

private:
    engine::Ref<engine::Object> unavailableMark;
    engine::Color unavailableColor;         // covers the capsule
    engine::Ref<engine::Object> twinsMark;  // lies over the question mark
    std::vector<engine::Ref<engine::SkeletonGraphic>> twins;
    engine::Color missingTwinColor;

    Enums::PombitType type{};
};

}  // namespace HubArea
