#include "game/HubArea/HubManagerBase.h"

#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/HubArea/TalkBubble/TalkBubbleData.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;

// ---- Building

void HubManagerBase::OnCreated() {
    SceneHandlerBase::OnCreated();
    SavedDataManager::Instance().PlayerData().SetCurrentArea(areaType);
    occupiableObjectsMediator.emplace(*toysManager, *hubObjectsManager);
    tradingItemsHandler.emplace(AbTesting::AbTestingManager::GetBalanceTestDataVariant(
        defaultTradingItemsData, balanceTestTradingItemsData));
    gameCamera->Init(cameraBoundsData);
    gridSystem->Init(gameCamera->GetCamera());
    inputManager->Init();
    fxManager->Init(gameCamera->GetCamera(), &engine::RectOf(battery->Owner()));
    InitPombits();
    toysManager->Init(*gridSystem, hubDataHolder->EnergyAccumulationData(), *fxManager, *worldFade,
                      *pombitsManager, soundsPack);
    hubObjectsManager->Init(*gridSystem, hubDataHolder->EnergyAccumulationData(), *fxManager, soundsPack);
    offlineEnergyHandler.emplace(areaType, hubDataHolder->EnergyAccumulationData());
    engine::Transform& camera = gameCamera->GetCamera().GetTransform();
    camera.SetPosition({CameraStartingPosition(), camera.Position().y, camera.Position().z});

    GetSceneLoader().LoadingScreenActivated.Subscribe(this, &HubManagerBase::DisableInput);
    GetSceneLoader().LoadingScreenShown.Subscribe(this, &HubManagerBase::DisableManager);
    engine::Application::Paused().Subscribe(this, [this](bool isPaused) {
        if (isPaused) {  // a phone may end the game without another word
            offlineEnergyHandler->UpdateTimestamp();
        }
    });
}

void HubManagerBase::InitPombits() {
    pombitsManager->Init({.gameCamera = *gameCamera,
                          .gridSystem = *gridSystem,
                          .charactersData = *hubDataHolder->GetCharactersData(areaType),
                          .matchScheme = matchScheme,
                          .mergeProgressData = hubDataHolder->GetMergeProgressData(areaType),
                          .fxManager = *fxManager,
                          .energyAccumulationData = hubDataHolder->EnergyAccumulationData(),
                          .occupiableObjectsMediator = *occupiableObjectsMediator,
                          .soundsPack = soundsPack,
                          .talkBubbleData = talkBubbleAreaData,
                          .canPartyBegin = {}});
}

// ---- Wiring

void HubManagerBase::OnEnabled() {
    SceneHandlerBase::OnEnabled();
    pombitsManager->OnEnableManual(inputManager->CharDrag());
    toysManager->OnEnableManual(*inputManager);
    hubObjectsManager->OnEnableManual(*inputManager);
    pombitsManager->GetEnergyUpdateHandler().BatteryStatusUpdated.Subscribe(this,
                                                                            &HubManagerBase::UpdateBattery);
    toysManager->GetEnergyUpdateHandler().BatteryStatusUpdated.Subscribe(this,
                                                                         &HubManagerBase::UpdateBattery);
    hubObjectsManager->GetEnergyUpdateHandler().BatteryStatusUpdated.Subscribe(
        this, &HubManagerBase::UpdateBattery);
    inputManager->GiftBoxHandler().TouchEnded.Subscribe(this, &HubManagerBase::OpenGiftBox);
    inputManager->CharDrag().CharDraggedOnChar.Subscribe(this,
                                                         &HubManagerBase::HandleInteractionBetweenPombits);
}

void HubManagerBase::OnDisabled() {
    SceneHandlerBase::OnDisabled();
    pombitsManager->OnDisableManual(inputManager->CharDrag());
    toysManager->OnDisableManual(*inputManager);
    hubObjectsManager->OnDisableManual(*inputManager);
    pombitsManager->GetEnergyUpdateHandler().BatteryStatusUpdated.Unsubscribe(this);
    toysManager->GetEnergyUpdateHandler().BatteryStatusUpdated.Unsubscribe(this);
    hubObjectsManager->GetEnergyUpdateHandler().BatteryStatusUpdated.Unsubscribe(this);
    inputManager->GiftBoxHandler().TouchEnded.Unsubscribe(this);
    inputManager->CharDrag().CharDraggedOnChar.Unsubscribe(this);
}

