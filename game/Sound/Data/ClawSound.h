/*
 * Ids and pack type for the sounds of the claws. Pack<Id> in Sounds.h takes its type from the id,
 * so a ClawSound is only accepted together with a pack built on SoundsPackDataBase<ClawSound>.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class ClawSound {
    UseBasicClaw = 0,
    NoEnergy = 1,
    ActivatePowerUp = 2,
    UseMagnet = 3,
    UseVacuum = 4,
    UseBalloonShooter = 5,
    UseBigClaw = 6,
    ClawMove = 7,
    IsTeased = 8
};
ENUM_NAMES(ClawSound, UseBasicClaw, NoEnergy, ActivatePowerUp, UseMagnet, UseVacuum, UseBalloonShooter,
           UseBigClaw, ClawMove, IsTeased)

/// Sounds of the claws.
class ClawSoundsPackData : public SoundsPackDataBase<ClawSound> {
public:
    ClawSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.ClawSound") {}

    FIELDS(ClawSoundsPackData, SoundsPackDataBase<ClawSound>)
};

}  // namespace Sound
