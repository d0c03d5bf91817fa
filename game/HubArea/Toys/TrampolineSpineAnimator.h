#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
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
ENUM_NAMES(TrampolineAnimations, Idle, TrampolineJump01, TrampolineJump02, TrampolineJump03, Light01, Light02,
           Light03, TrampolineStand)

class TrampolineAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<TrampolineAnimations>> {
public:
    FIELDS(TrampolineAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<TrampolineAnimations>>)
};

class TrampolineSpineAnimator : public Animation::SpineSkeletonAnimatorBase<TrampolineAnimationsDataHolder> {
public:
    FIELDS(TrampolineSpineAnimator, Animation::SpineSkeletonAnimatorBase<TrampolineAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
