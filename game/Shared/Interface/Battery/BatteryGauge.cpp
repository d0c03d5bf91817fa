/*
 * Moves the fill to a new progress, or flashes it away when a unit is complete. The wanted
 * progress is stored at once, even during a flash, and the flash picks up the latest value when it
 * ends.
 */
#include "game/Shared/Interface/Battery/BatteryGauge.h"

#include "game/Utils/MathHelper.h"

namespace Shared {

namespace {

constexpr float ANIMATION_TIME = 0.45f;

}  // namespace

void BatteryGauge::SetProgress(float newProgress) {
    progress = newProgress;
    if (flash.IsRunning()) {
        return;
    }
    // Starts from what is seen now, so a move that is replaced halfway goes on without a jump.
    const auto show = [this, from = fill->fillAmount](float share) { ShowMove(from, share); };
    fill->KillTweens();
    engine::Tween::Value(&*fill, 0, 1, ANIMATION_TIME, {this, show}).SetEase(engine::Ease::OutBack);
}

void BatteryGauge::Empty() {
    progress = 0;
    fill->KillTweens();
    fill->fillAmount = 0;
}

// The share runs a little beyond 1 before it settles, and so do the fill and the frame.
void BatteryGauge::ShowMove(float from, float share) {
    constexpr float FIRST_ALPHA = 0.7f;
    constexpr float GROWTH = 0.125f;
    // Halfway from 0.2 to 0.6 the alpha is 0.85, the fill 0.4 and the frame about 1.019 in size.
    // If nothing changes, alpha stays 1 and the frame keeps still.
    const float alpha = Utils::EqualsFloat(from, progress) ? 1 : engine::Lerp(FIRST_ALPHA, 1.0f, share);
    fill->fillAmount = engine::Clamp01(engine::Lerp(from, progress, share));
    fill->color.a = engine::Clamp01(alpha);
    // At a share of 1.1 alpha would be 1.03; the absolute value makes the frame swell again
    // instead of shrinking below its size.
    fill->Owner().Parent()->GetTransform().SetScale(1 + GROWTH * std::abs(1 - alpha));
}

void BatteryGauge::Complete(float newProgress) {
    progress = newProgress;
    if (flash.IsRunning()) {
        return;
    }
    fill->KillTweens();
    fill->fillAmount = 1;
    fill->color.a = 1;
    flash = fill->TweenAlpha(0, ANIMATION_TIME).OnEnd(this, [this] {
        // The next move reads its start from here, so the new unit fills up from nothing.
        fill->fillAmount = 0;
        SetProgress(progress);
    });
}

}  // namespace Shared
