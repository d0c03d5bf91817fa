#pragma once

#include "game/ClawMinigame/Background/CameraController.h"
#include "game/ClawMinigame/CharSkinsLoader.h"
#include "game/ClawMinigame/ClawSwitcher.h"
#include "game/ClawMinigame/Claws/BasicClawController.h"
#include "game/ClawMinigame/Data/AssetLoader.h"
#include "game/ClawMinigame/Data/InventoryItemsTracker.h"
#include "game/ClawMinigame/Interface/UIManager.h"
#include "game/ClawMinigame/Level/LevelHandler.h"
#include "game/ClawMinigame/Tutorials/ClawTutorialsManager.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"

namespace ClawMinigame {

enum class GameMode { Debug, Tutorial, Normal };
ENUM_NAMES(GameMode, Debug, Tutorial, Normal)

/// Runs the claw machine of the player's area, turn by turn: chooses what a claw aims at, spends the turn,
/// does what the touched and won items do, and decides after each grab whether the game goes on, the machine
/// is filled anew or the player goes home. It owns all parts and drives them; none of them calls it.
class GameManager : public Shared::SceneHandlerBase {
public:
    FIELDS(GameManager, Shared::SceneHandlerBase, configData, cameraController, uiManager, charSkinsLoader,
           gameMode, basicClaw, powerUpClaws, itemsManager, obstaclesManager, backgroundController, fxManager,
           soundsPack, clawSoundsPack)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDestroyed() override;

    Shared::Scene SceneType() const override { return Shared::Scene::ClawMinigame; }
    Shared::ICharSkinsLoader* CharSkinsLoader() override { return charSkinsLoader.Get(); }
    void OnBundlesLoaded() override;
    void HandleBackButtonClick() override;

private:
    enum class GrabSequenceEndAction { Exit, ExitWithDelay, Reload, Continue };

    void Update() override;

    // The beginning
    void PrepareEnergy();
    void InitClaws(float halfWidth);
    void UseClaw(IClawController& claw);
    void StartGame();
    /// Prizes rain into an empty machine, and in the end everybody cheers.
    void ShowFilling(bool isUnderWay, FadeColor color);
    void HandleDailyRewardedPowerUp();
    LevelVariation CurrentLevelVariation() const;
    std::optional<int> BalanceTestVariant() const;

    // Claws
    void SetPowerUpClawOrResetClaw(ClawType type);
    void LockClawUntilRewardIsShown();
    void EnableItemsCollectionForClaw(bool hasMovedOntoClaw, engine::Vec3 place);
    void MoveClaw(Enums::Directions direction) { claws->Current().Move(direction); }
    void StopClaw() { claws->Current().Stop(); }
    void MoveClawToPosition(engine::Vec3 place) { claws->Current().MoveToPosition(place); }
    void ExecuteClawBeginDragEvent(engine::PointerEvent& event);
    void AddIgnoredItemToClaw(ItemBase& item, float delay) { claws->Current().IgnoreCollisions(item, delay); }

    // A grab
    void GrabItems();
    void SpendTurn();
    void ToggleBackgroundFade(bool isShown);
    void ProcessDetectedItemAction(ItemBase& item);
    void BurstBalloon(const ItemBase& balloon);
    void ObtainItems(const std::vector<CollectedItemData>& items);
    void SavePrizes(const std::vector<CollectedItemData>& items) const;
    void ProcessObtainedItemAction(const CollectedItemData& item);
    void PlayTrailSequence(int trail, const CollectedItemData& item);
    void OnTrailSequenceComplete(int trail);
    /// Gives the basic claw its turns where it has to go on, and tells what follows.
    GrabSequenceEndAction PrepareNextTurn();
    void ProcessGrabSequenceEndAction();

    // Rewards of ads
    void RechargeClawAndContinueGame(int energy);
    void HandlePowerUpAdReward();

    // The end
    bool IsAdPopupEnabled() const;
    bool IsRefillRequired() const;
    struct Exit {
        Shared::Scene scene{};
        float delay = 0;
        bool isOfferingEnergy = false;  // in a popup, first
        bool isAdShown = false;
    };
    void ExitGame(const Exit& exit);
    void ExitGameInterrupted();
    void LoadHubScene();
    void PrepareForSceneLoad();
    void UnloadDataAndSaveLevel();
    void FinishVisit();

    engine::AssetRef<GameConfig> configData;
    engine::Ref<CameraController> cameraController;
    engine::Ref<UIManager> uiManager;
    engine::Ref<ClawMinigame::CharSkinsLoader> charSkinsLoader;
    GameMode gameMode = GameMode::Normal;
    engine::Ref<BasicClawController> basicClaw;
    std::vector<engine::Ref<ClawControllerBase>> powerUpClaws;
    engine::Ref<ItemsManager> itemsManager;
    engine::Ref<ObstaclesManager> obstaclesManager;
    engine::Ref<BackgroundManager> backgroundController;
    engine::Ref<Effects::EffectsManager> fxManager;
    engine::AssetRef<Sound::ClawGameSoundsPackData> soundsPack;
    engine::AssetRef<Sound::ClawSoundsPackData> clawSoundsPack;

    float initialFixedTimeStep = 0;
    HubAreaType area{};
    std::optional<ClawSwitcher> claws;
    std::optional<LevelHandler> levelHandler;
    std::optional<ClawTutorialsManager> tutorialsManager;
    InventoryItemsTracker inventory;
    ClawType adLockedPowerUpType{};  // the power-up that an ad may pay for in this visit
    engine::Tween pendingExit;       // while it waits, there is no other one
    engine::AssetRef<Sound::ClawGameSoundtrackData> soundtrackData;
};

}  // namespace ClawMinigame
