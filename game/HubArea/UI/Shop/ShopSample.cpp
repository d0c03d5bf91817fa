/*
 * Puts an offer from another page on the counter: Show copies its price sprites and its picture,
 * and Hop makes the ware jump. The picture and its entrance are renewed only when the sample was
 * hidden or the skin differs, so a repeated Show refreshes the price alone.
 */
#include "game/HubArea/UI/Shop/ShopSample.h"

#include "game/Shared/Interface/HopThrice.h"

namespace HubArea {

void ShopSample::Show(ShopItemButtonBase* newOffer) {
    constexpr float SINGLE_SCALE = 1.45f;
    // Read before SetActive, which changes what IsShown returns.
    const bool wasShown = IsShown();
    offer = newOffer;
    Owner().SetActive(newOffer);
    if (!newOffer) {
        return;
    }
    price->sprite = offer->PriceSprite();
    // With three images, a price of five pieces falls back to one enlarged image.
    const size_t count = offer->PieceCount() <= pieces.size() ? offer->PieceCount() : 1;
    price->GetRect().SetScale(count == 1 ? SINGLE_SCALE : 1);
    for (size_t i = 0; i < pieces.size(); ++i) {
        pieces[i]->sprite = offer->CurrencySprite();
        pieces[i]->Owner().SetActive(i < count);
    }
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
