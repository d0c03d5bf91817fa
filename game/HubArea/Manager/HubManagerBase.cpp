#include "game/HubArea/Manager/HubManagerBase.h"

#include "engine/app/Application.h"
#include "framework/Base/SavedData.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/HubArea/Chars/PombitsDragReactions.h"
#include "game/HubArea/TalkBubble/TalkBubbleData.h"
#include "game/HubArea/UI/Inventory/InventoryItem.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;

namespace {

constexpr float MIDDLE_OF_FLOOR = 9;  // for those who look on

}  // namespace

// ---- Building

void HubManagerBase::OnCreated() {
    SceneHandlerBase::OnCreated();
    SavedDataManager::Instance().PlayerData().SetCurrentArea(areaType);
    occupiableObjectsMediator.emplace(*toysManager, *hubObjectsManager);
    dailyRewardsHandler.emplace(dailyRewardsData,
                                hubDataHolder->GetMergeProgressData(areaType).TypesForProgression().back());
    tradingItemsHandler.emplace(AbTesting::AbTestingManager::GetBalanceTestDataVariant(
        defaultTradingItemsData, balanceTestTradingItemsData));
    gameCamera->Init(cameraBoundsData);
    gridSystem->Init(gameCamera->GetCamera());
    inputManager->Init();
    fxManager->Init(gameCamera->GetCamera(), &uiManager->Buttons().Claw().GetRect());
    uiManager->Init(*fxManager, *gameCamera,
                    {this, [this] { return sequenceManager->IsAnySequencePlaying(); }},
                    hubDataHolder->EnergyAccumulationData()->maxEnergyAccumulationInHub);
    fxManager->isBatteryHidden = {
        this, [this] { return !uiManager->IsBatteryVisible() || uiManager->IsAnyPopupOpen(); }};
    InitPombits();
    toysManager->Init(*gridSystem, hubDataHolder->EnergyAccumulationData(), *fxManager, *worldFade,
                      *pombitsManager, soundsPack);
    hubObjectsManager->Init(*gridSystem, hubDataHolder->EnergyAccumulationData(), foodItemsData, *fxManager,
                            soundsPack);
    house->Init(hubDataHolder->GetCharactersData(areaType), *fxManager, soundsPack,
                hubDataHolder->HatchTimeData(), {this, &HubManagerBase::FindPriceOfSkippingTime});
    InitSequences();
    clothShow.emplace(ClothShowHub{.host = *this,
                                   .camera = *gameCamera,
                                   .uiManager = *uiManager,
                                   .pombitsManager = *pombitsManager,
                                   .toysManager = *toysManager,
                                   .categories = *clothCategoryRelationsData,
                                   .letAdmire = {this, &HubManagerBase::LetAdmire}});
    houseVisit.emplace(
        HouseVisitHub{.host = *this,
                      .area = areaType,
                      .uiManager = *uiManager,
                      .pombitsManager = *pombitsManager,
                      .house = *house,
                      .isPlayerBusy = {this, &HubManagerBase::IsPlayerBusy},
                      .openThings = {this, [this](engine::Vec3 chest) { TryOpenInventory(chest); }}});
    houseWarming.emplace(HouseWarmingHub{.host = *this,
                                         .camera = *gameCamera,
                                         .uiManager = *uiManager,
                                         .pombitsManager = *pombitsManager,
                                         .feedingStation = hubObjectsManager->GetFeedingStation(),
                                         .effects = *fxManager});
    InitTutorials();
    offlineEnergyHandler.emplace(areaType, hubDataHolder->EnergyAccumulationData());
    engine::Transform& camera = gameCamera->GetCamera().GetTransform();
    camera.SetPosition({CameraStartingPosition(), camera.Position().y, camera.Position().z});

    GetSceneLoader().LoadingScreenActivated.Subscribe(this, &HubManagerBase::Close);
    GetSceneLoader().LoadingScreenShown.Subscribe(this, &HubManagerBase::DisableManager);
    engine::Application::Paused().Subscribe(this, &HubManagerBase::OnPaused);
}

void HubManagerBase::InitPombits() {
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
    return {&pombitsManager->GetEnergyUpdateHandler(), &toysManager->GetEnergyUpdateHandler(),
            &hubObjectsManager->GetEnergyUpdateHandler()};
}

