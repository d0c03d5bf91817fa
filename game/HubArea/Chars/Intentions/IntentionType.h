#pragma once

#include "engine/base/Enums.h"

namespace HubArea {

/// What a pet has in mind. No pet ever gets HoldCurrentPositionUntilTouched or DusterIdle.
enum class IntentionType {
    None = 0,
    UseItem = 1,
    BroomIdle = 2,
    TryOpenGiftBoxIdle = 3,
    TryTalk = 4,
    Celebration = 5,
    HoldPosition = 6,
    HoldCurrentPosition = 7,
    HoldCurrentPositionUntilTouched = 8,
    Merge = 9,
    BubbleBlowIdle = 10,
    DusterIdle = 11,
    Hatch = 12
};
ENUM_NAMES(IntentionType, None, UseItem, BroomIdle, TryOpenGiftBoxIdle, TryTalk, Celebration, HoldPosition,
           HoldCurrentPosition, HoldCurrentPositionUntilTouched, Merge, BubbleBlowIdle, DusterIdle, Hatch)

}  // namespace HubArea
