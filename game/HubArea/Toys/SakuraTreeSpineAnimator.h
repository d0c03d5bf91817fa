/*
 * Numbers the tree's two animations, Idle and Click, and declares the animator typed on them.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class SakuraTreeAnimation { Idle = 0, Click = 1 };
ENUM_NAMES(SakuraTreeAnimation, Idle, Click)

SPINE_ANIMATOR(SakuraTreeSpineAnimator, SakuraTreeAnimationsDataHolder, SakuraTreeAnimation)

}  // namespace HubArea::Toys
