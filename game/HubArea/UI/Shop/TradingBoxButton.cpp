#include "game/HubArea/UI/Shop/TradingBoxButton.h"

namespace HubArea {

using engine::Ease;

void TradingBoxButton::Init(const TradingOffer& offer) {
    ShopItemButtonBase::Init(offer.picture, offer.price);
    currency = offer.currency;
    SetCurrencySprite(offer.currencySprite);
    PriceLabelImage().sprite = offer.isPremium ? premiumTagSprite : commonTagSprite;
    MoveCapsule(true);
    hasNewOffer = IsRunning();
}

void TradingBoxButton::AnswerTouch() {
    if (engine::SkeletonGraphic* capsule = Figure()) {
        if (State() == ShopItemState::Active) {
            capsule->PlayOnce("Click03", "Calls");
        } else {
            capsule->Play("NotYet");
        }
    }
}

void TradingBoxButton::WakeUp() {
    if (State() == ShopItemState::Unavailable) {
        soldOutMark->PlayOnce("Startled", "Idle");
        tradingBoxGraphic->PlayOnce("Bumped", "OutOfStock");
    } else {
        AnswerTouch();
    }
}

void TradingBoxButton::PayTo(engine::Vec3 mouth) {
    constexpr float PAUSE = 0.11f;
    constexpr float TIME = 0.42f;
    constexpr float SMALL = 0.8f;
    float delay = 0;
    for (const auto& piece : Pieces()) {
        engine::RectTransform& rect = piece->GetRect();
        const engine::Vec2 way(rect.Parent()->ToLocal(mouth) - rect.LocalPosition());
        const engine::Vec2 goal = rect.AnchoredPosition() + way;
        piece->color = engine::WHITE;
        rect.KillTweens();
        rect.TweenAnchored(0, goal.x, TIME).SetDelay(delay).SetEase(Ease::InQuad);
        rect.TweenAnchored(1, goal.y, TIME).SetDelay(delay).SetEase(Ease::OutBack);
        rect.TweenScale(SMALL, TIME).SetDelay(delay).SetEase(Ease::InQuad).OnComplete(&*piece, [&piece] {
            piece->Owner().SetActive(false);
        });
        delay += PAUSE;
    }
}

void TradingBoxButton::ShowShortage(int money) {
    constexpr float LARGE = 1.25f;
    constexpr float TIME = 0.16f;
    constexpr int TWICE = 4;
    const auto shown = Pieces();
    for (size_t i = static_cast<size_t>(std::max(0, money)); i < shown.size(); ++i) {
        engine::RectTransform& rect = shown[i]->GetRect();
        if (!rect.IsTweening()) {
            rect.TweenScale(LARGE, TIME).SetLoops(TWICE, engine::Loop::Yoyo);
        }
    }
}

void TradingBoxButton::MoveCapsule(bool isComing) {
    constexpr float COMING_FROM = 100;
    constexpr float LEAVING_TO = 150;
    constexpr engine::Vec3 ROLL{0, 0, -50};
    constexpr float COMING_TIME = 0.75f;
    constexpr float GROWING_TIME = 0.25f;
    constexpr float LEAVING_TIME = 0.35f;
    constexpr int HORIZONTAL = 0;
    engine::RectTransform& capsule = Graphic().GetRect();
    const bool isSeen = IsRunning();
    capsule.KillTweens();
    capsule.SetAnchoredX(isComing && isSeen ? COMING_FROM : 0);
    capsule.SetLocalEuler(isComing && isSeen ? ROLL : engine::Vec3(0));
    capsule.SetScale(isComing == isSeen ? 0 : 1);
    if (!isSeen) {
        return;
    }
    const Ease ease = isComing ? Ease::OutBack : Ease::InBack;
    const float time = isComing ? COMING_TIME : LEAVING_TIME;
    capsule.TweenAnchored(HORIZONTAL, isComing ? 0 : LEAVING_TO, time).SetEase(ease);
    capsule.TweenLocalEuler(isComing ? engine::Vec3(0) : ROLL, time).SetEase(ease);
    capsule.TweenScale(isComing ? 1 : 0, isComing ? GROWING_TIME : LEAVING_TIME).SetEase(ease);
}

void TradingBoxButton::HandleStateChange() {
    ShopItemButtonBase::HandleStateChange();
    if (engine::SkeletonGraphic* capsule = Figure(); capsule && State() != ShopItemState::Unavailable) {
        ShowMood(*capsule);
    }
    soldOutMark->Owner().SetActive(State() == ShopItemState::Unavailable);
    engine::AnimationState& box = tradingBoxGraphic->Animations();
    switch (*State()) {
        case ShopItemState::Active:
            tradingBoxGraphic->Play("Active", true);
            break;
        case ShopItemState::Inactive:
            if (hasNewOffer) {
                tradingBoxGraphic->Play("Active");
            } else {
                box.ClearAll();
                tradingBoxGraphic->GetSkeleton().Reset();
            }
            break;
        default:
            if (IsRunning()) {
                tradingBoxGraphic->Play("Open");
                box.Queue(0, tradingBoxGraphic->Data()->FindAnimation("OutOfStock"), true);
            } else {
                tradingBoxGraphic->Play("OutOfStock", true);
            }
            MoveCapsule(false);
    }
    hasNewOffer = false;
}

}  // namespace HubArea
