/*
 * Looks for a saved item outside a bubble whose key is among the given ones; no keys, no match.
 */
#include "game/ClawMinigame/Level/SavedLevel.h"

#include "game/Utils/CollectionExtensions.h"

namespace ClawMinigame {

bool ClawSaveableItemsData::HasAnyCapsules(const std::vector<std::string>& keys) const {
    return std::ranges::any_of(savedItems, [&](const SaveableItemData& each) {
        return !each.SpawnedInBubble() && Utils::Contains(keys, each.key);
    });
}

}  // namespace ClawMinigame
