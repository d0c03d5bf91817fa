/*
 * Plays the sounds of a toy's debut: clips, each after its own delay, and looping music that
 * starts at the playing position of music track 0.
 */
#include "game/HubArea/Toys/DebutSounds.h"

#include "game/Sound/PlayClip.h"

namespace HubArea::Toys {

void DebutSounds::Begin(const Debut& debut) {
    constexpr auto GROUP = Sound::MixerGroup::SFX;
    constexpr int MUSIC_TRACK = 0;
    // A second Begin would otherwise add its clips to those still waiting.
    End();
    for (const DebutSound& each : debut.sounds) {
        waiting.push_back(
            engine::Tween::Call(this, each.second, [&each] { Sound::PlayClip(each.clip, GROUP); }));
    }
    if (debut.music) {
        auto& manager = Sound::SoundManager::Instance();
        music = manager.PlayCustomizableSound(debut.music, GROUP);
        music.SetLooping(true).SetTimeSamples(manager.GetMusicTimeSamples(MUSIC_TRACK));
    }
}

void DebutSounds::End() {
    for (engine::Tween& each : waiting) {
        each.Kill();
    }
    waiting.clear();
    music.Clear();
}

}  // namespace HubArea::Toys
