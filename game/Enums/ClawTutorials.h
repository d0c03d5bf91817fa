#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The lessons of the claw game. Saves hold these values.
enum class ClawTutorials { GrabButtonTutorial };
ENUM_NAMES(ClawTutorials, GrabButtonTutorial)

}  // namespace Enums
