/*
 * Pairs each set of beach animations with its names and an animator. The booth and the floor are
 * driven by the mood through DJStage, the cat and the crab by their own classes. Each set has its
 * own numbering.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Beach {

// Numbered unlike DJState, where Idle is 0 and Active is 1: a cast from the mood would swap the
// two.
enum class DJBoothAnimations { Active = 0, Idle = 1, Party = 2 };
ENUM_NAMES(DJBoothAnimations, Active, Idle, Party)

SPINE_ANIMATOR(DJBoothAnimator, DJBoothAnimationsDataHolder, DJBoothAnimations)

enum class DiscoFloorAnimations { Idle = 0, Active01 = 1, Active02 = 2 };
ENUM_NAMES(DiscoFloorAnimations, Idle, Active01, Active02)

SPINE_ANIMATOR(DiscoFloorAnimator, DiscoFloorAnimationsDataHolder, DiscoFloorAnimations)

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

SPINE_ANIMATOR(CatAnimator, CatAnimationsDataHolder, CatAnimations)

enum class CrabAnimations {
    WalkLeft = 0,
    // Crab plays WalkLeft both ways, as WalkTo mirrors the body when it goes right.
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

SPINE_ANIMATOR(CrabAnimator, CrabAnimationsDataHolder, CrabAnimations)

}  // namespace HubArea::Beach
