/*
 * Moves one timer up while pressed and down when released, so a press let go after 0.1 seconds
 * takes 0.1 seconds to undo.
 */
#include "game/Intro/ClickScaleAnimation.h"

#include "engine/base/Time.h"

namespace Intro {

void ClickScaleAnimation::Update() {
    const float step = isClicked ? engine::Time::Delta() : -engine::Time::Delta();
    const float moved = std::clamp(clickTimer + step, 0.0f, clickTime);
    // At rest the scale isn't written.
    if (moved != clickTimer) {
        clickTimer = moved;
        const float share = engine::Evaluate(engine::Ease::InOutQuart, clickTimer / clickTime);
        target->SetScale(engine::Lerp(engine::Vec3(1), clickedScale, share));
    }
}

}  // namespace Intro
