#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// What a spot of the house holds or waits for.
enum class CapsuleSpotType { Character, Clothing };
ENUM_NAMES(CapsuleSpotType, Character, Clothing)

}  // namespace Enums
