#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class TreadmillAnimations { Active = 0 };
ENUM_NAMES(TreadmillAnimations, Active)

class TreadmillAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<TreadmillAnimations>> {
public:
    FIELDS(TreadmillAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<TreadmillAnimations>>)
};

class TreadmillSpineAnimator : public Animation::SpineSkeletonAnimatorBase<TreadmillAnimationsDataHolder> {
public:
    FIELDS(TreadmillSpineAnimator, Animation::SpineSkeletonAnimatorBase<TreadmillAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
