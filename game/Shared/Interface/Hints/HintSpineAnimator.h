/*
 * Ties the animations of the pointing hand to the two animators that play them, one for the
 * interface and one for the world. Both are built on the same holder class, so their data has the
 * same form, and what they do comes from their base templates.
 */
#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace Shared {

/// What the pointing hand can show.
enum class HintAnimations { Brush = 0, Idle = 1, Mash = 2, Swipe = 3, Tap = 4 };
// Repeats the enumerators, so a new one has to be entered in both lines.
ENUM_NAMES(HintAnimations, Brush, Idle, Mash, Swipe, Tap)

using HintSpineAnimationData = Animation::SpineAnimationData<HintAnimations>;

class HintSpineAnimationDataHolder : public Animation::SpineAnimationsDataHolder<HintSpineAnimationData> {
public:
    FIELDS(HintSpineAnimationDataHolder, Animation::SpineAnimationsDataHolder<HintSpineAnimationData>)
};

/// Moves the hand in the interface.
class HintSpineAnimatorUI : public Animation::SpineGraphicAnimatorBase<HintSpineAnimationDataHolder> {
public:
    FIELDS(HintSpineAnimatorUI, Animation::SpineGraphicAnimatorBase<HintSpineAnimationDataHolder>)
};

/// Moves the hand in the world.
class HintSpineSkeletonAnimator : public Animation::SpineSkeletonAnimatorBase<HintSpineAnimationDataHolder> {
public:
    FIELDS(HintSpineSkeletonAnimator, Animation::SpineSkeletonAnimatorBase<HintSpineAnimationDataHolder>)
};

}  // namespace Shared
