#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class FlowerPoolAnimations { Idle = 0, Squish = 1 };
ENUM_NAMES(FlowerPoolAnimations, Idle, Squish)

class FlowerPoolAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<FlowerPoolAnimations>> {
public:
    FIELDS(FlowerPoolAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<FlowerPoolAnimations>>)
};

class FlowerPoolSpineAnimator : public Animation::SpineSkeletonAnimatorBase<FlowerPoolAnimationsDataHolder> {
public:
    FIELDS(FlowerPoolSpineAnimator, Animation::SpineSkeletonAnimatorBase<FlowerPoolAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
