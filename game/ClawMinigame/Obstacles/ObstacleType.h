#pragma once

#include "engine/base/Enums.h"

namespace ClawMinigame {

/// What bombs leave behind. Saved levels hold these names.
enum class ObstacleType { Smoke, IceBlock };
ENUM_NAMES(ObstacleType, Smoke, IceBlock)

}  // namespace ClawMinigame
