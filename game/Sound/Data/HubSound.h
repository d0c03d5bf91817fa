/*
 * Ids and pack type for what happens in the hub itself; its interface has HubUISound.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class HubSound {
    Merge = 0,
    MergeAvailable = 1,
    BuildHouse = 2,
    Tap = 3,
    CapsuleAppear = 4,
    OpenToyBox = 5,
    ToyInteractionParticle = 6,
    PresentCalls = 7,
    // The values 8 to 10 are not in use, so these ids must not be walked as an unbroken run from
    // 0.
    DreamsOfClaw = 11
};
ENUM_NAMES(HubSound, Merge, MergeAvailable, BuildHouse, Tap, CapsuleAppear, OpenToyBox,
           ToyInteractionParticle, PresentCalls, DreamsOfClaw)

/// Merging, tapping and building in the hub.
class HubSoundsPackData : public SoundsPackDataBase<HubSound> {
public:
    HubSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.HubSound") {}

    FIELDS(HubSoundsPackData, SoundsPackDataBase<HubSound>)
};

}  // namespace Sound
