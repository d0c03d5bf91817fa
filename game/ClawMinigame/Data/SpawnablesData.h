#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/content/DataAsset.h"
#include "engine/content/Template.h"
#include "engine/draw/Texture.h"
#include "game/ClawMinigame/Data/ItemType.h"
#include "game/Enums/HubAreaType.h"

namespace ClawMinigame {

using ItemPrefab = engine::AssetRef<engine::Template>;

struct Spawnable {
    std::string key;  // for designers; what counts is the key of the item itself
    ItemPrefab prefab;

    FIELDS(Spawnable, engine::NoBase, key, prefab)
};

struct FallbackPrefab {
    std::string name;  // for designers
    ItemPrefab prefab;
    ItemPrefab fallback;

    FIELDS(FallbackPrefab, engine::NoBase, name, prefab, fallback)
};

/// Everything that an area's machine may hold, by the keys under which levels are saved.
class SpawnablesData : public engine::DataAsset {
public:
    engine::AssetRef<engine::Texture> bubbleSprite;

    /// None for an unknown key.
    ItemPrefab FindPrefab(const std::string& key) const;
    /// What comes in place of the prefab at present: mostly itself, but coins once the player has all the
    /// materials that the area asks for.
    ItemPrefab Replace(const ItemPrefab& prefab) const;
    std::vector<std::string> GetSpawnableItemNames(ItemType type) const;

    FIELDS(SpawnablesData, engine::DataAsset, areaType, bubbleSprite, spawnables, fallbacks)

private:
    void OnLoaded() override;

    struct Item {
        ItemType type{};
        ItemPrefab prefab;
    };

    Enums::HubAreaType areaType{};
    std::vector<Spawnable> spawnables;
    std::vector<FallbackPrefab> fallbacks;

    engine::OrderedMap<std::string, Item> items;
};

}  // namespace ClawMinigame
