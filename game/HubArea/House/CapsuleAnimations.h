#pragma once

#include "engine/base/Enums.h"

namespace HubArea {

/// What a pet's capsule does on its spot.
enum class CapsuleAnimations {
    Idle01 = 0,
    Idle02 = 1,
    Click01 = 2,
    Click02 = 3,
    Click03 = 4,
    Open = 5,
    OpenFadeFast = 6
};
ENUM_NAMES(CapsuleAnimations, Idle01, Idle02, Click01, Click02, Click03, Open, OpenFadeFast)

}  // namespace HubArea
