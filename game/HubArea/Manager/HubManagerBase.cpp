/*
 * Builds one hub area when the scene is made, ties the parts together when it is enabled, fills
 * the world once the content has arrived and then drives the parts frame by frame. OnCreated makes
 * the helpers that the later callbacks dereference without a check, so it has to come first.
 * OnEnabled does nearly all of the wiring between input, UI, toys and pets. The flag isOpen goes
 * up at the end of OnBundlesLoaded and down in Close, and it tells OnPaused and OnDestroyed
 * whether the time of an absence is theirs to handle.
 */
#include "game/HubArea/Manager/HubManagerBase.h"

#include "engine/app/Application.h"
#include "framework/Base/SavedData.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/HubArea/Chars/PombitsDragReactions.h"
#include "game/HubArea/TalkBubble/TalkBubbleData.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/HubArea/UI/SkipTimePopup.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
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
    // InitPombits dereferences this mediator, so it has to be made before that call.
    occupiableObjectsMediator.emplace(*toysManager, *hubObjectsManager);
    // Takes the last type of the area's progression, so that list must hold at least one entry:
    // back() on an empty one is undefined.
    dailyRewardsHandler.emplace(dailyRewardsData,
                                hubDataHolder->GetMergeProgressData(areaType).TypesForProgression().back());
    tradingItemsHandler.emplace(AbTesting::AbTestingManager::GetBalanceTestDataVariant(
        defaultTradingItemsData, balanceTestTradingItemsData));
    // The camera goes first, because the grid, the effects and the pets are all handed the camera
    // or its mover below.
    gameCamera->Init(cameraBoundsData);
    gridSystem->Init(gameCamera->GetCamera());
    inputManager->Init();
    fxManager->Init(gameCamera->GetCamera(), &uiManager->Buttons().Claw().GetRect());
    // The UI gets a question to ask, not an answer, so it sees whether a sequence is playing at
    // the moment it asks.
    uiManager->Init(*fxManager, *gameCamera,
                    {this, [this] { return sequenceManager->IsAnySequencePlaying(); }},
                    hubDataHolder->EnergyAccumulationData()->maxEnergyAccumulationInHub);
    // For the effects the battery also counts as hidden while a popup is open, even if it is
    // itself visible.
    fxManager->isBatteryHidden = {
        this, [this] { return !uiManager->IsBatteryVisible() || uiManager->IsAnyPopupOpen(); }};
    InitPombits();
    toysManager->Init(*gridSystem, hubDataHolder->EnergyAccumulationData(), *fxManager, *worldFade,
                      *pombitsManager, soundsPack);
    hubObjectsManager->Init(*gridSystem, hubDataHolder->EnergyAccumulationData(), foodItemsData, *fxManager,
                            soundsPack);
    // The price of skipping is looked up in the popup when the house asks for it, not fixed here.
    house->Init(hubDataHolder->GetCharactersData(areaType), *fxManager, soundsPack,
                hubDataHolder->HatchTimeData(),
                {this, [this] { return uiManager->Popups().GetSkipTimePopup().FindPrice(); }});
    InitSequences();
    InitTutorials();
    offlineEnergyHandler.emplace(areaType, hubDataHolder->EnergyAccumulationData());
    // Only x is set for the area; height and depth stay as the scene placed them.
    engine::Transform& camera = gameCamera->GetCamera().GetTransform();
    camera.SetPosition({CameraStartingPosition(), camera.Position().y, camera.Position().z});

    GetSceneLoader().LoadingScreenActivated.Subscribe(this, &HubManagerBase::Close);
    GetSceneLoader().LoadingScreenShown.Subscribe(this, &HubManagerBase::DisableManager);
    engine::Application::Paused().Subscribe(this, &HubManagerBase::OnPaused);
}

void HubManagerBase::InitPombits() {
    // Runs after the camera, the grid, the effects and the mediator are ready, since it passes
    // them on by dereferencing. The party condition is a callback, so it is judged when a party is
    // about to begin.
    pombitsManager->Init(
        {.gameCamera = *gameCamera,
         .gridSystem = *gridSystem,
         .charactersData = *hubDataHolder->GetCharactersData(areaType),
         .matchScheme = matchScheme,
         .mergeProgressData = hubDataHolder->GetMergeProgressData(areaType),
         .fxManager = *fxManager,
         .energyAccumulationData = hubDataHolder->EnergyAccumulationData(),
         .occupiableObjectsMediator = *occupiableObjectsMediator,
         .soundsPack = soundsPack,
         .talkBubbleData = talkBubbleAreaData,
         .canPartyBegin = {this, [this] { return !sequenceManager->IsAnySequencePlaying(); }}});
}

