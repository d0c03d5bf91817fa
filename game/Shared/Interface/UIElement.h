#pragma once

#include "engine/base/Enums.h"

namespace Shared {

/// The parts of the interface that scenes, data and tutorials speak of.
enum class UIElement {
    MaterialsBar = 0,
    CoinsBar = 1,
    ShopPopup = 2,
    Battery = 3,
    CollectionPopup = 4,
    UnlockedObjectPopup = 5,
    EnergyAdPopup = 6,
    MaterialAdPopup = 7,
    CoinsAdPopup = 8,
    InventoryPopup = 9,
    SkipTimePopup = 10,
    MapButton = 11,
    Buttons = 12,
    PowerUpAdPopup = 14,
    IntroToyPromotionPopup = 15,
    DailyRewardsPopup = 16,
    ClothesHintPopup = 17
};
ENUM_NAMES(UIElement, MaterialsBar, CoinsBar, ShopPopup, Battery, CollectionPopup, UnlockedObjectPopup,
           EnergyAdPopup, MaterialAdPopup, CoinsAdPopup, InventoryPopup, SkipTimePopup, MapButton, Buttons,
           PowerUpAdPopup, IntroToyPromotionPopup, DailyRewardsPopup, ClothesHintPopup)

/// Whether the interface as a whole is there. While it is hidden, no popup opens.
enum class UIState { Visible, Hidden };

}  // namespace Shared
