#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class SpeakerAnimations {
    Idle01 = 0,
    Idle02 = 1,
    Idle03 = 2,
    Play01 = 3,
    Play02 = 4,
    SoundLevelOff = 5
};
ENUM_NAMES(SpeakerAnimations, Idle01, Idle02, Idle03, Play01, Play02, SoundLevelOff)

class SpeakerAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<SpeakerAnimations>> {
public:
    FIELDS(SpeakerAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<SpeakerAnimations>>)
};

class SpeakerSpineAnimator : public Animation::SpineSkeletonAnimatorBase<SpeakerAnimationsDataHolder> {
public:
    FIELDS(SpeakerSpineAnimator, Animation::SpineSkeletonAnimatorBase<SpeakerAnimationsDataHolder>)
};

}  // namespace HubArea::Toys
