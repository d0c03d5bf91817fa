#include "game/HubArea/UI/Shop/ShopCapsuleButton.h"

namespace HubArea {

void ShopCapsuleButton::Init(Enums::PombitType newType, const Shared::ItemGraphicData& picture, int price) {
    ShopItemButtonBase::Init(picture, price);
    type = newType;
}

void ShopCapsuleButton::AnswerTouch() {
    engine::SkeletonGraphic* capsule = Figure();
    if (!capsule) {
        return;
    }
    if (State() == ShopItemState::Active) {
        capsule->PlayOnce("Click03", "Calls");
    } else {
        capsule->Play("NotYet");
    }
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
