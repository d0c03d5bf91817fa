#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The lessons of the world map. Saves hold these values.
enum class MapTutorials { FirstVisitTutorial };
ENUM_NAMES(MapTutorials, FirstVisitTutorial)

}  // namespace Enums
