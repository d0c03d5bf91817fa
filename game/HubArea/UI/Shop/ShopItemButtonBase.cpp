#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

void ShopItemButtonBase::Init(const Shared::ItemGraphicData& picture, int newPrice) {
    price = newPrice;
    priceLabel->SetText(std::to_string(price));
    graphic->SetGraphic(picture);
    ArrangePieces();
}

std::span<const engine::Ref<engine::Image>> ShopItemButtonBase::Pieces() const {
    const auto count = static_cast<size_t>(std::max(0, price));
    return count <= pieces.size() ? std::span(pieces).first(count) : std::span(pieces).first(0);
}

void ShopItemButtonBase::ArrangePieces() {
    const int count = static_cast<int>(Pieces().size());
    for (const auto& piece : pieces) {
        piece->Owner().SetActive(false);
    }
    const int rows = std::max(1, (count + piecesInRow - 1) / piecesInRow);
    const int columns = (count + rows - 1) / rows;
    for (int i = 0; i < count; ++i) {
        const int row = i / columns;
        const int length = std::min(columns, count - row * columns);
        const engine::Vec2 place(static_cast<float>(i % columns) - static_cast<float>(length - 1) / 2,
                                 static_cast<float>(rows - 1) / 2 - static_cast<float>(row));
        engine::RectTransform& rect = pieces[static_cast<size_t>(i)]->GetRect();
        rect.KillTweens();
        rect.SetScale(1);
        rect.SetAnchoredPosition(place * piecesPitch);
        rect.Owner().SetActive(true);
    }
    currencyImage->Owner().SetActive(count == 0);
}

void ShopItemButtonBase::SetCurrencySprite(const engine::AssetRef<engine::Texture>& sprite) {
    currencyImage->sprite = sprite;
    for (const auto& piece : pieces) {
        piece->sprite = sprite;
    }
}

void ShopItemButtonBase::OfferFor(int money) {
    constexpr engine::Color MISSING{0.29f, 0.17f, 0.25f, 0.16f};  // its shadow lies there
    const auto shown = Pieces();
    for (size_t i = 0; i < shown.size(); ++i) {
        shown[i]->color = static_cast<int>(i) < money ? engine::WHITE : MISSING;
    }
    SetState(StateFor(money));
}

void ShopItemButtonBase::SetState(ShopItemState newState) {
    if (state != newState) {
        state = newState;
        HandleStateChange();
    }
}

void ShopItemButtonBase::ShowMood(engine::SkeletonGraphic& capsule) const {
    if (state == ShopItemState::Active) {
        if (const engine::TrackEntryPtr call = capsule.Play("Calls", true)) {
            call->BeginAnywhere();  // or all would call as one
        }
    } else {
        capsule.Animations().ClearAll();
        capsule.GetSkeleton().Reset();
    }
}

void ShopItemButtonBase::HandleStateChange() {
    const engine::Color color = state == ShopItemState::Inactive ? inactiveColor : engine::WHITE;
    Owner().SetActive(state != ShopItemState::Disabled);
    SetInteractable(state != ShopItemState::Unavailable);
    priceLabelImage->Owner().SetActive(state != ShopItemState::Unavailable);
    priceLabelImage->tint = color;
    if (asleepMark) {
        asleepMark->SetActive(state == ShopItemState::Inactive);
    }
    if (engine::SkeletonGraphic* figure = Figure()) {
        figure->fill = state == ShopItemState::Inactive ? asleepColor : engine::CLEAR;
    }
}

}  // namespace HubArea
