/*
 * Runs the claw game's scene by connecting claws, items, obstacles, interface, camera and effects,
 * which report to it through events and callbacks. OnCreated settles energy and area and builds
 * the claws and the level handler; OnBundlesLoaded relies on these to load the area's content and
 * fill the machine; StartGame then opens the visit. After that, Update moves the parts on in a
 * fixed order, while the handlers switch claws and hold back collecting until a reward has been
 * shown. Debug mode takes its starting values from the config in place of the player's data.
 */
#include "game/ClawMinigame/GameManager.h"

#include "engine/physics/Physics.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Sound/Sounds.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/TempDataManager.h"

namespace ClawMinigame {

using engine::Vec3;

namespace {

SavedData::SavedDataManager& Saved() {
    return SavedData::SavedDataManager::Instance();
}

SavedData::AreaEnergy& Energy() {
    return Saved().HubData().energy;
}

}  // namespace

// ---- The beginning

void GameManager::OnCreated() {
    SceneHandlerBase::OnCreated();
    const float halfWidth = backgroundController->Ground().size.x / 2;
    // The step belongs to the physics as a whole and not to this scene, so the old value is kept
    // for OnDestroyed to put back.
    initialFixedTimeStep = engine::Physics::FixedStep();
    engine::Physics::SetFixedStep(configData->fixedTimeStep);
    // Must come before the area is read, since debug mode sets the current area in here.
    PrepareEnergy();
    area = Saved().PlayerData().CurrentArea();
    DynamicDifficultyManager::SetEnabled(configData->enableDynamicDifficulty);
    // Needs the area, which decides on the basic claw's trail, and must come before anything that
    // looks up a claw.
    InitClaws(halfWidth);
    const bool isDebug = gameMode == GameMode::Debug;
    IClawController& first = claws->Find(isDebug ? configData->debugInitialClawType : ClawType::BasicClaw);
    if (isDebug && first.Type() != ClawType::BasicClaw) {
        // Only a power-up claw gets its turns from the debug config; the basic one is left as it
        // is.
        first.SetRemainingTurnsCount(configData->debugInitialClawTurnsAmount);
    }
    uiManager->Init(*cameraController, first);
    // InitClaws has already subscribed UseClaw to the change of claws, and the interface has been
    // initialised, so both are ready for the first claw.
    claws->TrySet(first, ClawMode::Default);
    cameraController->SetBounds(-halfWidth, halfWidth);
    fxManager->Init(cameraController->GetCamera(), nullptr);
    levelHandler.emplace(area, *itemsManager, *obstaclesManager);
    tutorialsManager.emplace(*uiManager);
    tutorialsManager->CheckAndTryExecuteTutorial(Enums::ClawTutorials::GrabButtonTutorial);
}

// Makes sure that a visit starts with energy: debug mode sets the configured amount, otherwise a
// player without regular energy gets one bar and a warning is logged.
void GameManager::PrepareEnergy() {
    constexpr int RESTORED_ENERGY_AMOUNT = 1;
    if (gameMode == GameMode::Debug) {
        Saved().PlayerData().SetCurrentArea(configData->debugArea);
        Energy().SetEnergy(static_cast<float>(configData->debugInitialEnergy));
    } else if (!Energy().HasRegularEnergy()) {
        Energy().SetEnergy(RESTORED_ENERGY_AMOUNT);
        engine::LogWarning("Restored {} energy bar. Nobody should come to the claw game without any.",
                           RESTORED_ENERGY_AMOUNT);
    }
}

void GameManager::InitClaws(float halfWidth) {
    constexpr float BOUNDS_PADDING = 1.75f;
    std::vector<IClawController*> all{&*basicClaw};
    for (const auto& each : powerUpClaws) {
        all.push_back(&*each);
    }
    claws.emplace(std::move(all));
    claws->ClawChanged.Subscribe(this, &GameManager::UseClaw);
    basicClaw->ToggleTrail(area == HubAreaType::Beach);
    // The padding keeps claws off the edges: ground 20 wide has a half width of 10, which lets
    // them move from -8.25 to 8.25. The camera's bounds use the full half width.
    const float reach = halfWidth - BOUNDS_PADDING;
    for (IClawController* each : claws->All()) {
        each->Init(*configData, cameraController->GetCamera(), itemsManager->ItemsContainer(),
                   {.min = -reach, .max = reach}, clawSoundsPack);
    }
}

// Passes a change of claw on to everything that keeps a current claw, so that interface, items and
// obstacles agree on it. A new part that depends on the claw must be told here too.
void GameManager::UseClaw(IClawController& claw) {
    uiManager->SetCurrentClaw(claw);
    itemsManager->SetCurrentClaw(claw);
    obstaclesManager->SetCurrentClaw(claw);
    uiManager->SelectPowerUpButton(claw.Type());
}

LevelVariation GameManager::CurrentLevelVariation() const {
    if (gameMode == GameMode::Debug) {
        return configData->levelVariation;
    }
    return Saved().PlayerData().IsAreaComplete(area) ? LevelVariation::Completed : LevelVariation::Normal;
}

std::optional<int> GameManager::BalanceTestVariant() const {
    if (gameMode != GameMode::Debug) {
        return AbTesting::AbTestingManager::FindActiveVariant(AbTesting::AbTest::Balance);
    }
    const int variant = configData->balanceTestVariant;
    // The config cannot hold an empty value, so a negative number stands for none and leads to the
    // default level, while 0 is a variant.
    return variant < 0 ? std::nullopt : std::optional(variant);
}

// Loads the area's content and hands it out. The managers are initialised and linked before
// CreateLevel, which works through the items and obstacles managers that the level handler was
// given in OnCreated.
void GameManager::OnBundlesLoaded() {
    const bool isDebug = gameMode == GameMode::Debug;
    charSkinsLoader->Initialize();
    // Outside debug mode the levels are those for Android, whatever the device.
    const BuildPlatform platform = isDebug ? configData->debugPlatform : BuildPlatform::Android;
    const auto levelData =
        AssetLoader::LoadClawLevel(area, CurrentLevelVariation(), platform, BalanceTestVariant());
    const auto spawnablesData = AssetLoader::LoadClawSpawnables(area);
    soundtrackData = AssetLoader::LoadSoundtrackData(area);

    basicClaw->SetSkin(*Shared::LoadClawSkinData(area));
    // Drawn anew on each load, so another claw may be the one offered for an ad next time.
    adLockedPowerUpType =
        Utils::GetRandomItem<ClawType>({ClawType::Magnet, ClawType::BigClaws, ClawType::RainbowVacuum});
    uiManager->LateInit(*configData, adLockedPowerUpType);
    uiManager->SetPanelSkin(*AssetLoader::LoadClawUISkinData(area));
    uiManager->SetPanelWidth(backgroundController->Left().GetTransform().Position(),
                             backgroundController->Right().GetTransform().Position());
    backgroundController->Init(*AssetLoader::LoadClawBackgroundObjects(area),
                               cameraController->GetTransform());
    obstaclesManager->Init(*fxManager, soundsPack);
    itemsManager->Init({.config = *configData,
                        .area = area,
                        .background = *backgroundController,
                        .effects = *fxManager,
                        .soundsPack = soundsPack},
                       claws->Current());
    // Items and obstacles are linked only through these two callbacks: a block of ice asks which
    // items it may freeze, and later hands them back for release.
    obstaclesManager->freezeItems = [this](engine::Transform& block) {
        return itemsManager->GetFilteredItemsForIceBlock(block);
    };
    obstaclesManager->itemsReleased = {&*itemsManager, &ItemsManager::ReleaseItemsFromIceBlock};
    levelHandler->CreateLevel(*levelData, *spawnablesData, isDebug && configData->debugForceItemsRefill);
    // The tracker starts with what was kept across a reload, so the interface has to show those
    // prizes before any new one is won.
    if (const auto prizes = inventory.Items(); !prizes.empty()) {
        uiManager->UpdateInventoryButton(prizes);
        uiManager->UpdateInventory(prizes);
    }
    Utils::TempDataManager::Instance().hasReturnedFromDressUp = false;
    Utils::TempDataManager::Instance().hasActivatedClothesHintPopup = false;
    // The things in the machine come to rest meanwhile.
    const float delay = 2 * configData->physicsModeUpdateTime;
    // With an update time of 1 second, the loading screen stays for 2 more. If the call returns
    // false, the game is started here instead, without the wait.
    if (!Shared::TransitionController::Instance().TryHideLoadingScreen(delay,
                                                                       {this, &GameManager::StartGame})) {
        StartGame();
    }
}

void GameManager::StartGame() {
    constexpr int MUSIC_TRACK = 0;
    // Comes first, so that a reward waiting to be shown locks the claw before the level starts.
    HandleDailyRewardedPowerUp();
    Sound::SoundManager::Instance().FadeInSfx();
    Sound::PlayBackgroundTracks(soundtrackData, MUSIC_TRACK);
    backgroundController->Spectators().Arrive();
    // The filling is shown only for a newly generated level, not for a restored one or in debug
    // mode. ShowFilling hears of its progress.
    itemsManager->HandleLevelStart(gameMode != GameMode::Debug && levelHandler->HasGeneratedNewLevel(),
                                   {this, &GameManager::ShowFilling});
    Tracking::TrackingManager::TrackClawGame();
}

// Fades the background while the filling is under way. The call that reports its end lifts the
// fade and sets off the cheering and confetti.
void GameManager::ShowFilling(bool isUnderWay, FadeColor color) {
    constexpr Vec3 ABOVE_HEAP{0, 5, 0};
    backgroundController->ToggleFade(isUnderWay, color);
    if (!isUnderWay) {
        backgroundController->Spectators().Celebrate();
        fxManager->PlayEffect(Effects::EffectType::PartyConfetti, ABOVE_HEAP);
    }
}

void GameManager::HandleDailyRewardedPowerUp() {
    auto& reward = Utils::TempDataManager::Instance().unlockedPowerUpFromDailyRewards;
    // Taking the reward also empties its place, so that a reload does not show it a second time.
    if (const auto type = std::exchange(reward, std::nullopt)) {
        // The claw is locked only if the popup really opens, because the end of the popup's
        // sequence is what unlocks it. Otherwise the counts are shown at once.
        if (uiManager->ShowRewardedPowerUpItemsPopup(*type)) {
            LockClawUntilRewardIsShown();
        } else {
            uiManager->ShowPowerUpCounts();
        }
    }
}

// ---- Wiring

void GameManager::OnEnabled() {
    SceneHandlerBase::OnEnabled();
    // All claws are heard, not just the current one, so changing claws needs no new subscriptions.
    for (IClawController* each : claws->All()) {
        subscriptions.Add(each->GrabSequenceStarted, this, &GameManager::GrabItems);
        subscriptions.Add(each->ItemDetected, this, &GameManager::ProcessDetectedItemAction);
        subscriptions.Add(each->ItemsReleased, this, &GameManager::ObtainItems);
    }
    subscriptions.Add(uiManager->MoveButtonPressed, this, &GameManager::MoveClaw);
    subscriptions.Add(uiManager->MoveButtonReleased, this, &GameManager::StopClaw);
    // The button and a claw's own GrabSequenceStarted both end in GrabItems.
    subscriptions.Add(uiManager->GrabButtonClicked, this, &GameManager::GrabItems);
    subscriptions.Add(uiManager->HomeButtonClicked, this, &GameManager::ExitGameInterrupted);
    subscriptions.Add(uiManager->PowerUpButtonClicked, this, &GameManager::SetPowerUpClawOrResetClaw);
    // The energy popup has two ways out: closing it leads back to the hub, while its reward
    // recharges the claw and the game goes on.
    subscriptions.Add(uiManager->EnergyPopupClosed, this, &GameManager::LoadHubScene);
    subscriptions.Add(uiManager->EnergyPopupRewardObtained, this, &GameManager::RechargeClawAndContinueGame);
    subscriptions.Add(uiManager->PowerUpPopupRewardObtained, this, &GameManager::HandlePowerUpAdReward);
    subscriptions.Add(uiManager->ItemsPopupSequenceCompleted, this,
                      &GameManager::EnableItemsCollectionForClaw);
    subscriptions.Add(itemsManager->ItemCollisionDisabled, this, &GameManager::AddIgnoredItemToClaw);
    subscriptions.Add(backgroundController->TouchListener().PressedDown, this,
                      &GameManager::MoveClawToPosition);
    subscriptions.Add(backgroundController->TouchListener().Dragged, this,
                      &GameManager::ExecuteClawBeginDragEvent);

    // These are heard to the end: this object is switched off behind the loading screen.
    GetSceneLoader().LoadingScreenActivated.Subscribe(this, &GameManager::PrepareForSceneLoad);
    GetSceneLoader().LoadingScreenShown.Subscribe(this, &GameManager::UnloadDataAndSaveLevel);
    GetSceneLoader().SceneTracked.Subscribe(this, &GameManager::FinishVisit);
}

void GameManager::OnDestroyed() {
    engine::Physics::SetFixedStep(initialFixedTimeStep);
}

// ---- Every frame

void GameManager::Update() {
    // Claws move first, so that items, obstacles and the screen position below go by where the
    // claw is in this frame.
    claws->UpdateManually();
    itemsManager->UpdateManually();
    obstaclesManager->UpdateManually();
    // Measured once, before the camera moves, so camera and interface work with the same value.
    const float clawScreenX = cameraController->GetCamera().WorldToScreen(claws->Current().Position()).x;
    cameraController->UpdatePositionX(clawScreenX);
    uiManager->UpdateManually(clawScreenX);
    fxManager->UpdateManually();
    backgroundController->UpdateManually();
}

// ---- Claws

void GameManager::SetPowerUpClawOrResetClaw(ClawType type) {
    IClawController& claw = claws->Find(type);
    // No change while the current claw has no turns left or is still collecting, nor back to a
    // basic claw that has none.
    if ((type == ClawType::BasicClaw && claw.RemainingTurns() <= 0) ||
        claws->Current().RemainingTurns() <= 0 || claws->Current().IsCollectingItems()) {
        return;
    }
    if (type == ClawType::BasicClaw) {
        claws->TrySet(claw, ClawMode::Default);
        return;
    }
    // A power-up claw gets as many turns as the player owns of it, set before it becomes current:
    // 3 owned give 3 turns. With none owned, the current claw stays.
    const int owned = Saved().StoreData().GetClawPowerUpData().Get(type);
    if (owned > 0) {
        claw.SetRemainingTurnsCount(owned);
        claws->TrySet(claw, ClawMode::IAPPowerUp);
    }
}

// Two switches are needed: the first stops collecting now, the second keeps the end of a claw's
// transition from turning it on again. EnableItemsCollectionForClaw undoes both.
void GameManager::LockClawUntilRewardIsShown() {
    claws->Current().ToggleItemsCollection(false);
    claws->Current().enableItemsCollectingOnTransitionEnd = false;
}

void GameManager::EnableItemsCollectionForClaw(bool hasMovedOntoClaw, Vec3 place) {
    IClawController& claw = claws->Current();
    // The flash, sparkles and sound belong to a reward that has flown onto the claw. Collecting is
    // unlocked below in either case, or the claw would stay locked.
    if (hasMovedOntoClaw) {
        claw.PlayFlashColorAnimation();
        fxManager->PlayEffect(Effects::EffectType::SparklesExplode, place);
        Sound::PlaySound(Sound::ClawSound::ActivatePowerUp, clawSoundsPack);
    }
    claw.ToggleItemsCollection(true);
    claw.enableItemsCollectingOnTransitionEnd = true;
}

void GameManager::ExecuteClawBeginDragEvent(engine::PointerEvent& event) {
    engine::Object& claw = claws->Current().GameObject();
    // The drag began on the background, so the event is redirected to the claw, and the claw's
    // handler, if it has one, is told of the beginning here.
    event.dragTarget = claw;
    if (auto* handler = claw.Get<engine::DragHandler>()) {
        handler->OnBeginDrag(event);
    }
}

}  // namespace ClawMinigame
