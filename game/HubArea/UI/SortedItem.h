#pragma once

#include "engine/base/Enums.h"

namespace HubArea {

/// The groups of the inventory, in the order in which they are seen.
enum class SortedItem { CharacterCapsule = 0, ClothingCapsule = 1, FoodItem = 2 };
ENUM_NAMES(SortedItem, CharacterCapsule, ClothingCapsule, FoodItem)

}  // namespace HubArea
