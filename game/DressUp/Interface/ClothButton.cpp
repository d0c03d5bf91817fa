#include "game/DressUp/Interface/ClothButton.h"

namespace DressUp {

void ClothButton::SetData(engine::AssetRef<ClothData> newCloth, ClothButtonState newState, int newPrice,
                          int amount) {
    cloth = std::move(newCloth);
    Owner().SetName(cloth->itemName);
    clothRenderer->sprite = engine::Assets::Load<engine::Texture>(cloth->iconPath);
    engine::RectTransform& icon = engine::RectOf(clothRenderer->Owner());
    icon.SetSize(cloth->iconSize);
    icon.SetLocalPosition({cloth->iconPosition, 0});
    price = newPrice;
    priceLabel->SetText(std::to_string(price));
    UpdateState(newState, amount);
    Owner().SetActive(true);
    PlayAppearAnimation();
}

void ClothButton::UpdateState(ClothButtonState newState, int amount) {
    constexpr int MAX_AMOUNT = 99;
    using enum ClothButtonState;
    state = newState;
    equipedSprite->SetActive(state == Equipped);
    removeIcon->SetActive(state == Equipped);
    questionMark->SetActive(state == Locked);
    coinsButtonElement->SetActive(state == OutOfStock);
    amountLabelElement->SetActive(state == OutOfStock || state == Available);
    tint->SetActive(state == Locked || state == OutOfStock);
    amountLabel->SetText(std::to_string(std::min(amount, MAX_AMOUNT)));
}

void ClothButton::ClearData() {
    cloth = nullptr;
    clothRenderer->sprite = nullptr;
}

}  // namespace DressUp
