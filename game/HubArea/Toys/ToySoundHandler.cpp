#include "game/HubArea/Toys/ToySoundHandler.h"

namespace HubArea::Toys {

void ToySoundHandler::Play(const Sound::Clip& clip, float volume) const {
    constexpr float PITCH_BY_INTENSITY = 0.35f;
    constexpr auto GROUP = Sound::MixerGroup::SFX;
    if (intensity > 0) {
        Sound::SoundManager::Instance()
            .PlayCustomizableSound(clip, GROUP)
            .SetPosition(position)
            .SetVolume(volume)
            .SetPitch(1 + PITCH_BY_INTENSITY * intensity);
    } else {
        Sound::SoundManager::Instance().PlaySound(clip, position, volume, GROUP);
    }
}

}  // namespace HubArea::Toys
