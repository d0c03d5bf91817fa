#pragma once

#include "game/Animation/SpineAnimatorBase.h"
#include "game/HubArea/House/CapsuleAnimations.h"

namespace HubArea {

/// Moves a capsule.
SPINE_ANIMATOR(CapsuleSpineAnimator, CapsuleAnimationsDataHolder, CapsuleAnimations)

}  // namespace HubArea