// ---- Wiring

std::array<EnergyUpdateHandler*, 3> HubManagerBase::EnergyMakers() const {
    // Whatever is listed here reports to the battery in OnEnabled. A new source of energy needs an
    // entry here, and the array size in the header must grow with it.
    return {&pombitsManager->GetEnergyUpdateHandler(), &toysManager->GetEnergyUpdateHandler(),
            &hubObjectsManager->GetEnergyUpdateHandler()};
}

void HubManagerBase::OnEnabled() {
    SceneHandlerBase::OnEnabled();
    // Has to stay ahead of the two OnEnableManual calls, which receive the same input manager and
    // may listen to the same drags.
    TellPetsWhoIsDragged();
    toysManager->OnEnableManual(*inputManager);
    hubObjectsManager->OnEnableManual(*inputManager);
    for (EnergyUpdateHandler* energy : EnergyMakers()) {
        subscriptions.Add(energy->BatteryStatusUpdated, &*uiManager, &UIManager::UpdateBattery);
    }
    subscriptions.Add(fxManager->EnergyArrived, &*uiManager, &UIManager::SwallowEnergy);
    subscriptions.Add(uiManager->ClawButtonClicked, this, &HubManagerBase::ProcessClawButtonClickActions);
    subscriptions.Add(uiManager->MapButtonClicked, this, &HubManagerBase::LoadMap);
    subscriptions.Add(uiManager->ShopPopupOpened, this, [this] {
        uiManager->Popups().GetShopPopup().ExpectFirstVisit(hubObjectsManager->IsVendingMachineDue());
    });
    subscriptions.Add(uiManager->ShopPopupClosed, this, &HubManagerBase::TryPlayShopBagSequence);
    // Seating goes off when the popup begins to open and comes back only when it has closed, so
    // the opening itself is covered too.
    subscriptions.Add(uiManager->Popups().PopupOpening, this,
                      [this](Shared::UIElement popup, float, bool) { ToggleAutoSeating(popup, false); });
    subscriptions.Add(uiManager->Popups().PopupClosed, this,
                      [this](Shared::UIElement popup, bool, bool) { ToggleAutoSeating(popup, true); });
    subscriptions.Add(uiManager->InventoryItemClicked, this, &HubManagerBase::TryShowFeedingStationHint);
    subscriptions.Add(uiManager->DailyRewardPopupClosed, this, &HubManagerBase::HandleUnlockedDailyReward);
    // Watching the advertisement for materials pays out through the same gift sequence as other
    // claw gifts.
    subscriptions.Add(uiManager->MaterialAdPopupRewardObtained, this,
                      [this] { TryPlayClawGiftSequence(ClawRewards::RewardContainerType::ClawGift); });
    subscriptions.Add(uiManager->SkipTimePopupRewardObtained, this, &HubManagerBase::SkipCharCapsuleTimer);
    subscriptions.Add(uiManager->Bars().PermanentBarVisibilityUpdated, this,
                      &HubManagerBase::CheckIfAnyHubItemsAreAvailable);
    subscriptions.Add(inputManager->GiftBoxHandler().TouchEnded, this, &HubManagerBase::TryOpenGiftBox);
    subscriptions.Add(inputManager->HouseHandler().TouchEnded, this,
                      [this](InteractableWorldObject&) { TryOpenInventory(); });
    subscriptions.Add(inputManager->CharDrag().CharDraggedOnHouse, this,
                      [this](CharControllerBase&) { TryOpenInventory(); });
    subscriptions.Add(inputManager->VendingMachineHandler().TouchEnded, this, &HubManagerBase::TryOpenShop);
    // UnlockCapsuleSpot does not show the spending itself. It is shown from here when the house
    // reports the slot as unlocked, and the paid gift boxes below work the same way.
    subscriptions.Add(house->CapsuleSlotUnlocked, this, [this](House::CapsuleSpot& spot) {
        uiManager->Bars().PlayMaterialsSpendSequence(spot.Price(), spot.GetTransform().Position());
    });
    subscriptions.Add(toysManager->Gifts().Paid, this, [this](Toys::GiftBox& box) {
        uiManager->Bars().PlayMaterialsSpendSequence(box.price, box.GetCenterPosition());
    });
    subscriptions.Add(toysManager->WardrobeInteractionStarted, this,
                      &HubManagerBase::DisableInputAndLoadDressUp);
    subscriptions.Add(inputManager->CharHandler().CapsuleTouchStarted, this,
                      &HubManagerBase::HatchCharCapsule);
    subscriptions.Add(inputManager->ClothCapsuleHandler().CapsuleTouchStarted, this,
                      &HubManagerBase::HatchClothCapsule);
    subscriptions.Add(inputManager->CapsuleSpotHandler().TouchEnded, this,
                      &HubManagerBase::UnlockCapsuleSpot);
    subscriptions.Add(inputManager->CharDrag().CharDraggedOnChar, this,
                      &HubManagerBase::HandleInteractionBetweenPombits);
    subscriptions.Add(hubObjectsManager->GetFeedingStation().FoodEaten, &*uiManager,
                      &UIManager::ServeDessert);
    ListenToSequences();
    TellTutorials();
}

