/*
 * Lists the lessons of the hub areas, numbered by their order alone.
 */
#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The lessons of the hub areas. Saves hold these values.
enum class HubTutorials {
    AreaUnlock,
    ShopUnlock,
    ClawButtonTutorial,
    HatchTutorial,
    MergeBlobTutorial,
    ToyEnergyTutorial,
    MergeAdultTutorial,
    GiftUnboxTutorial,
    RecurrentHatchTutorial,
    MapButtonTutorial,
    RecurrentMergeTutorial,
    HouseUpgradeTutorial,
    FoodTutorial,
    Test,
    SoftMapButtonTutorial,
    // Values count up from 0, so this one is 15. A member put in further up would shift those
    // after it, and saves would then mean other lessons.
    RecurrentToyEnergyTutorial
};
ENUM_NAMES(HubTutorials, AreaUnlock, ShopUnlock, ClawButtonTutorial, HatchTutorial, MergeBlobTutorial,
           ToyEnergyTutorial, MergeAdultTutorial, GiftUnboxTutorial, RecurrentHatchTutorial,
           MapButtonTutorial, RecurrentMergeTutorial, HouseUpgradeTutorial, FoodTutorial, Test,
           SoftMapButtonTutorial, RecurrentToyEnergyTutorial)

}  // namespace Enums
