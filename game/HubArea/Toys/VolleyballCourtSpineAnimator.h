#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class VolleyballAnimations { Idle = 0, HitFromLeft = 1, HitFromRight = 2 };
ENUM_NAMES(VolleyballAnimations, Idle, HitFromLeft, HitFromRight)

class VolleyballAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<VolleyballAnimations>> {
public:
    FIELDS(VolleyballAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<VolleyballAnimations>>)
};

class VolleyballCourtSpineAnimator
    : public Animation::SpineSkeletonAnimatorBase<VolleyballAnimationsDataHolder> {
public:
    FIELDS(VolleyballCourtSpineAnimator, Animation::SpineSkeletonAnimatorBase<VolleyballAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
