#include "game/Shared/Interface/Popups/CurrencyAdPopup.h"

namespace Shared {

void CurrencyAdPopup::Open() {
    constexpr float ROCKING_TIME = 2.25f;
    constexpr engine::Vec3 ROCKING_ROTATION{0, 0, 10};
    AdPopupBase::Open();
    engine::RectTransform& icon = currencyImage->GetRect();
    icon.KillTweens();
    icon.SetScale(1);
    icon.SetLocalEuler(-ROCKING_ROTATION);
    icon.TweenLocalEuler(ROCKING_ROTATION, ROCKING_TIME)
        .SetEase(engine::Ease::InOutSine)
        .SetLoops(-1, engine::Loop::Yoyo);
}

void CurrencyAdPopup::Close() {
    engine::RectTransform& icon = currencyImage->GetRect();
    icon.KillTweens();
    icon.SetLocalEuler({0, 0, 0});
    if (Host() && HasGivenReward()) {
        DropIcon();
    }
    AdPopupBase::Close();
}

void CurrencyAdPopup::DropIcon() {
    constexpr engine::Vec2 FALL{0, -230};
    constexpr float TIME_TO_FALL = 0.3f;
    engine::RectTransform& icon = currencyImage->GetRect();
    const engine::Vec2 place = icon.AnchoredPosition();
    icon.TweenAnchored(place + FALL, TIME_TO_FALL).SetEase(engine::Ease::InQuad).OnEnd(this, [&icon, place] {
        icon.SetScale(0);
        icon.SetAnchoredPosition(place);
    });
}

}  // namespace Shared
