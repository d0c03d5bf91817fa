#include "game/HubArea/UI/Shop/ShopCapsuleButton.h"

namespace HubArea {

void ShopCapsuleButton::Init(Enums::PombitType newType, const Shared::ItemGraphicData& picture, int price) {
    ShopItemButtonBase::Init(picture, price);
    type = newType;
}

void ShopCapsuleButton::TurnOver() {
    if (engine::SkeletonGraphic* capsule = Capsule()) {
        capsule->Play("TurnOver");
    }
}

engine::SkeletonGraphic* ShopCapsuleButton::Capsule() const {
    return dynamic_cast<engine::SkeletonGraphic*>(Graphic().VisibleGraphic());
}

void ShopCapsuleButton::HandleStateChange() {
    ShopItemButtonBase::HandleStateChange();
    const bool isUnavailable = State() == ShopItemState::Unavailable;
    unavailableMark->SetActive(isUnavailable);
    if (engine::SkeletonGraphic* capsule = Capsule()) {
        capsule->fill = isUnavailable ? unavailableColor : engine::CLEAR;
        if (State() == ShopItemState::Active) {
            if (const engine::TrackEntryPtr sleep = capsule->Play("Idle02", true)) {
                sleep->BeginAnywhere();  // or all would snore as one
            }
        } else {
            capsule->Animations().ClearAll();
            capsule->GetSkeleton().Reset();
        }
    }
}

}  // namespace HubArea
