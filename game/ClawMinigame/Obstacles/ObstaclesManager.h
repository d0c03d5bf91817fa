#pragma once

#include <functional>

#include "game/ClawMinigame/Claws/IClawProperties.h"
#include "game/ClawMinigame/Level/SavedLevel.h"
#include "game/ClawMinigame/Obstacles/IceBlock.h"
#include "game/Effects/EffectsManager.h"

namespace ClawMinigame {

/// Owns the smoke and the ice in the machine, and lets each claw break them in its own way, once in a grab.
/// The game manager drives it.
class ObstaclesManager : public engine::Component {
public:
    void Init(Effects::EffectsManager& newEffects,
              engine::AssetRef<Sound::ClawGameSoundsPackData> newSoundsPack);
    void SetCurrentClaw(const IClawProperties& newClaw) { claw = &newClaw; }
    void UpdateManually();

    /// Where the shooter's balloon has burst. It breaks one obstacle near that place.
    void SetShooterTarget(engine::Vec3 place);

    ObstacleBase& SpawnObstacle(ObstacleType type, engine::Vec3 position, int stage);
    /// With the items that lie around it.
    IceBlock& SpawnIceBlock(engine::Vec3 position, int stage);

    /// Items that no claw can reach.
    std::vector<engine::Ref<ItemBase>> GetBlockedItems() const;

    std::vector<SaveableObstacleData> GetSaveableObstaclesData() const;
    void LoadObstacles(const std::vector<SaveableObstacleData>& saved);

    /// How ice blocks get the items around them, and who hears when these are free.
    std::function<IceBlock::Items(engine::Transform& block)> freezeItems;
    engine::Callback<void(const IceBlock::Items& items)> itemsReleased;

    FIELDS(ObstaclesManager, engine::Component, obstaclesContainer, obstaclePrefabs)

private:
    bool IsReachedByGrab(const ObstacleBase& obstacle) const;
    bool IsProcessed(const ObstacleBase& obstacle) const;
    void Hit(ObstacleBase& obstacle);

    engine::Ref<engine::Transform> obstaclesContainer;
    engine::OrderedMap<ObstacleType, engine::AssetRef<engine::Template>> obstaclePrefabs;

    engine::Ref<Effects::EffectsManager> effects;
    engine::AssetRef<Sound::ClawGameSoundsPackData> soundsPack;
    const IClawProperties* claw = nullptr;
    float secondsOfGrab = 0;
    std::vector<engine::Ref<ObstacleBase>> obstacles;
    std::vector<engine::Ref<ObstacleBase>> processed;  // hit in this grab, or made by it
};

}  // namespace ClawMinigame
