/*
 * Numbers the two sides, left as 0 and right as 1.
 */
#pragma once

#include "engine/base/Enums.h"

namespace Enums {

enum class Directions { Left = 0, Right = 1 };
ENUM_NAMES(Directions, Left, Right)

}  // namespace Enums
