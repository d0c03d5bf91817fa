#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class LightsBallAnimation { Appear = 0, Hide = 1, Idle = 2, Spin = 3 };
ENUM_NAMES(LightsBallAnimation, Appear, Hide, Idle, Spin)

class LightsBallAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<LightsBallAnimation>> {
public:
    FIELDS(LightsBallAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<LightsBallAnimation>>)
};

class LightsBallSpineAnimator : public Animation::SpineSkeletonAnimatorBase<LightsBallAnimationsDataHolder> {
public:
    FIELDS(LightsBallSpineAnimator, Animation::SpineSkeletonAnimatorBase<LightsBallAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
