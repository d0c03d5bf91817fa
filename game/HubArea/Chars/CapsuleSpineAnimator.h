/*
 * Builds the capsule's animator in steps: CapsuleAnimations sets the type of the data, the holder
 * is built over that data, and the animator takes the holder as its parameter. Neither class adds
 * behaviour of its own.
 */
#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/Chars/CapsuleAnimations.h"

namespace HubArea {

class CapsuleAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<CapsuleAnimations>> {
public:
    FIELDS(CapsuleAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<CapsuleAnimations>>)
};

/// Moves a capsule.
class CapsuleSpineAnimator : public Animation::SpineSkeletonAnimatorBase<CapsuleAnimationsDataHolder> {
public:
    FIELDS(CapsuleSpineAnimator, Animation::SpineSkeletonAnimatorBase<CapsuleAnimationsDataHolder>)
};

}  // namespace HubArea
