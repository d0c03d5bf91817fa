/*
 * Pairs the pool's two animations with the animator class that plays them by enum value.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class FlowerPoolAnimations { Idle = 0, Squish = 1 };
ENUM_NAMES(FlowerPoolAnimations, Idle, Squish)

SPINE_ANIMATOR(FlowerPoolSpineAnimator, FlowerPoolAnimationsDataHolder, FlowerPoolAnimations)

}  // namespace HubArea::Toys
