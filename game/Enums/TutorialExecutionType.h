#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// Whether a lesson is given once, again and again, or once in every area.
enum class TutorialExecutionType { Normal, Recurrent, HubSpecific };
ENUM_NAMES(TutorialExecutionType, Normal, Recurrent, HubSpecific)

}  // namespace Enums
