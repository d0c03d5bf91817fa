#pragma once

#include "game/Enums/Directions.h"
#include "game/Enums/ItemTypes.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

/// A glow stick of any colour for this hand of a pet.
inline Enums::ItemTypes DrawGlowstick(Enums::Directions hand) {
    using enum Enums::ItemTypes;
    static const std::vector LEFT{GlowstickGreenLeft, GlowstickPurpleLeft, GlowstickRedLeft,
                                  GlowstickYellowLeft};
    static const std::vector RIGHT{GlowstickGreenRight, GlowstickPurpleRight, GlowstickRedRight,
                                   GlowstickYellowRight};
    return Utils::GetRandomItem(hand == Enums::Directions::Left ? LEFT : RIGHT);
}

}  // namespace HubArea
