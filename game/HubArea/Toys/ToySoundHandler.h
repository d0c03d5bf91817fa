#pragma once

#include "game/Sound/Sounds.h"

namespace HubArea::Toys {

/// Plays the sounds of one toy from where it stands. The more the toy is charged, the higher they are.
class ToySoundHandler {
public:
    explicit ToySoundHandler(engine::Vec3 position) : position(position) {}

    /// From 0 to 1. The toy tells it in every frame.
    void Update(float newIntensity) { intensity = newIntensity; }

    template <class Id>
    void PlaySound(Id sound, const Sound::Pack<Id>& pack, float volume) const {
        if (const Sound::Clip clip = Sound::PickClip(sound, pack)) {
            Play(clip, volume);
        }
    }

private:
    void Play(const Sound::Clip& clip, float volume) const;

    engine::Vec3 position;
    float intensity = 0;
};

}  // namespace HubArea::Toys