// Before anybody else hears of a drag: the pet wakes up before its toy lets it go.
void HubManagerBase::TellPetsWhoIsDragged() {
    CharDragModule& drag = inputManager->CharDrag();
    PombitsDragReactions& pets = pombitsManager->DragReactions();
    subscriptions.Add(drag.DragStarted, &pets, &PombitsDragReactions::OnDragStart);
    subscriptions.Add(drag.DragUpdated, &pets, &PombitsDragReactions::OnDrag);
    subscriptions.Add(drag.DragEnded, &pets, &PombitsDragReactions::OnDragStop);
    subscriptions.Add(drag.Dropped, &pets, &PombitsDragReactions::OnDropped);
    subscriptions.Add(drag.DragOverlapStarted, &pets, &PombitsDragReactions::OnOverlapStart);
    subscriptions.Add(drag.DragOverlapEnded, &pets, &PombitsDragReactions::OnOverlapEnd);
}

void HubManagerBase::OnDisabled() {
    SceneHandlerBase::OnDisabled();
    toysManager->OnDisableManual();
    hubObjectsManager->OnDisableManual();
}

void HubManagerBase::OnDestroyed() {
    // After a normal exit Close has already stamped the time and lowered isOpen, so this covers a
    // scene destroyed while still open. If it goes before loading is done, the old timestamp stays
    // and the absence still counts.
    if (isOpen) {
        offlineEnergyHandler->UpdateTimestamp();
    }
}

// ---- The world

void HubManagerBase::OnBundlesLoaded() {
    Utils::TempDataManager& temporary = Utils::TempDataManager::Instance();

    house->InitializeCapsuleSpots();
    hubObjectsManager->InitializeWorldObjects();
    hubObjectsManager->UpdateVendingMachineState({.isInteractable = true});
    tutorialsManager->OnStart();
    toysManager->InitializeToys(*hubDataHolder->ToysDataVariant());
    pombitsManager->SpawnPombits(CameraStartingPosition());
    clawManager->Init();
    decorationsManager->SpawnDecorations();
    EnableInput();
    // Comes after InitializeToys, whose objects it passes on, and before TryUnlockNextArea: once
    // the next area is unlocked FindLockKeySprite returns nullptr, and the UI would get no key
    // picture on the very visit that opens it.
    uiManager->LateInit(hubDataHolder->CharsProgressionData(), toysManager->OccupiableObjectsData(),
                        *dailyRewardsHandler, *tradingItemsHandler, FindLockKeySprite());
    // Needs both the toys and the pets in place, so it follows InitializeToys and SpawnPombits.
    toysManager->TryFillToysWithChars();
    // Each load takes one of two ways: food on the table after the claw game, or energy for the
    // time away.
    if (temporary.hasReturnedFromClawGame) {
        StartRoutine(FillFeedingStation());
    } else {
        ChargeBatteryForAbsence();
    }
    StartRoutine(BeginGiftSequences());
    if (SavedDataManager::Instance().PlayerData().IsAreaComplete(areaType)) {
        TryUnlockNextArea();
    }
    Sound::SoundManager::Instance().FadeInSfx();
    constexpr int MUSIC_TRACK = 0;
    Sound::PlayBackgroundTracks(soundtrackData, MUSIC_TRACK);
    Shared::TransitionController::Instance().TryHideLoadingScreen();

    // The claw flag picks the branch above, so it is cleared only now. Left set, the next load
    // would fill the table again instead of charging the battery.
    temporary.hasReturnedFromClawGame = false;
    temporary.hasReturnedFromDressUp = false;
    temporary.hasActivatedClothesHintPopup = false;
    // Raised last, so a pause during loading neither stamps the time nor charges the battery.
    isOpen = true;
}

