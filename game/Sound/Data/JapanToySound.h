/*
 * Ids and pack type for the toys of Japan. The dance pad, the drums and the karaoke have three
 * steps each, and the pad has four more ids for its cushions.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class JapanToySound {
    // Each step has an id of its own because the clips within one id are picked by chance; the
    // caller chooses the step by choosing the id.
    DancePadIntensity1 = 0,
    DancePadIntensity2 = 1,
    DancePadIntensity3 = 2,
    DrumsIntensity1 = 3,
    DrumsIntensity2 = 4,
    DrumsIntensity3 = 5,
    KaraokeVoiceLow = 6,
    KaraokeVoiceMid = 7,
    KaraokeVoiceHigh = 8,
    SkyGliderLoop = 9,
    // One for each cushion of the dance pad.
    DancePadMoon = 10,
    DancePadStar = 11,
    DancePadFish = 12,
    DancePadLeaf = 13
};
ENUM_NAMES(JapanToySound, DancePadIntensity1, DancePadIntensity2, DancePadIntensity3, DrumsIntensity1,
           DrumsIntensity2, DrumsIntensity3, KaraokeVoiceLow, KaraokeVoiceMid, KaraokeVoiceHigh,
           SkyGliderLoop, DancePadMoon, DancePadStar, DancePadFish, DancePadLeaf)

/// Sounds of the toys of Japan.
class JapanToysSoundsPackData : public SoundsPackDataBase<JapanToySound> {
public:
    JapanToysSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.JapanToySound") {}

    FIELDS(JapanToysSoundsPackData, SoundsPackDataBase<JapanToySound>)
};

}  // namespace Sound
