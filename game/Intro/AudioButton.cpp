/*
 * Turns a press on a title switch into a Tapped event and shows the state and place that
 * AudioButtonGroup hands it. The setting lives in the controller from ControllerOf; the group
 * flips it there and then calls SetState, so the picture follows the setting and not the press.
 */
#include "game/Intro/AudioButton.h"

namespace Intro {

using Varnholt::IndicatorType;

Varnholt::IndicatorController& ControllerOf(AudioType type) {
    switch (type) {
        case AudioType::Sound:
            return Varnholt::IndicatorManager::GetController(IndicatorType::Sounds);
        case AudioType::Music:
            return Varnholt::IndicatorManager::GetController(IndicatorType::Music);
        default:
            return Varnholt::IndicatorManager::GetController(IndicatorType::Vibration);
    }
}

void AudioButton::OnCreated() {
    // Only this switch comes and goes: it is active while its setting is enabled, at the start and
    // after each change.
    if (type == AudioType::Vibrations) {
        Varnholt::IndicatorController& vibration = ControllerOf(type);
        vibration.EnabledChanged.Subscribe(this, [this](bool isEnabled) { Owner().SetActive(isEnabled); });
        Owner().SetActive(vibration.IsEnabled());
    }
}

void AudioButton::OnPointerDown(engine::PointerEvent&) {
    clickScaleAnimation->SetClicked(true);
}

void AudioButton::OnPointerUp(engine::PointerEvent&) {
    clickScaleAnimation->SetClicked(false);
    Tapped.Raise(type);
}

void AudioButton::SetState(bool isOn) {
    image->sprite = isOn ? enabledSprite : disabledSprite;
}

void AudioButton::UpdateShowHidePos(float progress) {
    constexpr float WIDTHS_AWAY = 3;
    engine::Vec3 position = holder->LocalPosition();
    // At progress 0.5 a root 100 wide puts the holder at -150. Progress may pass 1 while OutBack
    // overshoots, and the holder then swings a little to the right of its place.
    position.x = -WIDTHS_AWAY * root->Size().x * (1 - progress);
    holder->SetLocalPosition(position);
}

}  // namespace Intro
