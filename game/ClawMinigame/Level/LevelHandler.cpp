/*
 * Decides whether a machine goes on from its file or is filled anew, and gathers its state for
 * saving. CreateLevel tries to resume first, unless a refill is forced. Saving goes the other way:
 * the managers give their lists, and the file takes them together with the caller's changes to the
 * store.
 */
#include "game/ClawMinigame/Level/LevelHandler.h"

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace ClawMinigame {

namespace {

bool IsValidated() {
    return SavedData::SavedDataManager::Instance().PlayerData().IsClawGameDataValidated();
}

void SetValidated() {
    SavedData::SavedDataManager::Instance().PlayerData().SetClawGameDataValidated(true);
}

}  // namespace

LevelHandler::LevelHandler(HubAreaType area, ItemsManager& items, ObstaclesManager& obstacles)
    : area(area), file(area), items(items), obstacles(obstacles) {}

void LevelHandler::CreateLevel(const LevelData& level, const SpawnablesData& spawnables,
                               bool isRefillForced) {
    if (isRefillForced || !TryResume(spawnables)) {
        items.CreateNewLevel(level, spawnables);
        hasGeneratedNewLevel = true;
    }
    // Levels that were saved before the area had its present pets name others; once is enough to mend that.
    if (area == HubAreaType::Beach && !IsValidated()) {
        SetValidated();
    }
}

bool LevelHandler::TryResume(const SpawnablesData& spawnables) {
    std::optional<ClawSaveableItemsData> saved = file.Read();
    // Only free capsules and clothes count. With nothing but food left, or the last capsule still
    // in a bubble, the machine is filled anew.
    if (!saved || (!saved->HasAnyCapsules(spawnables.GetSpawnableItemNames(ItemType::Egg)) &&
                   !saved->HasAnyCapsules(spawnables.GetSpawnableItemNames(ItemType::Cloth)))) {
        return false;
    }
    const bool areKeysFixed = area == HubAreaType::Beach && !IsValidated();
    items.LoadSavedItems(*saved, spawnables, areKeysFixed);
    // After the items, because an ice block gathers what lies around it as it is spawned.
    obstacles.LoadObstacles(saved->savedObstacles);
    if (areKeysFixed) {
        // The mark is set as part of the level's write, so it isn't saved without the level.
        file.Write(*saved, &SetValidated);
    }
    return true;
}

void LevelHandler::SaveLevel(const std::function<void()>& changeStore) const {
    file.Write({.savedItems = items.GetSaveableItemsData(),
                .savedObstacles = obstacles.GetSaveableObstaclesData(),
                .initialItemsCount = items.InitialItemsCount()},
               changeStore);
}

}  // namespace ClawMinigame
