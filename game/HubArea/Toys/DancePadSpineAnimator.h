#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class DancePadAnimations {
    Default = 0,
    ButtonBottom = 1,
    ButtonTop = 2,
    ButtonLeft = 3,
    ButtonRight = 4
};
ENUM_NAMES(DancePadAnimations, Default, ButtonBottom, ButtonTop, ButtonLeft, ButtonRight)

class DancePadAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<DancePadAnimations>> {
public:
    FIELDS(DancePadAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<DancePadAnimations>>)
};

class DancePadSpineAnimator : public Animation::SpineSkeletonAnimatorBase<DancePadAnimationsDataHolder> {
public:
    FIELDS(DancePadSpineAnimator, Animation::SpineSkeletonAnimatorBase<DancePadAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
