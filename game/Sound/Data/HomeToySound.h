/*
 * Ids and pack type for the toys of Home. All but three of the ids belong to the cactus.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class HomeToySound {
    CactusJump = 0,
    // The name alone loops nothing: looping is set through the handle from PlayCustomizableSound,
    // and the manager takes it off again when it recycles the source.
    SpeakerLoop = 1,
    TreadmillLoop = 2,
    TrampolineJump = 3,
    // Two ids and not two clips of one: PickClip chooses among the clips of an id by chance, while
    // separate ids leave the choice to the caller.
    CactusBloom01 = 4,
    CactusBloom02 = 5,
    CactusUnBloom = 6,
    CactusQuacks = 7,
    CactusSwishes = 8,
    CactusGargles = 9,
    CactusSneezes = 10,
    CactusPlops = 11,
    CactusPops = 12,
    CactusLiftsOff = 13,
    CactusBlows = 14,
    CactusFloats = 15,
    CactusSings = 16,
    CactusSquawks = 17,
    CactusBuzzes = 18,
    CactusGulps = 19,
    CactusHiccups = 20,
    CactusLoves = 21,
    CactusBeams = 22,
    CactusMunches = 23,
    CactusSlips = 24,
    CactusTweets = 25
};
ENUM_NAMES(HomeToySound, CactusJump, SpeakerLoop, TreadmillLoop, TrampolineJump, CactusBloom01, CactusBloom02,
           CactusUnBloom, CactusQuacks, CactusSwishes, CactusGargles, CactusSneezes, CactusPlops, CactusPops,
           CactusLiftsOff, CactusBlows, CactusFloats, CactusSings, CactusSquawks, CactusBuzzes, CactusGulps,
           CactusHiccups, CactusLoves, CactusBeams, CactusMunches, CactusSlips, CactusTweets)

/// Sounds of the toys of Home.
class HomeToysSoundsPackData : public SoundsPackDataBase<HomeToySound> {
public:
    HomeToysSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.HomeToySound") {}

    FIELDS(HomeToysSoundsPackData, SoundsPackDataBase<HomeToySound>)
};

}  // namespace Sound
