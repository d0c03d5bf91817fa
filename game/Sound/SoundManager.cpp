/*
 * Plays short sounds on pooled sources: Play takes one and lists it in usedSources, and Recycle
 * puts it back into freeSources once Update finds it silent or StopAllSounds ends it. Music and
 * ambience have fixed sources, where a playing clip fades out before the next one starts. Loudness
 * for whole groups is set on the mixer, where the player's switches, the fades between scenes and
 * the scene's own effect level come together.
 */
#include "game/Sound/SoundManager.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/objects/Transform.h"
#include "game/Utils/AudioPlayerExtensions.h"
#include "game/Utils/CollectionExtensions.h"

namespace Sound {

namespace {

constexpr float MUSIC_FADE_DURATION = 0.5f;
constexpr float SFX_FADE_TIME = 1;
constexpr float RANDOM_PITCH_MIN = 0.95f;
constexpr float RANDOM_PITCH_MAX = 1.05f;
constexpr float SOUND_LEVEL_MUTED = engine::Sound::SILENT;
constexpr float SOUND_LEVEL_BASE = 0;
// Keeps the logarithm away from zero; 20 * log10(0.0001) is -80 decibels, the lowest level a
// volume can lead to.
constexpr float LOWEST_VOLUME = 0.0001f;

// Shifts a plain sound by up to 5 percent either way, so that repeats differ. Sounds with a handle
// start at exactly 1.
float RandomPitch() {
    return engine::Random::Between(RANDOM_PITCH_MIN, RANDOM_PITCH_MAX);
}

float LevelOf(bool isOn) {
    return isOn ? SOUND_LEVEL_BASE : SOUND_LEVEL_MUTED;
}

// Turns a linear volume into decibels: 1 gives 0, 0.5 about -6 and 0.1 gives -20. Anything above 1
// is clamped, so the result never exceeds 0.
float GetLogarithmicVolume(float volume) {
    return 20 * std::log10(std::clamp(volume, LOWEST_VOLUME, 1.0f));
}

}  // namespace

// The first manager stays the instance; a later one does not replace it while it is there.
void SoundManager::OnCreated() {
    if (!instance) {
        instance = this;
    }
}

void SoundManager::Update() {
    for (size_t i = 0; i < usedSources.size(); ++i) {
        if (!usedSources[i].source->IsPlaying()) {
            Recycle(usedSources[i]);
        }
    }
    // Recycle only empties the source pointer of an entry. Erasing waits until the loop is over,
    // so that no entry moves while the loop is still walking the list.
    std::erase_if(usedSources, [](const UsedSource& each) { return !each.source; });
}

void SoundManager::InitSoundLevels(bool sfx, bool music) {
    ToggleSfxVolume(sfx);
    ToggleMusicVolume(music);
}

void SoundManager::ToggleSfxVolume(bool isOn) {
    isSfxOn = isOn;
    // A fade still running would overwrite the level set next.
    effectsFade.Kill();
    SetEffectLevels(LevelOf(isOn));
}

void SoundManager::ToggleMusicVolume(bool isOn) {
    isMusicOn = isOn;
    engine::Sound::SetLevel(MixerGroup::Music, LevelOf(isOn));
}

// The level is stored even while effects are off or fading, and SetEffectLevels adds it the next
// time it runs.
void SoundManager::SetSFXMixerVolume(float volume) {
    sfxLevel = GetLogarithmicVolume(volume);
    if (isSfxOn && !effectsFade.IsRunning()) {
        engine::Sound::SetLevel(MixerGroup::SFX, sfxLevel);
    }
}

void SoundManager::SetMusicMixerVolume(float volume) {
    if (isMusicOn) {
        engine::Sound::SetLevel(MixerGroup::Music, GetLogarithmicVolume(volume));
    }
}

void SoundManager::FadeOutSfx() {
    // The sounds are stopped when the fade has reached the muted level, so the cut itself is not
    // heard.
    FadeEffects(SOUND_LEVEL_BASE, SOUND_LEVEL_MUTED, {this, [this] { StopAllSounds(); }});
}

void SoundManager::FadeInSfx() {
    // Cleared before the fade, because SetEffectLevels adds it to SFX at every step.
    sfxLevel = SOUND_LEVEL_BASE;
    FadeEffects(SOUND_LEVEL_MUTED, SOUND_LEVEL_BASE, {});
}

void SoundManager::FadeEffects(float from, float to, engine::Callback<void()> whenComplete) {
    if (isSfxOn) {
        effectsFade.Kill();
        effectsFade =
            engine::Tween::Value(this, from, to, SFX_FADE_TIME, {this, &SoundManager::SetEffectLevels})
                .OnComplete(this, std::move(whenComplete));
    }
}

// Only SFX carries the scene's level: with sfxLevel at -6 and a fade standing at -20, SFX gets -26
// while UI and Ambient get -20.
void SoundManager::SetEffectLevels(float decibels) {
    engine::Sound::SetLevel(MixerGroup::SFX, decibels + sfxLevel);
    engine::Sound::SetLevel(MixerGroup::UI, decibels);
    engine::Sound::SetLevel(MixerGroup::Ambient, decibels);
}

void SoundManager::PlaySound(const Clip& clip, engine::Vec3 position, float volume, MixerGroup group) {
    if (engine::AudioSource* source = Play(clip, volume, RandomPitch(), group)) {
        // Recycle undoes both settings, so the next sound on this source is not heard from here.
        source->isSpatial = true;
        source->GetTransform().SetPosition(position);
    }
}

void SoundManager::PlaySound(const Clip& clip, MixerGroup group) {
    Play(clip, 1, RandomPitch(), group);
}

void SoundManager::PlayRandomSound(const std::vector<Clip>& clips, engine::Vec3 position, float volume,
                                   MixerGroup group) {
    PlaySound(Utils::GetRandomItem(clips), position, volume, group);
}

// A refused call does not lengthen the wait. With a cooldown of 2, a clip played at 10 is refused
// at 11 and plays again at 12.
void SoundManager::PlayLimitedSound(const Clip& clip, float cooldown, MixerGroup group) {
    if (!clip) {
        return;
    }
    const double now = engine::Time::Now();
    // The key is the clip's name, so clips of the same name share one wait. A new entry already
    // holds a time in the future, which is why isNew has to be checked as well.
    const auto [entry, isNew] = cooldowns.try_emplace(clip->Name(), now + cooldown);
    if (!isNew && now < entry->second) {
        return;
    }
    entry->second = now + cooldown;
    PlaySound(clip, group);
}

CustomizableSound SoundManager::PlayCustomizableSound(const Clip& clip, MixerGroup group) {
    engine::AudioSource* source = Play(clip, 1, 1, group);
    // Play has just appended this sound, so back() is its entry. The copy kept there lets Recycle
    // cut off the caller's handle when the sound ends.
    return source ? usedSources.back().handle = CustomizableSound(*source) : CustomizableSound();
}

CustomizableSound SoundManager::PlayRandomCustomizableSound(const std::vector<Clip>& clips,
                                                            MixerGroup group) {
    return PlayCustomizableSound(Utils::GetRandomItem(clips), group);
}

void SoundManager::StopAllSounds(const Clip& clip) {
    for (UsedSource& each : usedSources) {
        // Compares the clip and not an id, so a clip that two ids share ends for both.
        if (!clip || each.source->clip == clip) {
            each.source->Stop();
            Recycle(each);
        }
    }
    std::erase_if(usedSources, [](const UsedSource& each) { return !each.source; });
}

// The pool grows on demand and has no upper limit; a new source joins freeSources when its first
// sound ends. The caller must have checked sourceTemplate.
engine::AudioSource& SoundManager::TakeSource() {
    if (freeSources.empty()) {
        return sourceTemplate->Copy<engine::AudioSource>(&Owner());
    }
    engine::AudioSource& source = *freeSources.back();
    freeSources.pop_back();
    return source;
}

// A missing clip is played as nothing and takes no source.
engine::AudioSource* SoundManager::Play(const Clip& clip, float volume, float pitch, MixerGroup group) {
    if (!clip || !sourceTemplate) {
        return nullptr;
    }
    engine::AudioSource& source = TakeSource();
    // A source from the pool was switched off by Recycle.
    source.Owner().SetActive(true);
    source.clip = clip;
    source.group = group;
    source.volume = volume;
    source.pitch = pitch;
    source.Play();
    usedSources.push_back({&source, {}});
    return &source;
}

// The order matters. The handle is cleared before the source can serve another sound, or an old
// handle would shape the new one. The clip's name is read before the clip is dropped.
void SoundManager::Recycle(UsedSource& used) {
    engine::AudioSource& source = *std::exchange(used.source, nullptr);
    used.handle.Clear();
    const auto cooldown = cooldowns.find(source.clip->Name());
    // Dropping an expired wait changes nothing for PlayLimitedSound; one that still runs has to
    // stay.
    if (cooldown != cooldowns.end() && cooldown->second <= engine::Time::Now()) {
        cooldowns.erase(cooldown);
    }
    source.clip = nullptr;
    source.isSpatial = false;
    source.isLooping = false;
    source.Owner().SetActive(false);
    source.GetTransform().SetLocalPosition({0, 0, 0});
    freeSources.push_back(&source);
}

// Tracks count from 0: with two music sources, 0 and 1 are valid, while -1 and 2 are logged and
// give null.
engine::AudioSource* SoundManager::FindTrack(int track) const {
    if (track >= 0 && track < static_cast<int>(musicSources.size())) {
        return musicSources[static_cast<size_t>(track)].Get();
    }
    engine::LogError("Music source for provided track does not exist!");
    return nullptr;
}

void SoundManager::PlayMusic(const Clip& clip, int track) {
    if (engine::AudioSource* source = FindTrack(track)) {
        PlayBackgroundTrack(clip, *source);
    }
}

void SoundManager::PlayMusicAndSyncToTrack(const Clip& clip, int track, int trackForSync) {
    engine::AudioSource* source = FindTrack(track);
    if (!source) {
        return;
    }
    PlayBackgroundTrack(clip, *source);
    if (track != trackForSync && FindTrack(trackForSync) && source->clip) {
        Utils::SetTimeSamples(*source, GetMusicTimeSamples(trackForSync));
    }
}

void SoundManager::StopMusic(int track) {
    if (engine::AudioSource* source = FindTrack(track)) {
        StopBackgroundTrack(*source);
    }
}

void SoundManager::StopMusicOnAllTracks() {
    for (const auto& source : musicSources) {
        StopBackgroundTrack(*source);
    }
}

void SoundManager::SetMusicVolume(float volume, int track) {
    if (engine::AudioSource* source = FindTrack(track)) {
        // This is the source's own volume, which the fades of PlayBackgroundTrack also write; the
        // level of the Music group is separate.
        source->volume = engine::Clamp01(volume);
    }
}

int SoundManager::GetMusicTimeSamples(int track) const {
    const engine::AudioSource* source = FindTrack(track);
    return source ? source->SamplePosition() : 0;
}

void SoundManager::PlayAmbient(const Clip& clip) {
    PlayBackgroundTrack(clip, *ambientSource);
}

void SoundManager::StopAmbient() {
    StopBackgroundTrack(*ambientSource);
}

// A source at rest starts the clip at once; a playing one first fades to 0 over half a second. If
// another call comes during that fade, the clip asked for last is the one that remains.
void SoundManager::PlayBackgroundTrack(const Clip& clip, engine::AudioSource& source) {
    // The clip is captured by value, since the caller's reference may be gone when the fade
    // completes.
    const auto replace = [&source, clip] {
        source.Stop();
        source.KillTweens();
        source.clip = clip;
        source.volume = 0;
        source.Play();
        source.TweenVolume(1, MUSIC_FADE_DURATION);
    };
    if (!source.IsPlaying()) {
        return replace();
    }
    source.KillTweens();
    source.TweenVolume(0, MUSIC_FADE_DURATION).OnComplete(&source, replace);
}

// The source goes on playing for the half second of the fade, and only then is it stopped and
// emptied. A source at rest is left as it is.
void SoundManager::StopBackgroundTrack(engine::AudioSource& source) {
    if (source.IsPlaying()) {
        source.KillTweens();
        source.TweenVolume(0, MUSIC_FADE_DURATION).OnComplete(&source, [&source] {
            source.Stop();
            source.clip = nullptr;
        });
    }
}

void StopBackgroundTracks() {
    // Instance() needs a manager, so without one there is nothing to fade.
    if (SoundManager::HasInstance()) {
        SoundManager::Instance().StopMusicOnAllTracks();
        SoundManager::Instance().StopAmbient();
    }
}

}  // namespace Sound
