/*
 * Names the treadmill's single animation and builds the animator type that plays it.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class TreadmillAnimations { Active = 0 };
ENUM_NAMES(TreadmillAnimations, Active)

SPINE_ANIMATOR(TreadmillSpineAnimator, TreadmillAnimationsDataHolder, TreadmillAnimations)

}  // namespace HubArea::Toys
