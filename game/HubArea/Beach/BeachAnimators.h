#pragma once

#include "game/Animation/Data/SpineAnimationsDataHolder.h"
#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Beach {

enum class DJBoothAnimations { Active = 0, Idle = 1, Party = 2 };
ENUM_NAMES(DJBoothAnimations, Active, Idle, Party)

class DJBoothAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<DJBoothAnimations>> {
public:
    FIELDS(DJBoothAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<DJBoothAnimations>>)
};

class DJBoothAnimator : public Animation::SpineSkeletonAnimatorBase<DJBoothAnimationsDataHolder> {
public:
    FIELDS(DJBoothAnimator, Animation::SpineSkeletonAnimatorBase<DJBoothAnimationsDataHolder>)
};

enum class DiscoFloorAnimations { Idle = 0, Active01 = 1, Active02 = 2 };
ENUM_NAMES(DiscoFloorAnimations, Idle, Active01, Active02)

class DiscoFloorAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<DiscoFloorAnimations>> {
public:
    FIELDS(DiscoFloorAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<DiscoFloorAnimations>>)
};

class DiscoFloorAnimator : public Animation::SpineSkeletonAnimatorBase<DiscoFloorAnimationsDataHolder> {
public:
    FIELDS(DiscoFloorAnimator, Animation::SpineSkeletonAnimatorBase<DiscoFloorAnimationsDataHolder>)
};

enum class CatAnimations {
    CatDJBegin = 0,
    CatDJActive01 = 1,
    CatDJActive02 = 2,
    CatDJParty01 = 3,
    CatDJEnd = 4,
    CatIdle = 5,
    CatWalkLeft = 6
};
ENUM_NAMES(CatAnimations, CatDJBegin, CatDJActive01, CatDJActive02, CatDJParty01, CatDJEnd, CatIdle,
           CatWalkLeft)

class CatAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<CatAnimations>> {
public:
    FIELDS(CatAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<CatAnimations>>)
};

class CatAnimator : public Animation::SpineSkeletonAnimatorBase<CatAnimationsDataHolder> {
public:
    FIELDS(CatAnimator, Animation::SpineSkeletonAnimatorBase<CatAnimationsDataHolder>)
};

enum class CrabAnimations {
    WalkLeft = 0,
    WalkRight = 1,
    Blink = 2,
    Idle = 3,
    IdleLeft = 4,
    IdleRight = 5,
    Dance01 = 6,
    Dance02 = 7,
    Dance03 = 8,
    Dance04 = 9,
    Dance05 = 10,
    Hide = 11,
    Hidden = 12,
    Appear = 13
};
ENUM_NAMES(CrabAnimations, WalkLeft, WalkRight, Blink, Idle, IdleLeft, IdleRight, Dance01, Dance02, Dance03,
           Dance04, Dance05, Hide, Hidden, Appear)

class CrabAnimationsDataHolder
    : public Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<CrabAnimations>> {
public:
    FIELDS(CrabAnimationsDataHolder,
           Animation::SpineAnimationsDataHolder<Animation::SpineAnimationData<CrabAnimations>>)
};

class CrabAnimator : public Animation::SpineSkeletonAnimatorBase<CrabAnimationsDataHolder> {
public:
    FIELDS(CrabAnimator, Animation::SpineSkeletonAnimatorBase<CrabAnimationsDataHolder>)
};

}  // namespace HubArea::Beach
