/*
 * Punches the scale of a picture so that it swells sideways while it flattens.
 */
#include "game/HubArea/UI/Unlocked/UnlockedObjectHandlerBase.h"

#include "engine/tweens/Swings.h"

namespace HubArea {

void UnlockedObjectHandlerBase::Wobble(engine::RectTransform& rect) {
    constexpr engine::Vec3 PUNCH{0.16f, -0.16f, 0};
    constexpr float TIME = 3.95f;
    constexpr engine::Swing SWING{8, 0.5f};
    // A punch cut short leaves its scale behind, so begin from 1.
    rect.KillTweens();
    rect.SetScale(1);
    engine::PunchScale(rect, PUNCH, TIME, SWING).SetEase(engine::Ease::InOutSine);
}

}  // namespace HubArea
