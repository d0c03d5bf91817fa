/*
 * Gives the ball's four animations their numbers and names, and declares the animator that plays
 * them.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class LightsBallAnimation { Appear = 0, Hide = 1, Idle = 2, Spin = 3 };
ENUM_NAMES(LightsBallAnimation, Appear, Hide, Idle, Spin)

SPINE_ANIMATOR(LightsBallSpineAnimator, LightsBallAnimationsDataHolder, LightsBallAnimation)

}  // namespace HubArea::Toys
