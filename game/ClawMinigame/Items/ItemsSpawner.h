#pragma once

#include <deque>

#include "game/ClawMinigame/Data/LevelData.h"
#include "game/ClawMinigame/Data/SpawnablesData.h"
#include "game/ClawMinigame/Items/ItemBubble.h"
#include "game/SavedData/ClothSetData.h"

namespace ClawMinigame {

/// What the machine holds: free items, and bubbles with an item in each.
struct ItemsInMachine {
    std::vector<engine::Ref<ItemBase>> items;
    std::vector<engine::Ref<ItemBubble>> bubbles;
};

/// Puts items into the machine: those of a new level group by group, from left to right and up, and single
/// ones. Clothing capsules get the kinds of clothes that are reserved for the area, one after the other.
class ItemsSpawner {
public:
    struct Room {
        engine::Ref<engine::Transform> items;    // free items lie below it
        engine::Ref<engine::Transform> bubbles;  // and bubbles below this one
        engine::AssetRef<engine::Template> bubblePrefab;
        float width = 0;
        float ceilingY = 0;
    };
    ItemsSpawner(const GameConfig& config, HubAreaType area, Room room, ItemsInMachine& contents)
        : config(config), area(area), room(std::move(room)), contents(contents) {}

    void SpawnLevel(const LevelData& level, const SpawnablesData& spawnables);

    /// Asks which kinds of clothes are reserved. A new level draws them anew.
    void ReserveClothTypes(bool isNewLevel);
    bool HasClothTypes() const { return !clothTypes.empty(); }

    ItemBase& SpawnItem(const engine::Template& prefab, engine::Vec2 place);
    ItemBubble& SpawnBubble(const engine::Template& prefab, engine::Vec2 place, float delay, float threshold,
                            const SpawnablesData& spawnables);

private:
    void SpawnGroups(const std::vector<ItemsSpawnData>& groups, const SpawnablesData& spawnables,
                     bool isInBubbles);
    ItemBase& Make(const engine::Template& prefab, engine::Vec3 place, engine::Transform& parent);
    void DressUp(ItemBase& item);

    const GameConfig& config;
    HubAreaType area;
    Room room;
    ItemsInMachine& contents;
    std::deque<ClothType> clothTypes;  // still to hand out
};

}  // namespace ClawMinigame
