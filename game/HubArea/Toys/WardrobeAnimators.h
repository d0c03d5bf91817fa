#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea {

enum class WardrobeAnimations { Close = 0, IdleClosed = 1, IdleOpen = 2, Open = 3 };
ENUM_NAMES(WardrobeAnimations, Close, IdleClosed, IdleOpen, Open)

/// Moves a wardrobe, which is a toy.
SPINE_ANIMATOR(WardrobeAnimator, WardrobeAnimationsDataHolder, WardrobeAnimations)

enum class WardrobeAccessoryAnimations { SideIdle01 = 0, SideIdle02 = 1, SideOnClick = 2 };
ENUM_NAMES(WardrobeAccessoryAnimations, SideIdle01, SideIdle02, SideOnClick)

/// Moves the thing that stands beside a wardrobe.
SPINE_ANIMATOR(WardrobeAccessoryAnimator, WardrobeAccessoryAnimationsDataHolder, WardrobeAccessoryAnimations)

}  // namespace HubArea
