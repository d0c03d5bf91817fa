#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// How precious a clothing capsule is.
enum class ClothingCapsuleType { Regular, Premium };
ENUM_NAMES(ClothingCapsuleType, Regular, Premium)

}  // namespace Enums
