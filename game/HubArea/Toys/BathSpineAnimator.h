#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class BathAnimation { Idle = 0, Click = 1 };
ENUM_NAMES(BathAnimation, Idle, Click)

class BathAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<BathAnimation>> {
public:
    FIELDS(BathAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<BathAnimation>>)
};

class BathSpineAnimator : public Animation::SpineSkeletonAnimatorBase<BathAnimationsDataHolder> {
public:
    FIELDS(BathSpineAnimator, Animation::SpineSkeletonAnimatorBase<BathAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
