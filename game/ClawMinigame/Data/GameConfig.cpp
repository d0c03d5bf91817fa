/*
 * Picks a claw's data by the type that each asset states, so the order of the list matters only
 * for duplicates.
 */
#include "game/ClawMinigame/Data/GameConfig.h"

#include <algorithm>

namespace ClawMinigame {

const ClawData& GameConfig::GetClawData(ClawType type) const {
    const auto found = std::ranges::find_if(clawsData, [&](const auto& each) { return each->type == type; });
    if (found == clawsData.end()) {
        throw std::runtime_error(Path() + " has no data of the claw " + engine::NameOf(type));
    }
    return **found;
}

}  // namespace ClawMinigame
