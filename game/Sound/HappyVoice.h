#pragma once

#include "game/Enums/CharType.h"
#include "game/Sound/Data/CharacterSounds.h"

namespace Sound {

/// How a pet of this form sounds when it is glad.
constexpr CharacterSounds HappyVoice(Enums::CharType form) {
    return form == Enums::CharType::Adult ? CharacterSounds::AdultHappy : CharacterSounds::BlobHappy;
}

}  // namespace Sound
