#pragma once

#include "engine/base/Enums.h"

namespace HubArea::Beach {

/// The mood at the beach house's turntables.
enum class DJState { Idle = 0, Active = 1, Party = 2 };
ENUM_NAMES(DJState, Idle, Active, Party)

}  // namespace HubArea::Beach
