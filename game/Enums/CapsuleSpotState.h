#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// A spot of the house is locked until it is bought, and reserved while a capsule is on its way.
enum class CapsuleSpotState { Locked, Empty, Reserved, Occupied };
ENUM_NAMES(CapsuleSpotState, Locked, Empty, Reserved, Occupied)

}  // namespace Enums
