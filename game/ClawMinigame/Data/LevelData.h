#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/content/Template.h"
#include "game/AbTesting/AbTestDataObject.h"

namespace ClawMinigame {

struct SpawnableItemData {
    std::string name;  // for designers
    float weight = 1;  // its chance, compared with the others of its group
    engine::AssetRef<engine::Template> prefab;

    FIELDS(SpawnableItemData, engine::NoBase, name, weight, prefab)
};

/// Items of one sort that come side by side, from left to right and then in the next row.
struct ItemsSpawnData {
    std::string groupName;  // for designers
    std::vector<SpawnableItemData> itemsData;
    std::string itemList;  // one of the level's lists, in place of items of its own
    float spawnHeight = 0;
    float radiusOffset = 0;  // from the edge of an item to the middle of the next one
    float xPosOffset = 0;    // from where the group before ended
    int count = 0;
    bool swappable = false;                 // may change places with other groups of this kind
    engine::Vec2 bubbleSpawnDelayRange{0};  // seconds
    float bubbleSpawnItemsThreshold = 1;    // the share of items that may be left when its bubbles come

    FIELDS(ItemsSpawnData, engine::NoBase, groupName, itemsData, itemList, spawnHeight, radiusOffset,
           xPosOffset, count, swappable, bubbleSpawnDelayRange, bubbleSpawnItemsThreshold)
};

/// What a new filling of the claw machine holds, in the order in which it is put in.
class LevelData : public AbTesting::AbTestDataObject {
public:
    engine::OrderedMap<std::string, std::vector<SpawnableItemData>> itemLists;  // what several groups hold
    std::vector<ItemsSpawnData> spawnData;
    std::vector<ItemsSpawnData> bubbleSpawnData;

    FIELDS(LevelData, AbTesting::AbTestDataObject, itemLists, spawnData, bubbleSpawnData)

private:
    void OnLoaded() override {
        for (std::vector<ItemsSpawnData>* groups : {&spawnData, &bubbleSpawnData}) {
            for (ItemsSpawnData& group : *groups) {
                if (const auto* items = itemLists.Find(group.itemList)) {
                    group.itemsData = *items;
                } else if (!group.itemList.empty()) {
                    throw std::runtime_error("There is no list of items " + group.itemList);
                }
            }
        }
    }
};

}  // namespace ClawMinigame
