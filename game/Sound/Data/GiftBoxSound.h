#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class GiftBoxSound {
    Drop = 0,
    Rattle = 1,
    Open = 2,
    SpawnCapsule = 3,
    SpawnCoins = 4,
    SpawnMaterials = 5,
    BoxHide = 6,
    // Who lives in the box; its movements name them.
    Knock = 7,
    Clap = 8,
    Giggle = 9,
    Tiptoe = 10,
    Run = 11,
    Pop = 12,
    Snore = 13,
    Burst = 14,
    Boing = 15,
    Stretch = 16,
    Slap = 17,
    // The friend in the grand prize is heard.
    Roar = 19
};
ENUM_NAMES(GiftBoxSound, Drop, Rattle, Open, SpawnCapsule, SpawnCoins, SpawnMaterials, BoxHide, Knock, Clap,
           Giggle, Tiptoe, Run, Pop, Snore, Burst, Boing, Stretch, Slap, Roar)

/// Sounds of the boxes that bring rewards.
class GiftBoxSoundsPackData : public SoundsPackDataBase<GiftBoxSound> {
public:
    GiftBoxSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.GiftBoxSound") {}

    FIELDS(GiftBoxSoundsPackData, SoundsPackDataBase<GiftBoxSound>)
};

}  // namespace Sound
