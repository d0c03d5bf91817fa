/*
 * Drives a gauge for a toy's charge. Toggle pops it up or shrinks it away, and UpdateVisuals runs
 * a tween from the old progress to the new one, whose steps go through Draw to the arrow, the fill
 * and the particles. ShowFull changes the look when the progress reaches or leaves 1. Init has to
 * come first, as Draw derives the arrow's path from arrowStart.
 */
#include "game/HubArea/Toys/EnergyMeter.h"

#include "game/Utils/MathHelper.h"

namespace HubArea::Toys {

using engine::Ease;
using engine::Loop;

void EnergyMeter::Init() {
    arrowStart = arrow->GetRect().AnchoredPosition();
    energyParticles->color.a = 0;
    ShowZaps(false);
}

void EnergyMeter::Toggle(bool isOn) {
    constexpr float SHOW_DELAY = 0.5f;
    constexpr float APPEAR_DURATION = 0.45f;
    constexpr float HIDE_DURATION = 0.25f;
    if (isOn == isShown) {
        return;
    }
    isShown = isOn;
    // Drops the callback too, so hiding within the delay keeps a late start from switching the
    // meter on.
    scaleTween.Kill();
    if (isOn) {
        GetTransform().SetScale(0);
        scaleTween = GetTransform()
                         .TweenScale(1, APPEAR_DURATION)
                         .SetDelay(SHOW_DELAY)
                         .SetEase(Ease::OutBack)
                         .OnStart(this, [this] { Owner().SetActive(true); });
    } else {
        scaleTween =
            GetTransform().TweenScale(0.0f, HIDE_DURATION).SetEase(Ease::InBack).OnComplete(this, [this] {
                Owner().SetActive(false);
            });
    }
}

void EnergyMeter::UpdateVisuals(float newProgress, bool isTapped) {
    constexpr float PROGRESS_DURATION = 0.3f;
    constexpr float PULSE_SCALE = 1.2f;
    constexpr float PULSE_SCALE_BY_PROGRESS = 0.12f;
    constexpr float PULSE_DURATION = 0.1f;
    constexpr float HIGHLIGHT_ALPHA = 0.5f;
    // Appearing, hiding and pulsing share scaleTween. A pulse waits for none of them but is left
    // out, so quick taps do not pile up. At a progress of 0.5 it grows to 1.2 + 0.12 x 0.5 = 1.26.
    if (isTapped && isShown && !scaleTween.IsRunning()) {
        scaleTween = GetTransform()
                         .TweenScale(PULSE_SCALE + PULSE_SCALE_BY_PROGRESS * newProgress, PULSE_DURATION)
                         .SetEase(Ease::InOutSine)
                         .SetLoops(2, Loop::Yoyo);
    }
    if (isTapped) {
        highlight->KillTweens();
        // The killed tween may have stopped halfway, and the new one returns to the alpha it
        // starts from.
        highlight->color.a = 0;
        highlight->TweenAlpha(HIGHLIGHT_ALPHA, PULSE_DURATION).SetLoops(2, Loop::Yoyo);
    }
    progressTween.Kill();
    progressTween =
        engine::Tween::Value(this, progress, newProgress, PROGRESS_DURATION, {this, &EnergyMeter::Draw})
            .SetEase(Ease::OutBack);
    // Set only now because the tween above starts from the old value.
    progress = newProgress;
}

void EnergyMeter::Draw(float value) {
    constexpr float HEIGHT_OFFSET = 0.2f;  // how far it rises with its value
    constexpr float ARC_HEIGHT = 70;
    const engine::Vec3 start(arrowStart, 0);
    // The path mirrors its start: from x = -100 the arrow travels to x = 100.
    const engine::Vec3 end(-arrowStart.x, arrowStart.y, 0);
    arrow->GetRect().SetAnchoredPosition(Utils::Parabola(start, end, ARC_HEIGHT, value));
    // OutBack overshoots its goal, so the value can pass 1 for a moment. Fill and alpha are
    // clamped, while arrow and height swing with it.
    fill->fillAmount = engine::Clamp01(value);
    energyParticles->color.a = engine::Clamp01(value);
    GetTransform().SetLocalPosition({0, HEIGHT_OFFSET * value, 0});
    // Asks the goal, not the drawn value, so the overshoot cannot switch the full look on and off.
    ShowFull(progress >= 1);
}

void EnergyMeter::ShowFull(bool isOn) {
    constexpr float FADE_DURATION = 0.3f;
    constexpr float ENERGY_SCALE = 1.2f;
    constexpr float ENERGY_SCALE_DURATION = 1.3f;
    // Draw calls this at each step, but the change must run once, or the burst would play again
    // and again.
    if (isOn == isFull) {
        return;
    }
    isFull = isOn;
    arrow->Owner().SetActive(!isOn);
    fullFill->KillTweens();
    fullFill->TweenAlpha(isOn ? 1.0f : 0.0f, FADE_DURATION);
    engine::Transform& icon = energy->GetTransform();
    icon.KillTweens();
    icon.SetScale(1);
    if (isOn) {
        icon.TweenScale(ENERGY_SCALE, ENERGY_SCALE_DURATION).SetEase(Ease::Linear).SetLoops(-1, Loop::Yoyo);
    }
    ShowZaps(isOn);
    if (isOn) {
        burst->Play();
    }
}

void EnergyMeter::ShowZaps(bool isOn) {
    constexpr float APPEAR_DURATION = 0.7f;
    constexpr float DELAY = 0.14f;
    float delay = 0;
    for (const auto& zap : zaps) {
        engine::Transform& place = zap->GetTransform();
        place.KillTweens();
        // Keeps a zap invisible until its turn comes: the first starts at once, the second after
        // 0.14 seconds, the third after 0.28.
        place.SetScale(0);
        zap->Owner().SetActive(isOn);
        if (isOn) {
            place.TweenScale(1, APPEAR_DURATION).SetDelay(delay).SetEase(Ease::OutBack).OnStart(&*zap, [zap] {
                zap->Play("Fade");
            });
        }
        delay += DELAY;
    }
}

}  // namespace HubArea::Toys
