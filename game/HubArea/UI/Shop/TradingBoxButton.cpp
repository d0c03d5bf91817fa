/*
 * Shows a trading offer as a capsule in a box whose animation follows the button's state. Init
 * fills in the offer and brings the capsule, HandleStateChange picks the box's animation, and
 * PayTo sends the capsule after the payment. They share the capsule's scale, where 0 means hidden,
 * so each stops the running tweens before setting it.
 */
#include "game/HubArea/UI/Shop/TradingBoxButton.h"

namespace HubArea {

using engine::Ease;

void TradingBoxButton::Init(const TradingOffer& offer) {
    ShopItemButtonBase::Init(offer.picture, offer.price);
    currency = offer.currency;
    SetCurrencySprite(offer.currencySprite);
    PriceLabelImage().sprite = offer.isPremium ? premiumTagSprite : commonTagSprite;
    BringCapsule();
    // An offer that came unseen isn't announced: its box goes straight to the resting pose if it
    // is Inactive.
    hasNewOffer = IsRunning();
}

void TradingBoxButton::PayTo(engine::Vec3 mouth) {
    constexpr float TIME = 0.42f;
    constexpr float CAPSULE_DELAY = 0.3f;
    constexpr float MOUTHFUL = 0.35f;
    ShopItemButtonBase::PayTo(mouth);
    engine::RectTransform& capsule = Graphic().GetRect();
    const engine::Vec2 goal(capsule.Parent()->ToLocal(mouth));
    capsule.KillTweens();
    // The page makes the box Unavailable before it calls this, which leaves the capsule at scale
    // 0; without this line it would fly unseen.
    capsule.SetScale(1);
    // Each axis has its own ease, so the path is a curve that rises past the goal's height before
    // it settles. The flight ends 0.72 s after the call: 0.3 of delay and 0.42 of movement.
    capsule.TweenAnchored(0, goal.x, TIME).SetDelay(CAPSULE_DELAY).SetEase(Ease::InQuad);
    capsule.TweenAnchored(1, goal.y, TIME).SetDelay(CAPSULE_DELAY).SetEase(Ease::OutBack);
    capsule.TweenScale(MOUTHFUL, TIME)
        .SetDelay(CAPSULE_DELAY)
        .SetEase(Ease::InQuad)
        .OnComplete(&capsule, [&capsule] { capsule.SetScale(0); });
}

void TradingBoxButton::BringCapsule() {
    constexpr float COMING_FROM = 100;
    constexpr engine::Vec3 ROLL{0, 0, -50};
    constexpr float COMING_TIME = 0.75f;
    constexpr float GROWING_TIME = 0.25f;
    constexpr int HORIZONTAL = 0;
    engine::RectTransform& capsule = Graphic().GetRect();
    const bool isSeen = IsRunning();
    capsule.KillTweens();
    // Unseen, the capsule gets its final pose at once: in the middle, upright and at full size.
    capsule.SetAnchoredPosition({isSeen ? COMING_FROM : 0, 0});
    capsule.SetLocalEuler(isSeen ? ROLL : engine::Vec3(0));
    capsule.SetScale(isSeen ? 0 : 1);
    if (isSeen) {
        capsule.TweenAnchored(HORIZONTAL, 0, COMING_TIME).SetEase(Ease::OutBack);
        capsule.TweenLocalEuler(engine::Vec3(0), COMING_TIME).SetEase(Ease::OutBack);
        capsule.TweenScale(1, GROWING_TIME).SetEase(Ease::OutBack);
    }
}

void TradingBoxButton::HandleStateChange() {
    ShopItemButtonBase::HandleStateChange();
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
            // A player who is watching sees the dome open before the loop; otherwise the loop
            // starts directly.
            if (IsRunning()) {
                tradingBoxGraphic->Play("Open");
                box.Queue(0, tradingBoxGraphic->Data()->FindAnimation("OutOfStock"), true);
            } else {
                tradingBoxGraphic->Play("OutOfStock", true);
            }
            // An arrival that is still running would scale the capsule up again, so it is stopped
            // first.
            Graphic().GetRect().KillTweens();
            Graphic().GetRect().SetScale(0);
    }
    hasNewOffer = false;
}

}  // namespace HubArea