void HubManagerBase::OnDestroyed() {
    offlineEnergyHandler->UpdateTimestamp();
}

// ---- The world

void HubManagerBase::OnBundlesLoaded() {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    Utils::TempDataManager& temporary = Utils::TempDataManager::Instance();

    hubObjectsManager->InitializeWorldObjects();
    hubObjectsManager->UpdateVendingMachineState(true, false);
    toysManager->InitializeToys(*hubDataHolder->ToysDataVariant());
    pombitsManager->SpawnPombits(CameraStartingPosition());
    EnableInput();
    battery->Init(hubDataHolder->EnergyAccumulationData()->maxEnergyAccumulationInHub);
    for (const auto& bar : {coinsBar, materialsBar}) {
        bar->SetInteractable(false);  // there is no shop to go to
    }
    coinsBar->SetAmount(player.Coins());
    materialsBar->SetAmount(player.Materials());
    if (!temporary.hasReturnedFromClawGame) {
        ChargeBatteryForAbsence();
    }
    if (player.IsAreaComplete(areaType)) {
        TryUnlockNextArea();
    }
    Sound::SoundManager::Instance().FadeInSfx();
    constexpr int MUSIC_TRACK = 0;
    Sound::PlayBackgroundTracks(soundtrackData, MUSIC_TRACK);
    Shared::TransitionController::Instance().TryHideLoadingScreen();

    temporary.hasReturnedFromClawGame = false;
    temporary.hasReturnedFromDressUp = false;
    temporary.hasActivatedClothesHintPopup = false;
}

void HubManagerBase::ChargeBatteryForAbsence() {
    const float energy = offlineEnergyHandler->TakeOfflineEnergy(pombitsManager->PombitsCount());
    const int whole = static_cast<int>(energy);
    if (whole > 0) {
        battery->AddEnergyAmount(whole);
    }
    UpdateBattery(energy - static_cast<float>(whole));
}

void HubManagerBase::UpdateBattery(float amount) {
    if (amount > 0) {
        battery->UpdateEnergyProgress(amount);
    }
}

void HubManagerBase::TryUnlockNextArea() {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    const auto next = mapProgressionLocksData->TryGetUnlockableArea(areaType);
    if (next && !player.IsAreaUnlocked(*next)) {
        player.ToggleAreaLock(*next, true);
    }
}

// ---- Every frame

void HubManagerBase::Update() {
    inputManager->UpdateManually();
    toysManager->UpdateManually();
    pombitsManager->UpdateManually();
    tradingItemsHandler->UpdateTradingItemsData();
    fxManager->UpdateManually();
}

// ---- What happens in the hub

void HubManagerBase::OpenGiftBox(Toys::GiftBoxBase& box) {
    if (toysManager->TryOpenGiftBox(static_cast<Toys::GiftBox&>(box))) {
        materialsBar->SetAmountWithAnimation(SavedDataManager::Instance().PlayerData().Materials());
    } else if (!box.isOpened) {
        materialsBar->PlayNotEnoughAnimation();
    }
}

void HubManagerBase::HandleInteractionBetweenPombits(CharControllerBase& dragged, CharControllerBase& other) {
    const auto replacePet = [this](CharControllerBase& oldPet, CharControllerBase& newPet) {
        inputManager->CharDrag().CharStageChanged.Raise(oldPet, newPet);
    };
    if (pombitsManager->MergePombits(dragged, other, {this, replacePet}, {})) {
        toysManager->TrySetToysEnergyMultiplier();
        return;
    }
    const bool likesBubbles = engine::Random::Below(2) == 1;
    if (likesBubbles && dragged.GetCharType() == CharType::Adult) {
        dragged.TryBubbleBlowAtChar(other, true);
    } else {
        dragged.TryTalk(other, true);
    }
}

void HubManagerBase::HandleBackButtonClick() {
    GetSceneLoader().LoadScene(Shared::Scene::Intro, false);
}

}  // namespace HubArea
