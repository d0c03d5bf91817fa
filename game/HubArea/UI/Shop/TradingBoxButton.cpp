#include "game/HubArea/UI/Shop/TradingBoxButton.h"

namespace HubArea {

using engine::Ease;

void TradingBoxButton::Init(const TradingOffer& offer) {
    ShopItemButtonBase::Init(offer.picture, offer.price);
    currency = offer.currency;
    CurrencyImage().sprite = offer.currencySprite;
    PriceLabelImage().sprite = offer.isPremium ? premiumTagSprite : commonTagSprite;
    MoveCapsule(true);
    hasNewOffer = IsRunning();
}

void TradingBoxButton::AnswerTouch() {
    if (engine::SkeletonGraphic* capsule = Figure()) {
        capsule->PlayOnce("Click03", "Idle02");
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
    soldOutMark->SetActive(State() == ShopItemState::Unavailable);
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
