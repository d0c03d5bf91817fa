#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class SwingAnimation { Idle = 0, Active = 1 };
ENUM_NAMES(SwingAnimation, Idle, Active)

class SwingAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<SwingAnimation>> {
public:
    FIELDS(SwingAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<SwingAnimation>>)
};

class SwingSpineAnimator : public Animation::SpineSkeletonAnimatorBase<SwingAnimationsDataHolder> {
public:
    FIELDS(SwingSpineAnimator, Animation::SpineSkeletonAnimatorBase<SwingAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