void HubManagerBase::OnEnabled() {
    SceneHandlerBase::OnEnabled();
    TellPetsWhoIsDragged();
    toysManager->OnEnableManual(*inputManager);
    hubObjectsManager->OnEnableManual(*inputManager);
    for (EnergyUpdateHandler* energy : EnergyMakers()) {
        subscriptions.Add(energy->BatteryStatusUpdated, &*uiManager, &UIManager::UpdateBattery);
    }
    subscriptions.Add(toysManager->GetEnergyUpdateHandler().BatteryOverflows, this, [this] {
        if (!tutorialsManager->IsTutorialActive()) {
            uiManager->OverflowBattery();
        }
    });
    subscriptions.Add(uiManager->TurnEarned, &*pombitsManager, &PombitsManager::DanceTogether);
    subscriptions.Add(fxManager->EnergyArrived, &*uiManager, &UIManager::SwallowEnergy);
    subscriptions.Add(uiManager->ClawButtonClicked, this, &HubManagerBase::ProcessClawButtonClickActions);
    subscriptions.Add(uiManager->Buttons().Claw().BoltThrown, this, &HubManagerBase::SendBoltToToy);
    subscriptions.Add(uiManager->MapButtonClicked, this, &HubManagerBase::LoadMap);
    subscriptions.Add(uiManager->ShopPopupOpened, this, [this] {
        uiManager->Popups().GetShopPopup().ExpectFirstVisit(hubObjectsManager->IsVendingMachineDue());
    });
    subscriptions.Add(uiManager->ShopPopupClosed, this, &HubManagerBase::TryPlayShopBagSequence);
    subscriptions.Add(uiManager->Popups().PopupOpening, this,
                      [this](Shared::UIElement popup, float, bool) { ToggleAutoSeating(popup, false); });
    subscriptions.Add(uiManager->Popups().PopupClosed, this,
                      [this](Shared::UIElement popup, bool, bool) { ToggleAutoSeating(popup, true); });
    subscriptions.Add(uiManager->Popups().PopupClosed, this,
                      [this](Shared::UIElement popup, bool hasPressedCloseButton, bool) {
                          if (popup == Shared::UIElement::MaterialAdPopup && hasPressedCloseButton) {
                              TurnDownMaterials();
                          }
                      });
    subscriptions.Add(uiManager->InventoryItemClicked, this, &HubManagerBase::TryShowFeedingStationHint);
    subscriptions.Add(uiManager->DailyRewardUnlocked, this, &HubManagerBase::MakeRoomForTitle);
    subscriptions.Add(uiManager->DailyRewardPopupClosed, this, &HubManagerBase::HandleUnlockedDailyReward);
    subscriptions.Add(uiManager->MaterialAdPopupRewardObtained, this,
                      [this] { TryPlayClawGiftSequence(ClawRewards::RewardContainerType::ClawGift); });
    subscriptions.Add(uiManager->SkipTimePopupRewardObtained, this, &HubManagerBase::SkipCharCapsuleTimer);
    subscriptions.Add(uiManager->Bars().PermanentBarVisibilityUpdated, this,
                      &HubManagerBase::CheckIfAnyHubItemsAreAvailable);
    subscriptions.Add(inputManager->GiftBoxHandler().TouchEnded, this, &HubManagerBase::TryOpenGiftBox);
    subscriptions.Add(inputManager->HouseHandler().TouchEnded, this, [this](InteractableWorldObject&) {
        if (!sequenceManager->IsShowingDecorations()) {  // the tap was meant for them
            TryOpenInventory();
        }
    });
    subscriptions.Add(inputManager->CharDrag().CharDraggedOnHouse, this, [this](CharControllerBase& pet) {
        if (!pombitsManager->DragReactions().IsAboveTower(pet)) {
            houseVisit->Begin(pet);
        }
    });
    subscriptions.Add(inputManager->VendingMachineHandler().TouchEnded, this, &HubManagerBase::TryOpenShop);
    subscriptions.Add(house->CapsuleSlotUnlocked, this, &HubManagerBase::OnCapsuleSlotUnlocked);
    subscriptions.Add(house->Grows, this, &HubManagerBase::OnHouseGrows);
    subscriptions.Add(house->HasGrown, &*houseWarming, &HouseWarming::MoveIn);
    subscriptions.Add(toysManager->Gifts().Paid, this, &HubManagerBase::OnGiftBoxPaid);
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
    // The first bite may fill the battery, but a meal shall be enjoyed to its end.
    const auto letEnjoyMeal = [this](auto&&...) {
        constexpr float TIME_OF_MEAL = 5;
        uiManager->HushClaw(TIME_OF_MEAL);
    };
    subscriptions.Add(inputManager->FoodDrag().FoodDraggedOnChar, this, letEnjoyMeal);
    subscriptions.Add(inputManager->CharDrag().CharDraggedOnFeedingStation, this, letEnjoyMeal);
    subscriptions.Add(hubObjectsManager->GetFeedingStation().FoodEaten, &*uiManager,
                      &UIManager::ServeDessert);
    subscriptions.Add(pombitsManager->WishedForFood, &hubObjectsManager->GetFeedingStation(),
                      &FeedingStation::AnswerWish);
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
    uiManager->LateInit(hubDataHolder->CharsProgressionData(), toysManager->OccupiableObjectsData(),
                        *dailyRewardsHandler, *tradingItemsHandler, FindLockKeySprite());
    toysManager->TryFillToysWithChars();
    if (temporary.hasReturnedFromDressUp) {
        constexpr float TIME_TO_SHOW_OFF = 7;
        constexpr float TIME_TO_LOOK = 2.4f;
        LetAdmire(TIME_TO_SHOW_OFF);
        const auto& pets = pombitsManager->Pombits();
        const auto dressed =
            std::ranges::find(pets, CharState::DressUpClothesShowOff, &CharControllerBase::CurrentState);
        if (dressed != pets.end()) {
            clothShow->ShowOutfit(**dressed);
        }
        engine::Tween::Call(this, TIME_TO_LOOK, [this] {
            pombitsManager->CheerAt({CameraStartingPosition(), 0, MIDDLE_OF_FLOOR});
        });
    }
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

    temporary.hasReturnedFromClawGame = false;
    temporary.hasReturnedFromDressUp = false;
    temporary.hasActivatedClothesHintPopup = false;
    isOpen = true;
}

