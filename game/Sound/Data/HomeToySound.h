#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class HomeToySound {
    CactusJump = 0,
    SpeakerLoop = 1,
    TreadmillLoop = 2,
    TrampolineJump = 3,
    CactusBloom01 = 4,
    CactusBloom02 = 5,
    CactusUnBloom = 6
};
ENUM_NAMES(HomeToySound, CactusJump, SpeakerLoop, TreadmillLoop, TrampolineJump, CactusBloom01, CactusBloom02,
           CactusUnBloom)

/// Sounds of the toys of Home.
class HomeToysSoundsPackData : public SoundsPackDataBase<HomeToySound> {
public:
    HomeToysSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.HomeToySound") {}

    FIELDS(HomeToysSoundsPackData, SoundsPackDataBase<HomeToySound>)
};

}  // namespace Sound
