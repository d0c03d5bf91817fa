/*
 * Lists what can be held, with the side as part of the name where there are two forms.
 */
#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// What pets hold in their hands.
enum class ItemTypes {
    Broom,
    Duster,
    BubbleMaker,
    // Each side is a member of its own: the blue balloon is 3 on the left and 4 on the right.
    BalloonBlueLeft,
    BalloonBlueRight,
    BalloonPinkLeft,
    BalloonPinkRight,
    BalloonYellowLeft,
    BalloonYellowRight,
    GlowstickGreenLeft,
    GlowstickGreenRight,
    GlowstickPurpleLeft,
    GlowstickPurpleRight,
    GlowstickRedLeft,
    GlowstickRedRight,
    GlowstickYellowLeft,
    GlowstickYellowRight
};
ENUM_NAMES(ItemTypes, Broom, Duster, BubbleMaker, BalloonBlueLeft, BalloonBlueRight, BalloonPinkLeft,
           BalloonPinkRight, BalloonYellowLeft, BalloonYellowRight, GlowstickGreenLeft, GlowstickGreenRight,
           GlowstickPurpleLeft, GlowstickPurpleRight, GlowstickRedLeft, GlowstickRedRight,
           GlowstickYellowLeft, GlowstickYellowRight)

}  // namespace Enums
