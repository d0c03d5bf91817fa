#pragma once

#include "game/ClawMinigame/Background/BackgroundManager.h"
#include "game/ClawMinigame/Claws/IClawProperties.h"
#include "game/ClawMinigame/Data/GameConfig.h"
#include "game/ClawMinigame/Items/ItemsSpawner.h"
#include "game/ClawMinigame/Items/RefillAnimation.h"
#include "game/ClawMinigame/Level/SavedLevel.h"
#include "game/Effects/EffectsManager.h"
#include "game/Sound/Data/ClawGameSound.h"

namespace ClawMinigame {

/// What a claw may aim at: an item, or the floor where there is none.
struct GrabTarget {
    engine::Ref<engine::Transform> transform;
    float radius = 0;
};

/// Owns everything in the machine that can be won or bursts: fills it, keeps it within the walls, wakes it
/// around a claw that grabs, and freezes it. The game manager drives it.
class ItemsManager : public engine::Component {
public:
    /// The item must pass through the claw for so many seconds.
    engine::Event<void(ItemBase& item, float delay)> ItemCollisionDisabled;

    struct Services {
        const GameConfig& config;
        HubAreaType area;
        const BackgroundManager& background;
        Effects::EffectsManager& effects;
        engine::AssetRef<Sound::ClawGameSoundsPackData> soundsPack;
    };
    void Init(const Services& newServices, const IClawProperties& newClaw);
    void SetCurrentClaw(const IClawProperties& newClaw) { claw = &newClaw; }
    void UpdateManually();

    // ---- The level

    void CreateNewLevel(const LevelData& level, const SpawnablesData& spawnables);
    /// With the flag, keys of pets that have other names now are changed in the list itself.
    void LoadSavedItems(ClawSaveableItemsData& level, const SpawnablesData& spawnables, bool areKeysFixed);
    std::vector<SaveableItemData> GetSaveableItemsData() const;
    int InitialItemsCount() const { return initialItemsCount; }

    /// Bubbles may come from now on. A new filling drops in, and the machine is tinted meanwhile.
    void HandleLevelStart(bool isFillingNew, engine::Callback<void(bool isShown, FadeColor color)> fade);
    bool IsPlayingRefillAnimation() const { return refillAnimation.IsPlaying(); }
    /// Before the scene is left, and when it is not left after all.
    void ClearState();
    void Reinitialize();

    // ---- For the claws

    /// The highest item near this place of the x axis.
    GrabTarget GetTargetAtPosition(float x) const;
    /// Any item around the claw.
    GrabTarget GetRandomTargetInRange(float range) const;
    /// Nobody is to be grabbed where he only seems to be.
    void HideFromClaw();
    engine::Transform& ItemsContainer() const { return *itemsContainer; }

    /// Wakes the items around the claw. They go back to their default state when the time, which begins here,
    /// is over. Not enabled, it only sets the time.
    void TogglePhysics(bool isEnabled, float time);
    void TogglePhysicsDelayed(bool isEnabled, float time, float delay);
    void AddExplosionForceAtPosition(engine::Vec2 point, float time);

    /// Freezes the items around an ice block, and frees them.
    std::vector<engine::Ref<ItemBase>> GetFilteredItemsForIceBlock(engine::Transform& block);
    void ReleaseItemsFromIceBlock(const std::vector<engine::Ref<ItemBase>>& frozen);

    bool IsAnyItemOfTypeExists(ItemType type) const;

    FIELDS(ItemsManager, engine::Component, itemsContainer, itemBubblesContainer, itemBubblePrefab)

protected:
    void OnDestroyed() override;

private:
    void UpdateItems();
    void UpdateBubbles();
    void UpdateFill();
    /// The last ones don't lie there as if they were forgotten.
    void LetLookOut();
    /// The friend below the claw can hardly wait.
    void LetHope();
    void SubscribeToBubbles();
    /// A new filling is glad to be here: a wave runs through it from wall to wall.
    void MakeWave();

    GrabTarget Floor() const;
    bool IsTarget(const ItemBase& item) const;
    bool IsAwake() const { return secondsSinceWaking < config->physicsModeUpdateTime; }
    void TryFixItemPosition(ItemBase& item);
    void FreeFromWall(ItemBase& item);
    void TogglePhysicsAtPosition(engine::Vec2 point, float radius, float time);
    void TrySpawnNewClothItem(const SpawnablesData& spawnables);
    void MoveToContainer(ItemBase& item);
    bool ReleaseItemFromBubble(ItemBase& item);
    bool IsHeld(const ItemBase& item) const;

    /// Those that lie in the machine and in no ice block, also while a claw holds them.
    template <class Visitor>
    void ForFreeItems(Visitor&& visit) const {
        for (const engine::Ref<ItemBase>& each : contents.items) {
            if (!each->IsDeactivated() && !each->IsAffectedByObstacle(ObstacleType::IceBlock)) {
                visit(*each);
            }
        }
    }

    // At the origin of the world, neither turned nor scaled.
    engine::Ref<engine::Transform> itemsContainer;
    engine::Ref<engine::Transform> itemBubblesContainer;
    engine::AssetRef<engine::Template> itemBubblePrefab;

    bool isInitialized = false;
    bool hasLevelStarted = false;
    const IClawProperties* claw = nullptr;
    const GameConfig* config = nullptr;
    engine::Ref<Effects::EffectsManager> effects;
    engine::AssetRef<Sound::ClawGameSoundsPackData> soundsPack;
    engine::Ref<engine::BoxShape> ground;
    engine::Rect bounds;

    ItemsInMachine contents;
    std::optional<ItemsSpawner> spawner;
    RefillAnimation refillAnimation;
    int initialItemsCount = 0;
    float fill = 1;  // the share of the items that are left
    float secondsSinceWaking = 0;
    float untilNextLook = 0;
    const ItemBase* hopeful = nullptr;  // the last one that the claw hung above
    float untilNextHope = 0;
    engine::Tween delayedWaking;
};

}  // namespace ClawMinigame
