/*
 * Numbers and names the animations of the karaoke, and declares the animator that plays them.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea::Toys {

enum class KaraokeAnimations {
    Idle = 0,
    Play01 = 1,
    Play02 = 2,
    // Left and right each have the same four: a size, the way to the other, that other size, and
    // the way back.
    AdultSizeLeft = 3,
    AdultToBlobTransitionLeft = 4,
    BlobSizeLeft = 5,
    BlobToAdultTransitionLeft = 6,
    AdultSizeRight = 7,
    AdultToBlobTransitionRight = 8,
    BlobSizeRight = 9,
    BlobToAdultTransitionRight = 10,
    Soundwaves = 11
};
// Repeats the entries above, so a new animation belongs in both.
ENUM_NAMES(KaraokeAnimations, Idle, Play01, Play02, AdultSizeLeft, AdultToBlobTransitionLeft, BlobSizeLeft,
           BlobToAdultTransitionLeft, AdultSizeRight, AdultToBlobTransitionRight, BlobSizeRight,
           BlobToAdultTransitionRight, Soundwaves)

SPINE_ANIMATOR(KaraokeSpineAnimator, KaraokeAnimationsDataHolder, KaraokeAnimations)

}  // namespace HubArea::Toys
