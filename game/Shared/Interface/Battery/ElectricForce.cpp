/*
 * Plays one burst of power: a linear tween runs ShowFlash twice over the glow and the outline, and
 * its end switches the object off again. The battery's punch and the sparks are started alongside
 * it.
 */
#include "game/Shared/Interface/Battery/ElectricForce.h"

#include "engine/tweens/Swings.h"

namespace Shared {

using engine::Ease;

void ElectricForce::Play() {
    constexpr float FLASH_TIME = 0.5f;
    constexpr int FLASHES = 2;
    constexpr float PUNCH_TIME = 1.5f;
    constexpr engine::Swing PUNCH_SWING{3, 1};
    Owner().SetActive(true);
    KillTweens();
    engine::Tween::Value(this, 0, 1, FLASH_TIME, {this, &ElectricForce::ShowFlash})
        .SetEase(Ease::Linear)
        .SetLoops(FLASHES)
        .OnComplete(this, [this] { Owner().SetActive(false); });
    // A punch cut short leaves the battery at some odd size, so it goes back to 1 before the next
    // begins.
    battery->KillTweens();
    battery->SetScale(1);
    engine::PunchScale(*battery, engine::Vec3(punch, 0), PUNCH_TIME, PUNCH_SWING);
    for (const auto& spark : sparks) {
        spark->Play("Fade");
    }
}

void ElectricForce::ShowFlash(float share) {
    constexpr float GLOW_GROWTH = 0.095f;
    glow->color.a = outline->color.a = 1 - share;
    // Halfway, at a share of 0.5, the alpha is 0.5 and the scale 1 + 0.095 * 0.5 = 1.0475.
    glow->GetRect().SetScale(1 + GLOW_GROWTH * engine::Evaluate(Ease::InOutSine, share));
}

}  // namespace Shared
