#pragma once

#include "engine/base/Enums.h"

namespace ClawMinigame {

/// How much a claw may bring up at once.
enum class DifficultyTypes { Easy, Normal, Hard };
ENUM_NAMES(DifficultyTypes, Easy, Normal, Hard)

}  // namespace ClawMinigame
