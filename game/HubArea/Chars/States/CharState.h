#pragma once

#include "engine/base/Enums.h"

namespace HubArea {

/// What a pet is doing at the moment.
enum class CharState {
    Idle = 0,
    Drag = 1,
    ReturnFromDrag = 2,
    Walk = 3,
    InOccupiedObject = 4,
    JumpOutOfObject = 5,
    Jump = 6,
    Talk = 7,
    Eat = 8,
    SetPos = 9,
    Merge = 10,
    DressUpClothesShowOff = 11,
    AfterMerge = 12
};
ENUM_NAMES(CharState, Idle, Drag, ReturnFromDrag, Walk, InOccupiedObject, JumpOutOfObject, Jump, Talk, Eat,
           SetPos, Merge, DressUpClothesShowOff, AfterMerge)

}  // namespace HubArea
