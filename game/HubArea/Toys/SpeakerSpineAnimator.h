/*
 * Numbers the speaker's six animations and declares the animator typed on them, so that callers
 * name animations by enum value.
 */
#pragma once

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

SPINE_ANIMATOR(SpeakerSpineAnimator, SpeakerAnimationsDataHolder, SpeakerAnimations)

}  // namespace HubArea::Toys
