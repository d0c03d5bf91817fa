/*
 * Finds how many items of a size a claw may hold; of several entries for one size the first
 * counts.
 */
#include "game/ClawMinigame/Data/ClawData.h"

#include <algorithm>

namespace ClawMinigame {

int ClawData::GetMaxItemsCapacity(ItemSize size) const {
    const auto found = std::ranges::find(maxItemsCapacity, size, &ItemsCapacityData::size);
    if (found == maxItemsCapacity.end()) {
        throw std::runtime_error(Path() + " has no capacity for items of the size " + engine::NameOf(size));
    }
    return found->amount;
}

}  // namespace ClawMinigame
