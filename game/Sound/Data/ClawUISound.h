#pragma once

#include "game/Sound/SoundsPackDataBase.h"

namespace Sound {

enum class ClawUISound {
    CollectSpecial = 0,
    CollectMaterial = 1,
    CollectFood = 2,
    CollectPowerUp = 3,
    CollectCoins = 4,
    Zap = 5  // energy reaches the battery
};
ENUM_NAMES(ClawUISound, CollectSpecial, CollectMaterial, CollectFood, CollectPowerUp, CollectCoins, Zap)

/// Sounds of the claw game's interface.
class ClawUISoundsPackData : public SoundsPackDataBase<ClawUISound> {
public:
    ClawUISoundsPackData() : SoundsPackDataBase("Quillbay.Sound.Data.ClawUISound") {}

    FIELDS(ClawUISoundsPackData, SoundsPackDataBase<ClawUISound>)
};

}  // namespace Sound
