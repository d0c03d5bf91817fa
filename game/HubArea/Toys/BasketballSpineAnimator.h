#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class BasketballAnimation { Idle = 0, Click = 1, Score01 = 2, Score02 = 3, Score03 = 4, Miss = 5 };
ENUM_NAMES(BasketballAnimation, Idle, Click, Score01, Score02, Score03, Miss)

class BasketballAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<BasketballAnimation>> {
public:
    FIELDS(BasketballAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<BasketballAnimation>>)
};

class BasketballSpineAnimator : public Animation::SpineSkeletonAnimatorBase<BasketballAnimationsDataHolder> {
public:
    FIELDS(BasketballSpineAnimator, Animation::SpineSkeletonAnimatorBase<BasketballAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
