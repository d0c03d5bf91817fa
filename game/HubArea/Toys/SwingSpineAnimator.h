/*
 * Ties the animation names Idle and Active to a skeleton animator type.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class SwingAnimation { Idle = 0, Active = 1 };
ENUM_NAMES(SwingAnimation, Idle, Active)

SPINE_ANIMATOR(SwingSpineAnimator, SwingAnimationsDataHolder, SwingAnimation)

}  // namespace HubArea::Toys
