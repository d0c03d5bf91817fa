/*
 * Rocks the currency picture between -10 and 10 around the z axis, 2.25 seconds each way, while
 * the popup is open.
 */
#include "game/Shared/Interface/Popups/CurrencyAdPopup.h"

namespace Shared {

void CurrencyAdPopup::Open() {
    constexpr float ROCKING_TIME = 2.25f;
    constexpr engine::Vec3 ROCKING_ROTATION{0, 0, 10};
    AdPopupBase::Open();
    engine::RectTransform& icon = currencyImage->GetRect();
    icon.KillTweens();
    icon.SetLocalEuler(-ROCKING_ROTATION);
    icon.TweenLocalEuler(ROCKING_ROTATION, ROCKING_TIME)
        .SetEase(engine::Ease::InOutSine)
        .SetLoops(-1, engine::Loop::Yoyo);
}

void CurrencyAdPopup::Close() {
    // The loop has no end of its own, so it is stopped here and the picture set upright.
    currencyImage->GetRect().KillTweens();
    currencyImage->GetRect().SetLocalEuler({0, 0, 0});
    AdPopupBase::Close();
}

}  // namespace Shared
