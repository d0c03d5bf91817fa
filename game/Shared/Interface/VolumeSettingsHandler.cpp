/*
 * Listens to the indicators for sounds, music and vibration while it is enabled. Each change is
 * answered with a click, and those of sounds and music are passed on to the sound manager.
 */
#include "game/Shared/Interface/VolumeSettingsHandler.h"

#include "framework/Base/Indicators.h"
#include "game/Sound/Sounds.h"

namespace Shared {

using Varnholt::IndicatorType;
using Varnholt::IndicatorManager::GetController;

void VolumeSettingsHandler::OnEnabled() {
    GetController(IndicatorType::Sounds).ValueChanged.Subscribe(this, &VolumeSettingsHandler::ToggleSounds);
    GetController(IndicatorType::Music).ValueChanged.Subscribe(this, &VolumeSettingsHandler::ToggleMusic);
    // Only the click happens here. The function is subscribed under this object, so that
    // OnDisabled can take it back.
    GetController(IndicatorType::Vibration).ValueChanged.Subscribe(this, [this](bool) {
        Sound::PlaySound(Sound::UISounds::Click, soundsPack);
    });
}

void VolumeSettingsHandler::OnDisabled() {
    GetController(IndicatorType::Sounds).ValueChanged.Unsubscribe(this);
    GetController(IndicatorType::Music).ValueChanged.Unsubscribe(this);
    GetController(IndicatorType::Vibration).ValueChanged.Unsubscribe(this);
}

void VolumeSettingsHandler::ToggleSounds(bool isOn) {
    // The click is started first, while the effects still have their former volume.
    Sound::PlaySound(Sound::UISounds::Click, soundsPack);
    Sound::SoundManager::Instance().ToggleSfxVolume(isOn);
}

void VolumeSettingsHandler::ToggleMusic(bool isOn) {
    Sound::PlaySound(Sound::UISounds::Click, soundsPack);
    Sound::SoundManager::Instance().ToggleMusicVolume(isOn);
}

}  // namespace Shared
