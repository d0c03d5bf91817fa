#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The claws of the claw game. Saves hold these names.
enum class ClawType { BasicClaw, BigClaws, Magnet, RainbowVacuum, BalloonShooter };
ENUM_NAMES(ClawType, BasicClaw, BigClaws, Magnet, RainbowVacuum, BalloonShooter)

}  // namespace Enums
