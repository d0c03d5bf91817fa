#pragma once

#include <vector>

#include "engine/base/Maths.h"
#include "engine/content/DataAsset.h"
#include "game/ClawMinigame/Data/ItemType.h"
#include "game/Enums/ClawType.h"

namespace ClawMinigame {

using Enums::ClawType;

struct ItemsCapacityData {
    std::string name;  // for designers
    ItemSize size{};
    int amount = 0;

    FIELDS(ItemsCapacityData, engine::NoBase, name, size, amount)
};

/// What one claw can do.
class ClawData : public engine::DataAsset {
public:
    ClawType type{};
    int turns = 1;                      // when it was found in the machine; the battery gives the basic one's
    float obtainableItemsDistance = 1;  // as far from the detector an item still counts as held
    float physicsUpdateDelay = 0;       // seconds from the start of a grab until the items wake up
    engine::Vec2 physicsUpdateBoundsSize{0};  // around the claw; only what lies within wakes up
    // One for each size; that of small items is for all together.
    std::vector<ItemsCapacityData> maxItemsCapacity;

    /// Throws when there is no entry for the size.
    int GetMaxItemsCapacity(ItemSize size) const;

    FIELDS(ClawData, engine::DataAsset, type, turns, obtainableItemsDistance, physicsUpdateDelay,
           physicsUpdateBoundsSize, maxItemsCapacity)
};

}  // namespace ClawMinigame
