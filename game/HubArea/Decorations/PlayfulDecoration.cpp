#include "game/HubArea/Decorations/PlayfulDecoration.h"

namespace HubArea::Decorations {

void PlayfulDecoration::OnTouchStart() {
    if (!IsCoolingDown()) {
        PlayScaleUpAnimation();
    }
}

void PlayfulDecoration::OnTouchEnd() {
    PlayScaleDownAnimation();
    Begin();
}

void PlayfulDecoration::Begin() {
    if (!IsCoolingDown()) {
        cooldown = engine::Tween::Call(this, CooldownTime(), [] {});
        PlayTapEffect();
        Play();
    }
}

void PlayfulDecoration::Play() {
    Animator().PlayClickAnimation();
    Pets().DanceBeside(GetTransform().Position());
}

}  // namespace HubArea::Decorations
