/*
 * Ids and pack type for the toys of the Yard. Scoring and missing at basketball are separate ids,
 * so the caller decides which is heard.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class YardToySound {
    SpinnerSpin = 0,
    SwingLoop = 1,
    BathLoop = 2,
    BasketballScore = 3,
    BasketballMiss = 4
};
ENUM_NAMES(YardToySound, SpinnerSpin, SwingLoop, BathLoop, BasketballScore, BasketballMiss)

/// Sounds of the toys of the Yard.
class YardToysSoundsPackData : public SoundsPackDataBase<YardToySound> {
public:
    YardToysSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.YardToySound") {}

    FIELDS(YardToysSoundsPackData, SoundsPackDataBase<YardToySound>)
};

}  // namespace Sound