engine::Routine HubManagerBase::FillFeedingStation() {
    constexpr float DELAY = 0.2f;
    co_yield engine::Seconds(DELAY);
    std::vector<CharControllerBase*> pets = pombitsManager->Pombits();
    std::erase_if(pets, [](const CharControllerBase* pet) { return !pet->IsCharacterFree(); });
    hubObjectsManager->TryFillFeedingStation(pets);
}

void HubManagerBase::ChargeBatteryForAbsence() {
    const float energy = offlineEnergyHandler->TakeOfflineEnergy(pombitsManager->PombitsCount());
    const int whole = static_cast<int>(energy);
    if (whole > 0) {
        uiManager->FindBattery()->AddEnergyAmount(whole);
    }
    uiManager->FindBattery()->UpdateEnergyProgress(energy - static_cast<float>(whole));
}

void HubManagerBase::TryUnlockNextArea() {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    const auto next = mapProgressionLocksData->TryGetUnlockableArea(areaType);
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
    inputManager->UpdateManually();
    if (tutorialsManager->CanUpdateSystem(TutorialSystemInterrupts::Toys)) {
        toysManager->UpdateManually();
    }
    if (tutorialsManager->CanUpdateSystem(TutorialSystemInterrupts::Characters)) {
        pombitsManager->UpdateManually();
    }
    if (tradingItemsHandler->UpdateTradingItemsData()) {
        uiManager->Popups().ReinitializeShopTradingTab();
    }
    house->UpdateManually();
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
    ChargeBatteryForAbsence();
    if (hasCompletedInitialGiftSequence) {
        UpdateHouseDailyRewardHint();
    }
}

void HubManagerBase::DisableManager() {
    pombitsManager->RememberNewClothes();
    Owner().SetActive(false);
    tutorialsManager->OnGameExit();
}

void HubManagerBase::LoadMap() {
    GetSceneLoader().LoadScene(Shared::Scene::Map, true);
    tutorialsManager->OnStartedLoadingMap();
}

// ---- Daily rewards

bool HubManagerBase::HasFinishedOnboardingTutorial() const {
    return HasCompletedHatchTutorial() && (Varnholt::SavedData::GetInt("session_num") > 1 ||
                                           Utils::TempDataManager::Instance().hasPlayedClawGameThisSession);
}

bool HubManagerBase::IsDailyRewardPending() const {
    return HasFinishedOnboardingTutorial() && dailyRewardsHandler->IsNewRewardObtainable();
}

void HubManagerBase::UpdateHouseDailyRewardHint() {
    house->ToggleDailyRewardsHint(IsDailyRewardPending());
}

bool HubManagerBase::IsDailyRewardDue() const {
    return !hasCompletedInitialGiftSequence && IsDailyRewardPending() &&
           SavedDataManager::Instance().HubData().spots.AllCapsulesSpotsAreEmpty();
}

