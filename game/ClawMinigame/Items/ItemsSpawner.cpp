/*
 * Turns the groups of a level, or single prefabs, into items and bubbles below the room's
 * containers and enters them in the contents shared with the items manager. Groups are drawn and
 * placed one by one, and both free items and those in bubbles go through Make, which initializes
 * and dresses them. ReserveClothTypes has to run before a capsule is spawned, or there is nothing
 * to dress it in.
 */
#include "game/ClawMinigame/Items/ItemsSpawner.h"

#include "game/ClawMinigame/Items/Capsules.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SkinManagement/DressUp/ClothLottery.h"
#include "game/Utils/CollectionExtensions.h"

namespace ClawMinigame {

using engine::Vec2;
using engine::Vec3;

namespace {

/// Swappable groups take each other's places, all others stay.
std::vector<ItemsSpawnData> ShuffleSwappable(std::vector<ItemsSpawnData> groups) {
    std::vector<ItemsSpawnData> swappable;
    std::ranges::copy_if(groups, std::back_inserter(swappable), &ItemsSpawnData::swappable);
    Utils::Shuffle(swappable);
    for (ItemsSpawnData& each : groups) {
        if (each.swappable) {
            // There are as many swappable groups as places for them, so the list can't run out.
            // With A, b, C, where b is fixed, the result is A, b, C or C, b, A.
            each = std::move(swappable.back());
            swappable.pop_back();
        }
    }
    return groups;
}

const SpawnableItemData& Draw(const std::vector<SpawnableItemData>& choices) {
    float total = 0;
    for (const SpawnableItemData& each : choices) {
        total += each.weight;
    }
    float left = engine::Random::Between(0, total);
    for (const SpawnableItemData& each : choices) {
        left -= each.weight;
        if (left <= 0) {
            return each;
        }
    }
    return choices.back();  // only rounding leads here
}

}  // namespace

void ItemsSpawner::SpawnLevel(const LevelData& level, const SpawnablesData& spawnables) {
    SpawnGroups(ShuffleSwappable(level.spawnData), spawnables, false);
    SpawnGroups(level.bubbleSpawnData, spawnables, true);
}

void ItemsSpawner::SpawnGroups(const std::vector<ItemsSpawnData>& groups, const SpawnablesData& spawnables,
                               bool isInBubbles) {
    constexpr float ITEMS_SPAWN_PADDING = 1;
    const float edge = room.width / 2 - ITEMS_SPAWN_PADDING;
    // Runs on from group to group, while the height starts anew with each.
    float x = -edge;
    for (const ItemsSpawnData& group : groups) {
        float y = group.spawnHeight;
        x = std::clamp(x + group.xPosOffset, -edge, edge);
        for (int i = 0; i < group.count && !group.itemsData.empty(); ++i) {
            const ItemPrefab prefab = spawnables.Replace(Draw(group.itemsData).prefab);
            const ItemBase* item = nullptr;
            if (isInBubbles) {
                const Vec2 delays = group.bubbleSpawnDelayRange;
                item = SpawnBubble(*prefab, {x, y}, engine::Random::Between(delays.x, delays.y),
                                   group.bubbleSpawnItemsThreshold, spawnables)
                           .Item();
            } else {
                item = &SpawnItem(*prefab, {x, y});
            }
            x += item->Radius() + group.radiusOffset;
            // Past the right edge the row goes on at the left, one radius higher. With a width of
            // 10 the edges are -4 and 4, so 4.3 becomes -3.7.
            if (x >= edge) {
                x -= 2 * edge;
                y += item->Radius();
            }
        }
    }
}

void ItemsSpawner::ReserveClothTypes(bool isNewLevel) {
    if (isNewLevel) {
        SavedData::SavedDataManager::Instance().DressUpData().ClearReservedClothTypes();
    }
    // Emptied for a loaded level too, or kinds left from an earlier call would be handed out
    // again.
    clothTypes.clear();
    for (const auto& each : SkinManagement::ClothLottery::GetAvailableClothTypes(true)) {
        clothTypes.push_back(each.type);
    }
}

ItemBase& ItemsSpawner::SpawnItem(const engine::Template& prefab, Vec2 place) {
    constexpr float SPIN = 400;
    ItemBase& item = Make(prefab, {place, 0}, *room.items);
    item.SetSpin(engine::Random::Between(-SPIN, SPIN));  // or all would lie there upright
    // A capsule that got no clothes is entered as well; being deactivated, it goes with the next
    // UpdateItems.
    contents.items.emplace_back(item);
    return item;
}

ItemBubble& ItemsSpawner::SpawnBubble(const engine::Template& prefab, Vec2 place, float delay,
                                      float threshold, const SpawnablesData& spawnables) {
    constexpr float ITEM_IN_BUBBLE_Z_OFFSET = 0.05f;
    const Vec3 position(place, room.bubbles->Position().z);
    auto& bubble = room.bubblePrefab->CopyTo<ItemBubble>(position, &room.bubbles->Owner());
    // A child of the bubble, so it travels along. It is not entered among the free items and
    // doesn't count for the fill until the bubble is burst.
    ItemBase& item = Make(prefab, position + Vec3(0, 0, ITEM_IN_BUBBLE_Z_OFFSET), bubble.GetTransform());
    // Without collider and kinematic, it neither bumps into the heap nor falls out.
    // ReleaseItemFromBubble reverses both.
    item.Collider().SetEnabled(false);
    item.SetPhysicsType(engine::BodyType::Kinematic);
    bubble.Owner().SetName(fmt::format("Bubble{}", contents.bubbles.size()));
    bubble.Init(item, delay, room.ceilingY, threshold);
    bubble.SetBubbleSprite(spawnables.bubbleSprite);
    contents.bubbles.emplace_back(bubble);
    return bubble;
}

ItemBase& ItemsSpawner::Make(const engine::Template& prefab, Vec3 place, engine::Transform& parent) {
    auto& item = prefab.CopyTo<ItemBase>(place, &parent.Owner());
    item.Init(config, area);
    DressUp(item);
    return item;
}

void ItemsSpawner::DressUp(ItemBase& item) {
    auto* capsule = dynamic_cast<ClothingCapsule*>(&item);
    if (!capsule) {
        return;
    }
    if (clothTypes.empty()) {
        engine::LogWarning("Failed to retrieve available cloth type for clothing capsule!");
        // Taken out of play rather than destroyed, because the callers still use the reference
        // they get.
        item.Deactivate(true);
        item.Hide();
        return;
    }
    capsule->SetClothType(clothTypes.front());
    // Each reserved kind goes to one capsule only.
    clothTypes.pop_front();
}

}  // namespace ClawMinigame
