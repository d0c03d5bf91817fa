#pragma once

#include "engine/base/Enums.h"

namespace HubArea::Decorations {

/// In the order in which the pets of an area bring them. The numbers are saved. The disco ball only comes for
/// a party.
enum class DecorationType { Flags = 0, Balloon = 1, Ball = 2, Cloud = 3, BubbleMaker = 4, DiscoBall = 5 };
ENUM_NAMES(DecorationType, Flags, Balloon, Ball, Cloud, BubbleMaker, DiscoBall)

}  // namespace HubArea::Decorations
