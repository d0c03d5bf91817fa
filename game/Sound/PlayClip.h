#pragma once

#include "game/Sound/SoundManager.h"

namespace Sound {

/// For a clip that belongs to one thing alone, and so has no id in a pack. What follows it is as in
/// SoundManager::PlaySound. Silent without a clip, or with nobody to play it.
template <class... How>
void PlayClip(const Clip& clip, How... how) {
    if (clip && SoundManager::HasInstance()) {
        SoundManager::Instance().PlaySound(clip, how...);
    }
}

}  // namespace Sound
