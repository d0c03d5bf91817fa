/*
 * Declares the cactus's animation set and the animator type built on it.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class CactusAnimations {
    Blink = 0,
    Bloom01 = 1,
    Bloom02 = 2,
    Dance = 3,
    IdleDry = 4,
    IdleWatered01 = 5,
    IdleWatered02 = 6,
    OnSplash = 7,
    Sprayer = 8,
    Unbloom01 = 9,
    Unbloom02 = 10,
    SprayerStand = 11
};
// Keep in step with the values above: Cactus hands the name of OnSplash to TapAnswer as text.
ENUM_NAMES(CactusAnimations, Blink, Bloom01, Bloom02, Dance, IdleDry, IdleWatered01, IdleWatered02, OnSplash,
           Sprayer, Unbloom01, Unbloom02, SprayerStand)

SPINE_ANIMATOR(CactusSpineAnimator, CactusAnimationsDataHolder, CactusAnimations)

}  // namespace HubArea::Toys
