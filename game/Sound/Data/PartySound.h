/*
 * Ids and pack type for the sounds of a party; its music is not here but in HubSoundtrackData, as
 * a clip of the area's soundtrack.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class PartySound { PartyStart = 0, PartyEnd = 1, Chimes = 2, Horn = 3, DiscoBallHide = 4, Cheer = 5 };
ENUM_NAMES(PartySound, PartyStart, PartyEnd, Chimes, Horn, DiscoBallHide, Cheer)

/// Sounds of the party.
class PartySoundsPackData : public SoundsPackDataBase<PartySound> {
public:
    PartySoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.PartySound") {}

    FIELDS(PartySoundsPackData, SoundsPackDataBase<PartySound>)
};

}  // namespace Sound
