#pragma once

#include <array>

#include "game/HubArea/Chars/Slot.h"
#include "game/Sound/Sounds.h"

namespace HubArea::Toys {

/// How loud a loop is: without a charge, and with a full one.
struct LoopVolume {
    float empty = 0.6f;
    float full = 1;
};

/// Plays the sounds of one toy from where it stands, and lets them follow its charge. Each slot may have a
/// loop. ToyStatesManagerBase mutes the loops while the toy is interrupted and ends them when the last pet
/// has left, so a toy only begins them.
class ToySoundHandler {
public:
    explicit ToySoundHandler(engine::Vec3 position) : position(position) {}

    /// How far the toy is charged, from 0 to 1. ToyBase tells it in every frame.
    void Update(float newIntensity);

    /// The more charge, the higher it sounds.
    template <class Id>
    void PlaySound(Id sound, const Sound::Pack<Id>& pack, float volume) const {
        if (const Sound::Clip clip = Sound::PickClip(sound, pack)) {
            Play(clip, volume);
        }
    }

    // ---- Loops. A new one takes the place of the one that its slot has.

    /// Louder and higher with more charge.
    template <class Id>
    void PlayLoop(Id sound, const Sound::Pack<Id>& pack, Entry slot = Entry::Main, LoopVolume volume = {}) {
        BeginLoop(slot, Sound::PlayCustomizableSound(sound, pack), volume, false);
    }
    /// Joins in with the area's music, which steps back for it.
    template <class Id>
    void PlayMusic(Id sound, const Sound::Pack<Id>& pack, Entry slot = Entry::Main, LoopVolume volume = {}) {
        BeginLoop(slot, Sound::PlayCustomizableSound(sound, pack), volume, true);
    }
    void StopLoop(Entry slot);
    void StopLoops();
    /// They go on silently.
    void MuteLoops(bool isOn);

    /// How loud the area's music may be beside this toy, from 0 to 1.
    float MusicLevel() const;

private:
    struct Loop {
        Sound::CustomizableSound sound;
        LoopVolume volume;
        bool isMusic = false;
    };

    void Play(const Sound::Clip& clip, float volume) const;
    void BeginLoop(Entry slot, Sound::CustomizableSound sound, LoopVolume volume, bool isMusic);
    void Shape(Loop& loop) const;
    float Pitch() const;

    engine::Vec3 position;
    float intensity = 0;
    bool isMuted = false;
    std::array<Loop, 2> loops;  // by Entry
};

}  // namespace HubArea::Toys
