#pragma once

#include <unordered_map>

#include "engine/content/Template.h"
#include "game/Sound/Clip.h"
#include "game/Sound/CustomizableSound.h"

namespace Sound {

/// Plays every sound of the game: short ones from a pool of sources, music on numbered tracks, one ambience.
/// It lives from the title scene to the end of the program. Most callers know sounds by their ids and use
/// Sounds.h.
class SoundManager : public engine::Component {
public:
    /// Throws before the title scene.
    static SoundManager& Instance() { return *instance; }
    static bool HasInstance() { return static_cast<bool>(instance); }

    /// The player's switches, as they were saved.
    void InitSoundLevels(bool isSfxOn, bool isMusicOn);
    void ToggleSfxVolume(bool isOn);
    void ToggleMusicVolume(bool isOn);

    /// From 0 to 1, for all effects or all music at once. Does nothing while the player has them switched
    /// off.
    void SetSFXMixerVolume(float volume);
    void SetMusicMixerVolume(float volume);

    /// Before a scene goes, and when the next one is there. All short sounds end with the first.
    void FadeOutSfx();
    void FadeInSfx();

    /// From a place in the world, or from everywhere alike. No two sound quite the same.
    void PlaySound(const Clip& clip, engine::Vec3 position, float volume, MixerGroup group);
    void PlaySound(const Clip& clip, MixerGroup group);
    void PlayRandomSound(const std::vector<Clip>& clips, engine::Vec3 position, float volume,
                         MixerGroup group);
    /// Not again before so many seconds have passed, however often it is asked for.
    void PlayLimitedSound(const Clip& clip, float cooldown, MixerGroup group);
    CustomizableSound PlayCustomizableSound(const Clip& clip, MixerGroup group);
    CustomizableSound PlayRandomCustomizableSound(const std::vector<Clip>& clips, MixerGroup group);
    /// Ends every short sound of this clip; without one, all of them.
    void StopAllSounds(const Clip& clip = nullptr);

    /// The clip begins from its start, when the one before it has faded out.
    void PlayMusic(const Clip& clip, int track);
    /// The same, in step with another track.
    void PlayMusicAndSyncToTrack(const Clip& clip, int track, int trackForSync);
    void StopMusic(int track);
    void StopMusicOnAllTracks();
    void SetMusicVolume(float volume, int track);
    int GetMusicTimeSamples(int track) const;
    void PlayAmbient(const Clip& clip);
    void StopAmbient();

    FIELDS(SoundManager, engine::Component, sourceTemplate, musicSources, ambientSource)

private:
    struct UsedSource {
        engine::AudioSource* source;
        CustomizableSound handle;  // of a sound that somebody shapes
    };

    void OnCreated() override;
    void Update() override;

    engine::AudioSource& TakeSource();
    engine::AudioSource* Play(const Clip& clip, float volume, float pitch, MixerGroup group);
    void Recycle(UsedSource& used);

    void SetEffectLevels(float decibels);
    void FadeEffects(float from, float to, engine::Callback<void()> whenComplete);

    /// None, with a line in the log, when there is no such track.
    engine::AudioSource* FindTrack(int track) const;
    void PlayBackgroundTrack(const Clip& clip, engine::AudioSource& source);
    void StopBackgroundTrack(engine::AudioSource& source);

    static inline engine::Ref<SoundManager> instance;

    engine::AssetRef<engine::Template> sourceTemplate;           // of the pooled sources
    std::vector<engine::Ref<engine::AudioSource>> musicSources;  // one for each track
    engine::Ref<engine::AudioSource> ambientSource;

    bool isSfxOn = false;
    bool isMusicOn = false;
    engine::Tween effectsFade;
    float sfxLevel = 0;                   // what the scene leaves of its effects, in decibels
    std::vector<UsedSource> usedSources;  // in the order in which they began
    std::vector<engine::AudioSource*> freeSources;
    std::unordered_map<std::string, double> cooldowns;  // by the name of the clip: when it may play again
};

/// Fades out all music and the ambience.
void StopBackgroundTracks();

}  // namespace Sound
