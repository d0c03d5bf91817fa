/*
 * Draws a price as small pictures and shows how much of it the player has. Init sets the price and
 * lays out the pieces; after that OfferFor records the money, colours the pieces and chooses the
 * state. Pieces decides how many pictures count, and layout, colours and animations all go by it,
 * so they agree. PayTo sends the same pictures off and puts them back in place.
 */
#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

namespace HubArea {

void ShopItemButtonBase::Init(const Shared::ItemGraphicData& picture, int newPrice) {
    price = newPrice;
    priceLabel->SetText(std::to_string(price));
    graphic->SetGraphic(picture);
    ArrangePieces();
}

std::span<const engine::Ref<engine::Image>> ShopItemButtonBase::Pieces() const {
    constexpr int HEAP = 10;
    // Heaps are rounded to the nearest ten and limited to one row: 37 gives (37 + 5) / 10 = 4
    // heaps. A price that fits the pieces gets one picture for each coin instead. A row must not
    // be longer than the list of pieces, since the span isn't checked.
    const int heaps = heapSprite ? std::min((price + HEAP / 2) / HEAP, piecesInRow) : 0;
    const bool isShort = price <= static_cast<int>(pieces.size());
    return std::span(pieces).first(static_cast<size_t>(std::max(0, isShort ? price : heaps)));
}

void ShopItemButtonBase::ArrangePieces() {
    const int count = static_cast<int>(Pieces().size());
    for (const auto& piece : pieces) {
        piece->Owner().SetActive(false);
    }
    // Rows are rounded up, then shared out evenly. Seven pieces with five to a row make two rows
    // of four columns, so four stand above three. The shorter row is centred by its own length,
    // from -1 to 1 instead of -1.5 to 1.5.
    const int rows = std::max(1, (count + piecesInRow - 1) / piecesInRow);
    const int columns = (count + rows - 1) / rows;
    for (int i = 0; i < count; ++i) {
        const int row = i / columns;
        const int length = std::min(columns, count - row * columns);
        const engine::Vec2 place(static_cast<float>(i % columns) - static_cast<float>(length - 1) / 2,
                                 static_cast<float>(rows - 1) / 2 - static_cast<float>(row));
        engine::RectTransform& rect = pieces[static_cast<size_t>(i)]->GetRect();
        rect.KillTweens();
        rect.SetScale(rows == 1 ? singleRowScale : 1);
        rect.SetAnchoredPosition(place * piecesPitch);
        rect.Owner().SetActive(true);
    }
    // The single picture stands in when no piece can tell the price.
    currencyImage->Owner().SetActive(count == 0);
    // More price than pictures means that each stands for a heap.
    if (price > count && heapSprite) {
        SetCurrencySprite(heapSprite);
    }
}

void ShopItemButtonBase::SetCurrencySprite(const engine::AssetRef<engine::Texture>& sprite) {
    currencyImage->sprite = sprite;
    for (const auto& piece : pieces) {
        piece->sprite = sprite;
    }
}

void ShopItemButtonBase::ShowMoney(int newMoney) {
    shownMoney = newMoney;
    for (size_t i = 0; i < Pieces().size(); ++i) {
        pieces[i]->color = ColorOf(i);
    }
}

bool ShopItemButtonBase::IsOwned(size_t piece) const {
    // Multiplied out instead of divided, so nothing is lost to rounding, and in 64 bits against
    // overflow. With a price of 37 in 4 heaps and 20 coins, 74 <= 80 holds for the second heap but
    // 111 <= 80 fails for the third, so two are owned.
    const int64_t needed = static_cast<int64_t>(piece + 1) * price;
    return needed <= shownMoney * static_cast<int64_t>(Pieces().size());
}

engine::Color ShopItemButtonBase::ColorOf(size_t piece) const {
    constexpr engine::Color MISSING{0.29f, 0.17f, 0.25f, 0.16f};  // its shadow lies there
    return IsOwned(piece) ? engine::WHITE : MISSING;
}

void ShopItemButtonBase::ShowShortage() {
    constexpr float LARGE = 1.25f;
    constexpr float TIME = 0.16f;
    constexpr int TWICE = 4;
    for (size_t i = 0; i < Pieces().size(); ++i) {
        engine::RectTransform& rect = pieces[i]->GetRect();
        // A piece that still pulses is skipped; starting from its enlarged scale would leave it
        // too big.
        if (!IsOwned(i) && !rect.IsTweening()) {
            rect.TweenScale(rect.LocalScale().x * LARGE, TIME).SetLoops(TWICE, engine::Loop::Yoyo);
        }
    }
}

void ShopItemButtonBase::OfferFor(int money) {
    ShowMoney(money);
    SetState(StateFor(money));
}

void ShopItemButtonBase::PayTo(engine::Vec3 mouth) {
    constexpr float LONGEST_PAUSE = 0.11f;
    constexpr float ALL_PAUSES = 0.5f;
    constexpr float TIME = 0.42f;
    constexpr float SMALL = 0.8f;
    constexpr float RETURN_TIME = 0.2f;
    // Stops any flight still under way and puts the pieces at rest, so that the home and size read
    // below are the true ones.
    ArrangePieces();
    const size_t count = Pieces().size();
    // Three pieces start 0.11 seconds apart; nine are squeezed to 0.05, so that a long price
    // doesn't take longer to pay.
    const float pause = std::min(LONGEST_PAUSE, ALL_PAUSES / static_cast<float>(count + 1));
    for (size_t i = 0; i < count; ++i) {
        const float delay = pause * static_cast<float>(i);
        engine::RectTransform& rect = pieces[i]->GetRect();
        const engine::Vec2 home = rect.AnchoredPosition();
        // The mouth is converted to the parent's space, and the way there is added to the anchored
        // position, which has another origin than the local one.
        const engine::Vec2 goal = home + engine::Vec2(rect.Parent()->ToLocal(mouth) - rect.LocalPosition());
        const float size = rect.LocalScale().x;
        pieces[i]->color = engine::WHITE;
        // Each axis has its own easing, which bends the path into a curve.
        rect.TweenAnchored(0, goal.x, TIME).SetDelay(delay).SetEase(engine::Ease::InQuad);
        rect.TweenAnchored(1, goal.y, TIME).SetDelay(delay).SetEase(engine::Ease::OutBack);
        rect.TweenScale(SMALL, TIME)
            .SetDelay(delay)
            .SetEase(engine::Ease::InQuad)
            .OnComplete(this, [this, i, &rect, home, size] {
                // The state and the money may have changed during the flight, so both are looked
                // up on landing.
                rect.Owner().SetActive(state != ShopItemState::Unavailable);
                pieces[i]->color = ColorOf(i);
                rect.SetAnchoredPosition(home);
                rect.SetScale(0);
                rect.TweenScale(size, RETURN_TIME);
            });
    }
}

void ShopItemButtonBase::SetState(ShopItemState newState) {
    // The state is empty at first, so the first call gets through whatever it sets.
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
    if (engine::SkeletonGraphic* figure = Figure()) {
        // Cleared each time, so that a cover from an earlier state doesn't linger.
        figure->fill = engine::CLEAR;
        if (state != ShopItemState::Active) {
            figure->Animations().ClearAll();
            figure->GetSkeleton().Reset();
        } else if (const engine::TrackEntryPtr life = figure->Play(activeAnimation, true)) {
            life->BeginAnywhere();  // or all would call as one
        }
    }
}

}  // namespace HubArea