bool HubManagerBase::TryOpenDailyRewardsPopup() {
    if (!IsDailyRewardDue() || !uiManager->TryOpenDailyRewardsPopup()) {
        return false;
    }
    uiManager->ResetInactivityTimer();
    return true;
}

void HubManagerBase::HandleUnlockedDailyReward(bool hasPressedCloseButton) {
    const UnlockedDailyRewardOutcome outcome = dailyRewardsHandler->UnlockedRewardOutcome();
    if (hasPressedCloseButton) {
        dailyRewardsHandler->CheckIfPendingRewardWasIgnored();
    }
    dailyRewardsHandler->ResetUnlockedRewardOutcome();
    hasCompletedInitialGiftSequence = true;  // who has looked himself is not shown them again
    UpdateHouseDailyRewardHint();
    switch (outcome) {
        case UnlockedDailyRewardOutcome::SpawnDefaultGiftbox:
            return TryPlayClawGiftSequence(ClawRewards::RewardContainerType::ClawGift);
        case UnlockedDailyRewardOutcome::SpawnGrandGiftbox:
            return TryPlayClawGiftSequence(ClawRewards::RewardContainerType::GrandPrizeGift);
        case UnlockedDailyRewardOutcome::LoadClawGame:
            return LoadClawGame();
        case UnlockedDailyRewardOutcome::LoadHomeArea:
            return GetSceneLoader().LoadScene(Shared::Scene::Home, false);
        case UnlockedDailyRewardOutcome::None:
            StartRoutine(BeginLessonsAfterDailyRewards());
            return;
    }
}

// Some of them need a free screen, and the popup has only begun to close.
engine::Routine HubManagerBase::BeginLessonsAfterDailyRewards() {
    while (uiManager->IsAnyPopupOpen()) {
        co_yield engine::NextFrame;
    }
    if (tutorialsManager->IsWaitingForGiftSequence()) {
        tutorialsManager->OnGiftSequenceComplete();
    }
}

// ---- When something has changed

bool HubManagerBase::HasCompletedHatchTutorial() const {
    return SavedDataManager::Instance().TutorialData().IsHubTutorialCompleted(
        Enums::HubTutorials::HatchTutorial, Enums::TutorialExecutionType::Normal);
}

void HubManagerBase::UpdateMergeProgressUI(float delay) {
    if (GetSceneLoader().IsLeaving()) {
        return;  // a new pet is celebrated at the next visit
    }
    const bool isFirstHatching = tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::HatchTutorial);
    if ((isFirstHatching || HasCompletedHatchTutorial()) &&
        !tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::RecurrentHatchTutorial)) {
        const auto celebrate = [this] {
            LookAtAllAgain();
            decorationsManager->SpawnDecorations();
            if (TryPlayPartySequence()) {
                return;
            }
            EnableInput();
            if (!sequenceManager->IsAnySequencePlaying()) {
                WelcomeNewPet();
            }
        };
        uiManager->TryShowUnlockedCharacterPopup({this, &HubManagerBase::BeginCelebration}, {this, celebrate},
                                                 delay);
        uiManager->TryShowMergeProgressBar(!isFirstHatching, delay);
    }
    uiManager->UpdateCollectionPopup();
}

bool HubManagerBase::CheckIfAnyHubItemsAreAvailable() {
    return toysManager->Gifts().TotalCost() > 0 || house->IsAnyCapsuleSpotLocked();
}

void HubManagerBase::UpdateHubObjectsPriceTag() {
    house->UpdateCapsuleSlotsPriceTags();
    toysManager->Gifts().UpdatePriceTags();
    SavedData::HubDataManagerBase& saved = SavedDataManager::Instance().HubData();
    if (!saved.HasEnoughMaterials()) {
        const int price = toysManager->Gifts().TotalCost() + house->GetLockedSpotsTotalCost();
        saved.SetHasEnoughMaterials(SavedDataManager::Instance().PlayerData().Materials() >= price);
    }
}

void HubManagerBase::UpdateHubWorldObjectsState(Touchable touchable) {
    house->ToggleInteractableCollider(touchable.house);
    if (hubObjectsManager->IsVendingMachineDue()) {
        if (!shopArrival.IsRunning()) {
            shopArrival = StartRoutine(ShowShopArrival());
        }
        return;
    }
    hubObjectsManager->UpdateVendingMachineState(
        {.isInteractable = touchable.vendingMachine, .isActive = uiManager->IsAnyCapsulePurchasableInShop()});
}

}  // namespace HubArea
