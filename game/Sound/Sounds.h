#pragma once

#include "game/Sound/SoundManager.h"
#include "game/Sound/SoundsPackDataBase.h"
#include "game/Utils/CollectionExtensions.h"

/// How the game plays sounds: by an id and the pack that holds its clips, as in PlaySound(UISounds::Click,
/// uiSounds). An id without clips is silent; one that the pack does not know leaves a warning in the log.
namespace Sound {

template <class Id>
using Pack = std::type_identity_t<engine::AssetRef<const SoundsPackDataBase<Id>>>;

/// One clip of the id by chance; none when there is none, or nobody to play it.
template <class Id>
Clip PickClip(Id sound, const Pack<Id>& pack) {
    if (!pack || !SoundManager::HasInstance()) {
        return nullptr;
    }
    if (const std::vector<Clip>* clips = pack->Sounds().Find(sound)) {
        return Utils::GetRandomItem(*clips);
    }
    engine::LogWarning("Sound not found: {} in the {} sounds pack. Its file is {}.json.",
                       engine::NameOf(sound), pack->IdsName(), pack->Path());
    return nullptr;
}

template <class Id>
void PlaySound(Id sound, const Pack<Id>& pack) {
    if (const Clip clip = PickClip(sound, pack)) {
        SoundManager::Instance().PlaySound(clip, pack->Group());
    }
}

/// From a place in the world.
template <class Id>
void PlaySound(Id sound, const Pack<Id>& pack, engine::Vec3 position, float volume) {
    if (const Clip clip = PickClip(sound, pack)) {
        SoundManager::Instance().PlaySound(clip, position, volume, pack->Group());
    }
}

/// The same clip not again before so many seconds have passed.
template <class Id>
void PlayLimitedSound(Id sound, const Pack<Id>& pack, float cooldown) {
    if (const Clip clip = PickClip(sound, pack)) {
        SoundManager::Instance().PlayLimitedSound(clip, cooldown, pack->Group());
    }
}

/// With a handle to shape it while it plays.
template <class Id>
CustomizableSound PlayCustomizableSound(Id sound, const Pack<Id>& pack) {
    const Clip clip = PickClip(sound, pack);
    return clip ? SoundManager::Instance().PlayCustomizableSound(clip, pack->Group()) : CustomizableSound();
}

template <class Id>
void StopAllSounds(Id sound, const Pack<Id>& pack) {
    if (const std::vector<Clip>* clips = pack ? pack->Sounds().Find(sound) : nullptr) {
        for (const Clip& clip : *clips) {
            if (clip && SoundManager::HasInstance()) {
                SoundManager::Instance().StopAllSounds(clip);
            }
        }
    }
}

/// All sounds of a pack.
template <class PackData>
void StopAllSounds(const engine::AssetRef<PackData>& pack) {
    if (!pack) {
        return;
    }
    for (const auto& [sound, clips] : pack->Sounds()) {
        StopAllSounds(sound, pack);
    }
}

/// The music on its track, and one ambience by chance. Without any, the ambience stays as it is.
template <class Soundtrack>
void PlayBackgroundTracks(const engine::AssetRef<Soundtrack>& data, int track) {
    if (!data || !SoundManager::HasInstance()) {
        return;
    }
    SoundManager::Instance().PlayMusic(data->Soundtrack(), track);
    if (!data->Ambience().empty()) {
        SoundManager::Instance().PlayAmbient(Utils::GetRandomItem(data->Ambience()));
    }
}

}  // namespace Sound