engine::Routine HubManagerBase::FillFeedingStation() {
    constexpr float DELAY = 0.2f;
    co_yield engine::Seconds(DELAY);
    // Read after the wait, so pets that have found a place meanwhile drop out below. The vector is
    // a copy, and erasing from it leaves the manager's pets alone.
    std::vector<CharControllerBase*> pets = pombitsManager->Pombits();
    std::erase_if(pets, [](const CharControllerBase* pet) { return !pet->IsCharacterFree(); });
    hubObjectsManager->TryFillFeedingStation(pets);
}

void HubManagerBase::ChargeBatteryForAbsence() {
    // The amount depends on how many pets there are, so they must have been spawned before.
    const float energy = offlineEnergyHandler->TakeOfflineEnergy(pombitsManager->PombitsCount());
    // The cast cuts off the fraction: 7.5 energy adds 7 units and leaves 0.5 as progress towards
    // the next one. With 0.5 in total nothing is added and just the progress moves.
    const int whole = static_cast<int>(energy);
    if (whole > 0) {
        uiManager->FindBattery()->AddEnergyAmount(whole);
    }
    uiManager->FindBattery()->UpdateEnergyProgress(energy - static_cast<float>(whole));
}

void HubManagerBase::TryUnlockNextArea() {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    const auto next = mapProgressionLocksData->TryGetUnlockableArea(areaType);
    // There may be no area to unlock from here, and one that is open already is not written again.
    if (next && !player.IsAreaUnlocked(*next)) {
        player.ToggleAreaLock(*next, true);
    }
}

engine::AssetRef<engine::Texture> HubManagerBase::FindLockKeySprite() const {
    const auto next = mapProgressionLocksData->TryGetUnlockableArea(areaType);
    if (!next || SavedDataManager::Instance().PlayerData().IsAreaUnlocked(*next)) {
        return nullptr;
    }
    return mapProgressionLocksData->GetLockSpriteForUnlockableArea(*next);
}

// ---- Every frame

void HubManagerBase::Update() {
    // Input goes first, so that toys and pets act on the touches of this same frame.
    inputManager->UpdateManually();
    // A lesson can hold the toys and the pets still independently of each other; the house, the
    // effects and the UI go on regardless.
    if (tutorialsManager->CanUpdateSystem(TutorialSystemInterrupts::Toys)) {
        toysManager->UpdateManually();
    }
    if (tutorialsManager->CanUpdateSystem(TutorialSystemInterrupts::Characters)) {
        pombitsManager->UpdateManually();
    }
    // The tab is rebuilt only in frames where the offers have changed.
    if (tradingItemsHandler->UpdateTradingItemsData()) {
        uiManager->Popups().ReinitializeShopTradingTab();
    }
    house->UpdateManually();
    // Covers a timer that ran out by itself as well as one that was skipped. Forgetting the
    // capsule afterwards keeps the popup from being closed again in each later frame.
    if (skippedCapsule && !skippedCapsule->GetTimer().IsActive()) {  // there is nothing left to skip
        uiManager->Popups().ClosePopup(Shared::UIElement::SkipTimePopup, false);
        skippedCapsule = nullptr;
    }
    fxManager->UpdateManually();
    uiManager->UpdateManually(pombitsManager->IsAllAdultsUnlocked(), tutorialsManager->IsTutorialActive());
}

// ---- Leaving

void HubManagerBase::Close() {
    DisableInput();
    // The absence starts here, not when the scene is gone. Lowering isOpen next keeps a pause or
    // OnDestroyed from moving the timestamp.
    offlineEnergyHandler->UpdateTimestamp();
    isOpen = false;
}

// A night in the background is an absence like any other. While the hub loads or closes, the next visit
// counts it.
void HubManagerBase::OnPaused(bool isPaused) {
    if (!isOpen) {
        return;
    }
    if (isPaused) {
        offlineEnergyHandler->UpdateTimestamp();  // a phone may end the game without another word
        return;
    }
    // Counts from the timestamp written when the game was paused, in the same way as an absence
    // between visits.
    ChargeBatteryForAbsence();
    toysManager->GetEnergyUpdateHandler().UpdateBatteryStatus(0);  // the claw and the lessons hear of it
    if (hasCompletedInitialGiftSequence) {
        UpdateHouseDailyRewardHint();
    }
}

void HubManagerBase::DisableManager() {
    Owner().SetActive(false);
    tutorialsManager->OnGameExit();
}

void HubManagerBase::LoadMap() {
    GetSceneLoader().LoadScene(Shared::Scene::Map, true);
    tutorialsManager->OnStartedLoadingMap();
}

}  // namespace HubArea
