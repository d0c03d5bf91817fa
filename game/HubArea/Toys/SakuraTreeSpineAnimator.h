#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class SakuraTreeAnimation { Idle = 0, Click = 1 };
ENUM_NAMES(SakuraTreeAnimation, Idle, Click)

class SakuraTreeAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<SakuraTreeAnimation>> {
public:
    FIELDS(SakuraTreeAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<SakuraTreeAnimation>>)
};

class SakuraTreeSpineAnimator : public Animation::SpineSkeletonAnimatorBase<SakuraTreeAnimationsDataHolder> {
public:
    FIELDS(SakuraTreeSpineAnimator, Animation::SpineSkeletonAnimatorBase<SakuraTreeAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
