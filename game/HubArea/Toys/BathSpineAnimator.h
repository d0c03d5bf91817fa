/*
 * Declares the bath's animation set and the animator type built on it.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class BathAnimation { Idle = 0, Click = 1 };
ENUM_NAMES(BathAnimation, Idle, Click)

SPINE_ANIMATOR(BathSpineAnimator, BathAnimationsDataHolder, BathAnimation)

}  // namespace HubArea::Toys
