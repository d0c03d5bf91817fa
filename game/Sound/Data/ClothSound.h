/*
 * Sounds for clothes, with ids that can be found by name: HearMovement turns a moment called
 * "Twirl" into ClothSound::Twirl.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class ClothSound {
    Tap = 0,
    Bow = 1,
    Twirl = 2,
    Look = 3,
    Charm = 4,
    Flex = 5,
    Pop = 6,
    Swing = 7,
    Plop = 8
};
// A moment that matches none of these names plays nothing.
ENUM_NAMES(ClothSound, Tap, Bow, Twirl, Look, Charm, Flex, Pop, Swing, Plop)

/// What new clothes do; their movements name them.
class ClothSoundsPackData : public SoundsPackDataBase<ClothSound> {
public:
    ClothSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.ClothSound") {}

    FIELDS(ClothSoundsPackData, SoundsPackDataBase<ClothSound>)
};

}  // namespace Sound
