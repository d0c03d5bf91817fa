/*
 * Names the court's idle and the two swings of its net, and builds the animator type that plays
 * them.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class VolleyballAnimations { Idle = 0, HitFromLeft = 1, HitFromRight = 2 };
ENUM_NAMES(VolleyballAnimations, Idle, HitFromLeft, HitFromRight)

SPINE_ANIMATOR(VolleyballCourtSpineAnimator, VolleyballAnimationsDataHolder, VolleyballAnimations)

}  // namespace HubArea::Toys
