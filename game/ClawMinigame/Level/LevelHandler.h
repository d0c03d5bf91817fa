#pragma once

#include "game/ClawMinigame/Items/ItemsManager.h"
#include "game/ClawMinigame/Level/LevelFile.h"
#include "game/ClawMinigame/Obstacles/ObstaclesManager.h"

namespace ClawMinigame {

/// Brings back the level that the player left, or fills the machine anew when no capsule was left in it.
class LevelHandler {
public:
    LevelHandler(HubAreaType area, ItemsManager& items, ObstaclesManager& obstacles);

    void CreateLevel(const LevelData& level, const SpawnablesData& spawnables, bool isRefillForced);
    bool HasGeneratedNewLevel() const { return hasGeneratedNewLevel; }

    /// As the machine is now. What the function changes in the store is saved together with it.
    void SaveLevel(const std::function<void()>& changeStore = [] {}) const;

private:
    bool TryResume(const SpawnablesData& spawnables);

    HubAreaType area;
    LevelFile file;
    ItemsManager& items;
    ObstaclesManager& obstacles;
    bool hasGeneratedNewLevel = false;
};

}  // namespace ClawMinigame
