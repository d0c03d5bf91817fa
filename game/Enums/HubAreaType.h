#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The areas of the hub. Saves hold these values.
enum class HubAreaType { Home, Yard, Beach, Japan };
ENUM_NAMES(HubAreaType, Home, Yard, Beach, Japan)

}  // namespace Enums
