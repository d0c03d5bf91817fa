#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class SpinnerAnimation { Active = 0, ActiveTilting = 1, Click = 2, Idle = 3 };
ENUM_NAMES(SpinnerAnimation, Active, ActiveTilting, Click, Idle)

class SpinnerAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<SpinnerAnimation>> {
public:
    FIELDS(SpinnerAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<SpinnerAnimation>>)
};

class SpinnerSpineAnimator : public Animation::SpineSkeletonAnimatorBase<SpinnerAnimationsDataHolder> {
public:
    FIELDS(SpinnerSpineAnimator, Animation::SpineSkeletonAnimatorBase<SpinnerAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
