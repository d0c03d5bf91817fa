#include "game/HubArea/UI/Shop/ShopCapsuleButton.h"

namespace HubArea {

void ShopCapsuleButton::Init(Enums::PombitType newType, const Shared::ItemGraphicData& picture, int price) {
    ShopItemButtonBase::Init(picture, price);
    type = newType;
}

void ShopCapsuleButton::OfferFor(int money, bool isSold) {
    for (const auto& piece : Pieces()) {
        piece->Owner().SetActive(isSold);
    }
    ShowMoney(money);
    SetState(isSold ? StateFor(money) : ShopItemState::Unavailable);
}

void ShopCapsuleButton::HandleStateChange() {
    ShopItemButtonBase::HandleStateChange();
    const bool isUnavailable = State() == ShopItemState::Unavailable;
    unavailableMark->SetActive(isUnavailable);
    if (engine::SkeletonGraphic* capsule = Figure()) {
        ShowMood(*capsule);
        if (isUnavailable) {
            capsule->fill = unavailableColor;
        }
    }
}

}  // namespace HubArea
