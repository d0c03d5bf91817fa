/*
 * Ids and pack type for the hub's interface, kept apart from the sounds of the hub itself and from
 * UISounds, which other scenes use too.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class HubUISound {
    OpenShop = 0,
    Buy = 1,
    EnergyFull = 2,
    // The value 3 is not in use, so the number of ids is not the last value plus one.
    ClawButtonActivate = 4,
    CompletePurchase = 5,
    NewCharTypeUnlock = 6,
    NewUnlock = 7,
    DrumRoll = 8,
    ClawYawns = 9,
    ClawBlowsBubble = 10,
    ClawTurnsOver = 11
};
ENUM_NAMES(HubUISound, OpenShop, Buy, EnergyFull, ClawButtonActivate, CompletePurchase, NewCharTypeUnlock,
           NewUnlock, DrumRoll, ClawYawns, ClawBlowsBubble, ClawTurnsOver)

/// Sounds of the hub's own interface.
class HubUISoundsPackData : public SoundsPackDataBase<HubUISound> {
public:
    HubUISoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.HubUISound") {}

    FIELDS(HubUISoundsPackData, SoundsPackDataBase<HubUISound>)
};

}  // namespace Sound
