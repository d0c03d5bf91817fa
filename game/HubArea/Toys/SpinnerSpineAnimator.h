/*
 * Numbers the merry-go-round's four animations and declares the animator typed on them, apart from
 * the toy itself.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class SpinnerAnimation { Active = 0, ActiveTilting = 1, Click = 2, Idle = 3 };
ENUM_NAMES(SpinnerAnimation, Active, ActiveTilting, Click, Idle)

SPINE_ANIMATOR(SpinnerSpineAnimator, SpinnerAnimationsDataHolder, SpinnerAnimation)

}  // namespace HubArea::Toys
