/*
 * Ids and pack type for the sounds of effects such as confetti, popping balloons and flying XP.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class EffectSound {
    XpFly = 0,
    XpCollect = 1,
    BalloonPop = 2,
    BubbleMaker = 3,
    ClothesAdd = 4,
    Confetti = 5,
    Cheer = 6,
    Open = 7
};
ENUM_NAMES(EffectSound, XpFly, XpCollect, BalloonPop, BubbleMaker, ClothesAdd, Confetti, Cheer, Open)

/// Sounds of flying trails and of celebrations.
class EffectSoundsPackData : public SoundsPackDataBase<EffectSound> {
public:
    // The name has a Hub segment that the namespace lacks, so it cannot be derived from the enum.
    EffectSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.Hub.EffectSound") {}

    FIELDS(EffectSoundsPackData, SoundsPackDataBase<EffectSound>)
};

}  // namespace Sound
