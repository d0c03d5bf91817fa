/*
 * Lists the Spine animations of the shop's machine and declares the animator for them;
 * VendingMachineController plays the idle, item and click ones on separate tracks.
 */
#pragma once

#include "game/Animation/SpineAnimatorBase.h"

namespace HubArea {

/// What the shop's machine does in the hub.
enum class VendingMachineAnimations {
    Idle01 = 0,
    Idle02 = 1,
    IdleActive01 = 2,
    IdleActive02 = 3,
    ItemAppear = 4,
    ItemHide = 5,
    OnClick01 = 6,
    OnClick02 = 7
};
ENUM_NAMES(VendingMachineAnimations, Idle01, Idle02, IdleActive01, IdleActive02, ItemAppear, ItemHide,
           OnClick01, OnClick02)

SPINE_ANIMATOR(VendingMachineAnimator, VendingMachineAnimationsDataHolder, VendingMachineAnimations)

}  // namespace HubArea
