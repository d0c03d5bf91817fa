#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"

namespace HubArea {

/// What the box does that the claw brings with prizes.
enum class ClawRewardBoxAnimation { Idle = 0, Open = 1, OpenedIdle = 2, GetBox = 3 };
ENUM_NAMES(ClawRewardBoxAnimation, Idle, Open, OpenedIdle, GetBox)

class ClawRewardBoxAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<ClawRewardBoxAnimation>> {
public:
    FIELDS(ClawRewardBoxAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<ClawRewardBoxAnimation>>)
};

}  // namespace HubArea
