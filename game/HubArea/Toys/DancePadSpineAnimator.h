/*
 * Declares the dance pad's animation set and the animator type built on it, one press for each
 * button besides Default.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class DancePadAnimations {
    Default = 0,
    ButtonBottom = 1,
    ButtonTop = 2,
    ButtonLeft = 3,
    ButtonRight = 4
};
ENUM_NAMES(DancePadAnimations, Default, ButtonBottom, ButtonTop, ButtonLeft, ButtonRight)

SPINE_ANIMATOR(DancePadSpineAnimator, DancePadAnimationsDataHolder, DancePadAnimations)

}  // namespace HubArea::Toys
