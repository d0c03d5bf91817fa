/*
 * Numbers the hammock's six animations from 0 to 5 and pairs them with the animator class that
 * plays them.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class HammockAnimations {
    HammockIdle = 0,
    LeafIdle = 1,
    Jump = 2,
    Sit = 3,
    TransitionToIdle = 4,
    TransitionToSit = 5
};
ENUM_NAMES(HammockAnimations, HammockIdle, LeafIdle, Jump, Sit, TransitionToIdle, TransitionToSit)

SPINE_ANIMATOR(HammockSpineAnimator, HammockAnimationsDataHolder, HammockAnimations)

}  // namespace HubArea::Toys
