/*
 * Answers a tap with an effect and a click animation, then gives no further ones until an empty
 * tween of CooldownTime() seconds has ended.
 */
#include "game/HubArea/Decorations/PlayfulDecoration.h"

namespace HubArea::Decorations {

void PlayfulDecoration::OnTouchStart() {
    if (!IsCoolingDown()) {
        PlayScaleUpAnimation();
    }
}

void PlayfulDecoration::OnTouchEnd() {
    PlayScaleDownAnimation();
    if (!IsCoolingDown()) {
        cooldown = engine::Tween::Call(this, CooldownTime(), [] {});
        PlayTapEffect();
        Animator().PlayClickAnimation();
    }
}

}  // namespace HubArea::Decorations
