#include "game/HubArea/UI/Shop/ShopSample.h"

#include "game/Shared/Interface/HopThrice.h"

namespace HubArea {

void ShopSample::Show(ShopItemButtonBase* newOffer) {
    const bool wasShown = IsShown();
    offer = newOffer;
    Owner().SetActive(newOffer);
    if (!newOffer) {
        return;
    }
    currency->sprite = offer->CurrencySprite();
    if (wasShown && ware->Data().skinName == offer->Picture().skinName) {
        return;
    }
    Shared::ItemGraphicData picture = offer->Picture();
    picture.hasSpecialOutline = true;
    ware->SetGraphic(picture);
    if (auto* figure = dynamic_cast<engine::SkeletonGraphic*>(ware->VisibleGraphic())) {
        figure->Play("Calls", true);
    }
    PlayAppearAnimation();
}

void ShopSample::Hop() {
    constexpr float HEIGHT = 44;
    Shared::HopThrice(ware->GetRect(), 0, HEIGHT);
}

}  // namespace HubArea
