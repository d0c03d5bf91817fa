/*
 * Grows or shrinks the icon of one bar while a light sweeps across it and its colour flashes.
 * Coming and going share the same steps, and each start ends the tweens before it, so a bar can be
 * called back halfway through leaving.
 */
#include "game/Shared/Interface/Battery/BatteryBar.h"

namespace Shared {

using engine::Ease;

namespace {

constexpr float ANIMATION_TIME = 0.45f;

}  // namespace

void BatteryBar::Appear(float delay) {
    Owner().SetActive(true);
    icon->GetRect().SetScale(0);
    // The delay holds back only the growth; sweep and flash begin at once.
    Scale(1, Ease::OutBack).SetDelay(delay);
}

void BatteryBar::Disappear() {
    Scale(0, Ease::InBack).OnComplete(this, [this] { Owner().SetActive(false); });
}

engine::Tween BatteryBar::Scale(float to, Ease ease) {
    // Without this, a shrinking still under way would switch off a bar that has just reappeared.
    icon->GetRect().KillTweens();
    PlayHighlightAnimation();
    return icon->GetRect().TweenScale(to, ANIMATION_TIME).SetEase(ease);
}

void BatteryBar::PlayHighlightAnimation() {
    engine::RectTransform& light = highlight->GetRect();
    light.KillTweens();
    highlight->Owner().SetActive(true);
    light.SetAnchoredPosition(highlightStart);
    light.TweenAnchored(highlightTarget, ANIMATION_TIME).OnComplete(this, [this] {
        highlight->Owner().SetActive(false);
    });
    icon->KillTweens();
    // A flash that was cut short may have left a tint behind.
    icon->color = engine::WHITE;
    icon->TweenColor(flashColor, ANIMATION_TIME / 2).SetLoops(2, engine::Loop::Yoyo);
}

}  // namespace Shared
