#include "game/HubArea/UI/Shop/ShopItemButtonBase.h"

#include "game/Shared/Interface/HopThrice.h"

namespace HubArea {

void ShopItemButtonBase::Init(const Shared::ItemGraphicData& picture, int newPrice) {
    price = newPrice;
    priceLabel->SetText(std::to_string(price));
    graphic->SetGraphic(picture);
    ArrangePieces();
}

std::span<const engine::Ref<engine::Image>> ShopItemButtonBase::Pieces() const {
    const auto count = static_cast<size_t>(std::max(0, price));
    const size_t heaps = heapSprite ? static_cast<size_t>(piecesInRow) : 0;
    return std::span(pieces).first(count <= pieces.size() ? count : heaps);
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
        rect.SetScale(rows == 1 ? singleRowScale : 1);
        rect.SetAnchoredPosition(place * piecesPitch);
        rect.Owner().SetActive(true);
    }
    currencyImage->Owner().SetActive(count == 0);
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
    const int64_t needed = static_cast<int64_t>(piece + 1) * price;
    return needed <= shownMoney * static_cast<int64_t>(Pieces().size());
}

engine::Color ShopItemButtonBase::ColorOf(size_t piece) const {
    constexpr engine::Color MISSING{0.29f, 0.17f, 0.25f, 0.16f};  // its shadow lies there
    return IsOwned(piece) ? engine::WHITE : MISSING;
}

int ShopItemButtonBase::MeasureNearness() const {
    constexpr int64_t STEPS = 6;
    constexpr int64_t UNSEEN = 2;  // below half of the price
    return static_cast<int>(std::max(int64_t{0}, STEPS * shownMoney / std::max(1, price) - UNSEEN));
}

void ShopItemButtonBase::CountMoney() {
    constexpr float PAUSE = 0.12f;
    constexpr float TIME = 0.3f;
    for (size_t i = 0; i < Pieces().size() && IsOwned(i); ++i) {
        engine::RectTransform& rect = pieces[i]->GetRect();
        if (!rect.IsTweening()) {
            const float size = rect.LocalScale().x;
            rect.SetScale(0);
            rect.TweenScale(size, TIME)
                .SetDelay(PAUSE * static_cast<float>(i + 1))
                .SetEase(engine::Ease::OutBack)
                .OnEnd(this, [&rect, size] { rect.SetScale(size); });
        }
    }
}

void ShopItemButtonBase::ShowShortage() {
    constexpr float LARGE = 1.25f;
    constexpr float TIME = 0.16f;
    constexpr int TWICE = 4;
    for (size_t i = 0; i < Pieces().size(); ++i) {
        engine::RectTransform& rect = pieces[i]->GetRect();
        if (!IsOwned(i) && !rect.IsTweening()) {
            rect.TweenScale(rect.LocalScale().x * LARGE, TIME).SetLoops(TWICE, engine::Loop::Yoyo);
        }
    }
}

void ShopItemButtonBase::OfferFor(int money) {
    ShowMoney(money);
    SetState(StateFor(money));
}

void ShopItemButtonBase::AnswerTouch() {
    if (engine::SkeletonGraphic* capsule = Figure()) {
        if (state == ShopItemState::Active) {
            capsule->PlayOnce("Click03", Mood());
        } else {
            capsule->PlayAnew("NotYet", Mood());
        }
    }
}

void ShopItemButtonBase::Hop() {
    constexpr float HEIGHT = 14;
    Shared::HopThrice(graphic->GetRect(), 0, HEIGHT);
}

void ShopItemButtonBase::PayTo(engine::Vec3 mouth) {
    constexpr float LONGEST_PAUSE = 0.11f;
    constexpr float ALL_PAUSES = 0.5f;
    constexpr float TIME = 0.42f;
    constexpr float SMALL = 0.8f;
    constexpr float RETURN_TIME = 0.2f;
    ArrangePieces();
    const size_t count = Pieces().size();
    const float pause = std::min(LONGEST_PAUSE, ALL_PAUSES / static_cast<float>(count + 1));
    for (size_t i = 0; i < count; ++i) {
        const float delay = pause * static_cast<float>(i);
        engine::RectTransform& rect = pieces[i]->GetRect();
        const engine::Vec2 home = rect.AnchoredPosition();
        const engine::Vec2 goal = home + engine::Vec2(rect.Parent()->ToLocal(mouth) - rect.LocalPosition());
        const float size = rect.LocalScale().x;
        pieces[i]->color = engine::WHITE;
        rect.TweenAnchored(0, goal.x, TIME).SetDelay(delay).SetEase(engine::Ease::InQuad);
        rect.TweenAnchored(1, goal.y, TIME).SetDelay(delay).SetEase(engine::Ease::OutBack);
        rect.TweenScale(SMALL, TIME)
            .SetDelay(delay)
            .SetEase(engine::Ease::InQuad)
            .OnComplete(this, [this, i, &rect, home, size] {
                rect.Owner().SetActive(state != ShopItemState::Unavailable);
                pieces[i]->color = ColorOf(i);
                rect.SetAnchoredPosition(home);
                rect.SetScale(0);
                rect.TweenScale(size, RETURN_TIME);
            });
    }
}

void ShopItemButtonBase::SetState(ShopItemState newState) {
    const int newNearness = newState == ShopItemState::Inactive ? MeasureNearness() : 0;
    if (state != newState || nearness != newNearness) {
        state = newState;
        nearness = newNearness;
        HandleStateChange();
    }
}

std::string ShopItemButtonBase::Mood() const {
    if (state == ShopItemState::Active) {
        return "Calls";
    }
    return state == ShopItemState::Inactive ? fmt::format("Saving{}", nearness) : "Asleep";
}

void ShopItemButtonBase::ShowMood(engine::SkeletonGraphic& capsule) const {
    if (const engine::TrackEntryPtr mood = capsule.Play(Mood(), true)) {
        mood->BeginAnywhere();  // or all would call or snore as one
    }
}

void ShopItemButtonBase::HandleStateChange() {
    const engine::Color color = state == ShopItemState::Inactive ? inactiveColor : engine::WHITE;
    Owner().SetActive(state != ShopItemState::Disabled);
    SetInteractable(state != ShopItemState::Unavailable);
    priceLabelImage->Owner().SetActive(state != ShopItemState::Unavailable);
    priceLabelImage->tint = color;
    if (engine::SkeletonGraphic* figure = Figure()) {
        figure->fill = engine::CLEAR;
    }
}

}  // namespace HubArea
