#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class CapsuleSounds {
    Tap = 0,
    Open = 1,
    PopsOut = 2,  // somebody looks out, and ducks again
    Snore = 3,
    Roar = 4
};
ENUM_NAMES(CapsuleSounds, Tap, Open, PopsOut, Snore, Roar)

/// Sounds of the capsules in the house.
class CapsuleSoundsPackData : public SoundsPackDataBase<CapsuleSounds> {
public:
    CapsuleSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.CapsuleSounds") {}

    FIELDS(CapsuleSoundsPackData, SoundsPackDataBase<CapsuleSounds>)
};

}  // namespace Sound
