/*
 * Declares the animation set of a basketball toy and, through the project's macros, an animator
 * type tied to it.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class BasketballAnimation { Idle = 0, Click = 1, Score01 = 2, Score02 = 3, Score03 = 4, Miss = 5 };
ENUM_NAMES(BasketballAnimation, Idle, Click, Score01, Score02, Score03, Miss)

SPINE_ANIMATOR(BasketballSpineAnimator, BasketballAnimationsDataHolder, BasketballAnimation)

}  // namespace HubArea::Toys
