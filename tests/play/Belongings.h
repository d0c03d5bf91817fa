#pragma once

#include <map>
#include <string>

#include "game/SavedData/WaitingItems.h"

namespace tests {

/// Counted by name: kinds of pets and of food, and "Coin", "Material", "PowerUp" and "Cloth". What the
/// player has none of is not listed.
using Belongings = std::map<std::string, int>;

/// What the player has in the present area, at whatever place it is on its way: in the claw's box, the shop's
/// bag, a capsule, a pet, or in places of the house that were paid with it. Grown pets count as the two
/// babies that they were.
Belongings CountBelongings();

Belongings operator+(Belongings all, const Belongings& more);

}  // namespace tests
