#pragma once

#include "engine/base/Enums.h"

namespace ClawMinigame {

/// Whether the player has all pets of the area.
enum class LevelVariation { Normal, Completed };
ENUM_NAMES(LevelVariation, Normal, Completed)

}  // namespace ClawMinigame
