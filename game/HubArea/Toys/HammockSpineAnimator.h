#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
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

class HammockAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<HammockAnimations>> {
public:
    FIELDS(HammockAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<HammockAnimations>>)
};

class HammockSpineAnimator : public Animation::SpineSkeletonAnimatorBase<HammockAnimationsDataHolder> {
public:
    FIELDS(HammockSpineAnimator, Animation::SpineSkeletonAnimatorBase<HammockAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
