#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

void ShopItemButtonBase::Init(const Shared::ItemGraphicData& picture, int newPrice) {
    price = newPrice;
    priceLabel->SetText(std::to_string(price));
    graphic->SetGraphic(picture);
}

void ShopItemButtonBase::SetState(ShopItemState newState) {
    if (state != newState) {
        state = newState;
        HandleStateChange();
    }
}

void ShopItemButtonBase::HandleStateChange() {
    const engine::Color color = state == ShopItemState::Inactive ? inactiveColor : engine::WHITE;
    Owner().SetActive(state != ShopItemState::Disabled);
    SetInteractable(state != ShopItemState::Unavailable);
    priceLabelImage->Owner().SetActive(state != ShopItemState::Unavailable);
    priceLabelImage->tint = color;
    if (engine::Graphic* picture = graphic->VisibleGraphic()) {
        picture->color = color;
    }
}

}  // namespace HubArea
