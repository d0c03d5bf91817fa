#include "game/HubArea/Toys/DebutSounds.h"

#include "game/Sound/SoundManager.h"

namespace HubArea::Toys {

void DebutSounds::Begin(const Debut& debut) {
    constexpr auto GROUP = Sound::MixerGroup::SFX;
    constexpr int MUSIC_TRACK = 0;
    End();
    auto& manager = Sound::SoundManager::Instance();
    for (const DebutSound& each : debut.sounds) {
        waiting.push_back(engine::Tween::Call(this, each.second,
                                              [&manager, &each] { manager.PlaySound(each.clip, GROUP); }));
    }
    if (debut.music) {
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
