#pragma once

#include <cmath>
#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Maths.h"

namespace ClawMinigame {

struct SavedPlace {
    float x = 0;
    float y = 0;

    SavedPlace() = default;
    SavedPlace(engine::Vec3 place) : x(place.x), y(place.y) {}
    operator engine::Vec2() const { return {x, y}; }
    bool IsValid() const { return std::isfinite(x) && std::isfinite(y); }

    FIELDS(SavedPlace, engine::NoBase, x, y)
};

/// An item of a saved level, by the key of its prefab.
struct SaveableItemData {
    static constexpr float DEFAULT_SPAWN_DELAY = -1;

    std::string key{};
    float spawnDelay = DEFAULT_SPAWN_DELAY;  // of its bubble
    SavedPlace position{};
    float bubbleSpawnItemsThreshold = 0;

    bool SpawnedInBubble() const { return spawnDelay > DEFAULT_SPAWN_DELAY; }

    FIELDS(SaveableItemData, engine::NoBase, key, spawnDelay, position, bubbleSpawnItemsThreshold)
};

struct SaveableObstacleData {
    std::string key{};
    int stage = 0;
    SavedPlace position{};

    FIELDS(SaveableObstacleData, engine::NoBase, key, stage, position)
};

/// What an area's machine holds between two visits.
struct ClawSaveableItemsData {
    std::vector<SaveableItemData> savedItems{};
    std::vector<SaveableObstacleData> savedObstacles{};
    int initialItemsCount = 0;  // when it was filled

    /// Whether an item with one of these keys lies free.
    bool HasAnyCapsules(const std::vector<std::string>& keys) const;

    FIELDS(ClawSaveableItemsData, engine::NoBase, savedItems, savedObstacles, initialItemsCount)
};

}  // namespace ClawMinigame
