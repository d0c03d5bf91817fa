/*
 * Ties two sets of movements, a wardrobe's and those of the thing beside it, to the shared
 * skeleton animator. Both are built alike: the enum is the key type of the animation data, the
 * holder is made for that data, and the animator for that holder.
 */
#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea {

// A new movement needs its name in ENUM_NAMES too.
enum class WardrobeAnimations { Close = 0, IdleClosed = 1, IdleOpen = 2, Open = 3 };
ENUM_NAMES(WardrobeAnimations, Close, IdleClosed, IdleOpen, Open)

class WardrobeAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<WardrobeAnimations>> {
public:
    // Lists no fields of its own; the base is named so that its fields count.
    FIELDS(WardrobeAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<WardrobeAnimations>>)
};

/// Moves a wardrobe, which is a toy.
class WardrobeAnimator : public Animation::SpineSkeletonAnimatorBase<WardrobeAnimationsDataHolder> {
public:
    FIELDS(WardrobeAnimator, Animation::SpineSkeletonAnimatorBase<WardrobeAnimationsDataHolder>)
};

// A type of its own, since enum classes don't convert into each other.
enum class WardrobeAccessoryAnimations { SideIdle01 = 0, SideIdle02 = 1, SideOnClick = 2 };
ENUM_NAMES(WardrobeAccessoryAnimations, SideIdle01, SideIdle02, SideOnClick)

class WardrobeAccessoryAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<
          Animation::SpineAnimationData<WardrobeAccessoryAnimations>> {
public:
    FIELDS(WardrobeAccessoryAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<WardrobeAccessoryAnimations>>)
};

/// Moves the thing that stands beside a wardrobe.
class WardrobeAccessoryAnimator
    : public Animation::SpineSkeletonAnimatorBase<WardrobeAccessoryAnimationsDataHolder> {
public:
    FIELDS(WardrobeAccessoryAnimator,
           Animation::SpineSkeletonAnimatorBase<WardrobeAccessoryAnimationsDataHolder>)
};

}  // namespace HubArea
