#pragma once

#include <vector>

#include "game/ClawMinigame/Data/CollectedItemData.h"

namespace ClawMinigame {

/// Puts prizes into the box that the area's claw brings to the hub. Clothes that were won are no longer
/// reserved for the machine.
void HandOverPrizes(const std::vector<CollectedItemData>& prizes);

}  // namespace ClawMinigame
