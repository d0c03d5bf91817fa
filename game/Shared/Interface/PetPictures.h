#pragma once

#include <optional>

#include "engine/skeleton/SkeletonGraphic.h"
#include "game/Enums/EnumsFwd.h"
#include "game/Enums/HubAreaType.h"

/// Pets on cards, bars and the like.
namespace Shared {

using namespace Enums;

/// Without an area, the pet looks as in the player's present one.
void DressPet(engine::SkeletonGraphic& pet, PombitType type, std::optional<HubAreaType> area);

/// Begins somewhere in the middle, so that not all pets blink at once.
void PlayIdle(engine::SkeletonGraphic& pet);

}  // namespace Shared
