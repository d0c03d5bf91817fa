/*
 * Builds an index when the asset is loaded, from the key that the item in each prefab states to
 * its type and prefab. The lookups by key and by type read this index and not the list of
 * spawnables, so they find nothing before OnLoaded has run.
 */
#include "game/ClawMinigame/Data/SpawnablesData.h"

#include "game/ClawMinigame/Items/ItemBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace ClawMinigame {

void SpawnablesData::OnLoaded() {
    for (const Spawnable& each : spawnables) {
        each.prefab->LookAt<ItemBase>([&](const ItemBase& item) {
            items.Set(item.Key(), {item.Type(), each.prefab});
        });
    }
}

ItemPrefab SpawnablesData::FindPrefab(const std::string& key) const {
    return items.Get(key).prefab;
}

ItemPrefab SpawnablesData::Replace(const ItemPrefab& prefab) const {
    const bool needsMaterials = !SavedData::SavedDataManager::Instance().HubData().HasEnoughMaterials();
    const ItemPrefab material = FindPrefab(engine::NameOf(ItemType::Material));
    const auto found = std::ranges::find(fallbacks, prefab, &FallbackPrefab::prefab);
    // Only the prefab of the Material item is ever replaced, and only when the area has enough
    // materials and the fallbacks name it.
    return needsMaterials || prefab != material || found == fallbacks.end() ? prefab : found->fallback;
}

std::vector<std::string> SpawnablesData::GetSpawnableItemNames(ItemType type) const {
    std::vector<std::string> names;
    for (const auto& [name, item] : items) {
        if (item.type == type) {
            names.push_back(name);
        }
    }
    return names;
}

}  // namespace ClawMinigame
