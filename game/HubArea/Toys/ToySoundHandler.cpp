/*
 * Plays a toy's single sounds and its loops, both shaped by one shared intensity. Update stores
 * the intensity and reshapes the loops, while a single sound takes its pitch once, as it starts.
 */
#include "game/HubArea/Toys/ToySoundHandler.h"

namespace HubArea::Toys {

void ToySoundHandler::Update(float newIntensity) {
    intensity = newIntensity;
    for (Loop& each : loops) {
        Shape(each);
    }
}

void ToySoundHandler::Play(const Sound::Clip& clip, float volume) const {
    constexpr auto GROUP = Sound::MixerGroup::SFX;
    // At zero Pitch() would give 1, so the plain call does.
    if (intensity > 0) {
        Sound::SoundManager::Instance()
            .PlayCustomizableSound(clip, GROUP)
            .SetPosition(position)
            .SetVolume(volume)
            .SetPitch(Pitch());
    } else {
        Sound::SoundManager::Instance().PlaySound(clip, position, volume, GROUP);
    }
}

float ToySoundHandler::Pitch() const {
    constexpr float PITCH_BY_INTENSITY = 0.35f;
    // Half a charge gives 1.175, a full one 1.35.
    return 1 + PITCH_BY_INTENSITY * intensity;
}

// ---- Loops

void ToySoundHandler::BeginLoop(Entry slot, Sound::CustomizableSound sound, LoopVolume volume, bool isMusic) {
    constexpr int MUSIC_TRACK = 0;
    StopLoop(slot);
    Loop& loop = loops[static_cast<size_t>(slot)];
    loop = {std::move(sound), volume, isMusic};
    loop.sound.SetPosition(position).SetLooping(true);
    // Music starts at the sample that the area's track has reached. Shape keeps its pitch at 1, or
    // the two would drift apart.
    if (isMusic && loop.sound.IsPlaying()) {
        loop.sound.SetTimeSamples(Sound::SoundManager::Instance().GetMusicTimeSamples(MUSIC_TRACK));
    }
    Shape(loop);
}

void ToySoundHandler::Shape(Loop& loop) const {
    // With the default volumes, half a charge gives 0.8.
    loop.sound.SetVolume(isMuted ? 0 : engine::Lerp(loop.volume.empty, loop.volume.full, intensity));
    loop.sound.SetPitch(loop.isMusic ? 1 : Pitch());
}

void ToySoundHandler::StopLoop(Entry slot) {
    loops[static_cast<size_t>(slot)].sound.Clear();
}

void ToySoundHandler::StopLoops() {
    for (Loop& each : loops) {
        each.sound.Clear();
    }
}

void ToySoundHandler::MuteLoops(bool isOn) {
    // The intensity stays the same; this call just applies the new mute state.
    isMuted = isOn;
    Update(intensity);
}

float ToySoundHandler::MusicLevel() const {
    constexpr float REDUCTION = 0.35f;
    const bool isHeard = !isMuted && std::ranges::any_of(loops, [](const Loop& each) {
        return each.isMusic && each.sound.IsPlaying();
    });
    // A full charge leaves the area's music 0.65.
    return isHeard ? 1 - REDUCTION * intensity : 1;
}

}  // namespace HubArea::Toys
