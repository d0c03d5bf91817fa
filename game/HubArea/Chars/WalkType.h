#pragma once

#include "engine/base/Enums.h"

namespace HubArea {

/// How a pet gets along.
enum class WalkType { Normal = 0, Broom = 1, Run = 2, Duster = 3 };
ENUM_NAMES(WalkType, Normal, Broom, Run, Duster)

}  // namespace HubArea
