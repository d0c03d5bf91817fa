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
    BoxHide = 6
};
ENUM_NAMES(GiftBoxSound, Drop, Rattle, Open, SpawnCapsule, SpawnCoins, SpawnMaterials, BoxHide)

/// Sounds of the boxes that bring rewards.
class GiftBoxSoundsPackData : public SoundsPackDataBase<GiftBoxSound> {
public:
    GiftBoxSoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.GiftBoxSound") {}

    FIELDS(GiftBoxSoundsPackData, SoundsPackDataBase<GiftBoxSound>)
};

}  // namespace Sound
