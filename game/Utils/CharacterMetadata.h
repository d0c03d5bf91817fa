#pragma once

#include <string>

#include "game/Enums/CharType.h"
#include "game/Enums/EnumsFwd.h"

namespace Utils {

/// A pet that is not in the scene: which it is, its form and what it wears.
struct CharacterMetadata {
    Enums::PombitType pombitType{};
    Enums::CharType characterType{};
    std::string skinId;  // its cloth set; empty when it wears nothing

    friend bool operator==(const CharacterMetadata&, const CharacterMetadata&) = default;
};

}  // namespace Utils
