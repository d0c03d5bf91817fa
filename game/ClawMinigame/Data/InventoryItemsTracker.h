#pragma once

#include "engine/base/OrderedMap.h"
#include "game/ClawMinigame/Data/CollectedItemData.h"

namespace ClawMinigame {

/// The prizes of a visit by their names, in the order in which they were first won.
using InventoryItems = engine::OrderedMap<std::string, InventoryItemData>;

/// Carries them over while the scene loads itself again for a new filling.
namespace InventoryItemsTracker {

InventoryItems& Items();

}  // namespace InventoryItemsTracker

}  // namespace ClawMinigame
