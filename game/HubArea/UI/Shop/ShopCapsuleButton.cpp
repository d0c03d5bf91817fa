/*
 * Adds to the common shop button a look for kinds that are not sold yet. OfferFor settles the
 * state, and ShowYoungOnes relies on it, so it has to be called afterwards.
 */
#include "game/HubArea/UI/Shop/ShopCapsuleButton.h"

#include "game/Shared/Interface/PetPictures.h"

namespace HubArea {

void ShopCapsuleButton::Init(Enums::PombitType newType, const Shared::ItemGraphicData& picture, int price) {
    ShopItemButtonBase::Init(picture, price);
    type = newType;
    for (const auto& twin : twins) {
        Shared::DressPet(*twin, type, {});
        Shared::PlayIdle(*twin);
    }
}

void ShopCapsuleButton::OfferFor(int money, bool isSold) {
    // Only the pieces used by the price are switched; the spare ones stay hidden.
    for (const auto& piece : Pieces()) {
        piece->Owner().SetActive(isSold);
    }
    ShowMoney(money);
    SetState(isSold ? StateFor(money) : ShopItemState::Unavailable);
}

void ShopCapsuleButton::ShowYoungOnes(int count) {
    twinsMark->SetActive(State() == ShopItemState::Unavailable && count > 0);
    for (size_t i = 0; i < twins.size(); ++i) {
        // With one young pet, the first twin is clear and the second takes the colour of the
        // missing one.
        twins[i]->fill = static_cast<int>(i) < count ? engine::CLEAR : missingTwinColor;
    }
}

void ShopCapsuleButton::HandleStateChange() {
    // The base clears the figure's fill, so the cover has to be laid on after it.
    ShopItemButtonBase::HandleStateChange();
    const bool isUnavailable = State() == ShopItemState::Unavailable;
    unavailableMark->SetActive(isUnavailable);
    if (engine::SkeletonGraphic* capsule = Figure(); capsule && isUnavailable) {
        capsule->fill = unavailableColor;
    }
}

}  // namespace HubArea
