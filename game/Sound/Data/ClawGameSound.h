/*
 * Holds the ids and the pack type for what is heard inside the claw machine; the claws and the
 * game's interface have enums and packs of their own.
 */
#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class ClawGameSound {
    Exit = 0,
    GrabCoin = 1,
    GrabMaterial = 2,
    GrabSpecial = 3,
    GrabBalloon = 4,
    GrabFood = 5,
    PopBubble = 6,
    SmokeBombExplosion = 7,
    IceBombExplostion = 8,
    IceObstacleHit = 9,
    ItemsRefill = 10
};
// The warning in Sounds.h prints one of these names when a pack does not know the id.
ENUM_NAMES(ClawGameSound, Exit, GrabCoin, GrabMaterial, GrabSpecial, GrabBalloon, GrabFood, PopBubble,
           SmokeBombExplosion, IceBombExplostion, IceObstacleHit, ItemsRefill)

/// Sounds of the things in the claw machine.
class ClawGameSoundsPackData : public SoundsPackDataBase<ClawGameSound> {
public:
    ClawGameSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.ClawGameSound") {}

    FIELDS(ClawGameSoundsPackData, SoundsPackDataBase<ClawGameSound>)
};

}  // namespace Sound
