#pragma once

#include "engine/base/Enums.h"

namespace Shared {

/// What the pointing hand can show. Its skeleton (data/ui/hand) has an animation of each name.
enum class HintAnimations { Brush = 0, Idle = 1, Mash = 2, Swipe = 3, Tap = 4 };
ENUM_NAMES(HintAnimations, Brush, Idle, Mash, Swipe, Tap)

}  // namespace Shared
