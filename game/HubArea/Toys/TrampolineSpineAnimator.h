/*
 * Names the trampoline's animations and builds the animator type that plays them by enumerator.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class TrampolineAnimations {
    Idle = 0,
    TrampolineJump01 = 1,
    TrampolineJump02 = 2,
    TrampolineJump03 = 3,
    Light01 = 4,
    Light02 = 5,
    Light03 = 6,
    TrampolineStand = 7
};
// The list repeats the enumerators, so a new animation has to be added in both places.
ENUM_NAMES(TrampolineAnimations, Idle, TrampolineJump01, TrampolineJump02, TrampolineJump03, Light01, Light02,
           Light03, TrampolineStand)

SPINE_ANIMATOR(TrampolineSpineAnimator, TrampolineAnimationsDataHolder, TrampolineAnimations)

}  // namespace HubArea::Toys
