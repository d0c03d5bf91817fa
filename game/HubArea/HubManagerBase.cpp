/*
 * Runs one hub area: it sets up the managers of the scene, ties their events together and answers
 * what the player does. OnCreated builds the managers and hands them to one another, OnEnabled and
 * OnDisabled tie and untie the events, OnBundlesLoaded fills the world, and Update then drives it
 * frame by frame. Many handlers ask a manager to try something and, when it succeeds, refresh the
 * price tags, popups or tutorials that hang on it. What another scene or a later popup has to know
 * goes through TempDataManager.
 */
#include "game/HubArea/HubManagerBase.h"

#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "framework/Base/SavedData.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/HubArea/TalkBubble/TalkBubbleData.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/SkinManagement/DressUp/ClothLottery.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;

// ---- Building

void HubManagerBase::OnCreated() {
    SceneHandlerBase::OnCreated();
    SavedDataManager::Instance().PlayerData().SetCurrentArea(areaType);
    // Must be made before InitPombits, which dereferences it.
    occupiableObjectsMediator.emplace(*toysManager, *hubObjectsManager);
    // back() needs at least one type in the area's progression.
    dailyRewardsHandler.emplace(dailyRewardsData,
                                hubDataHolder->GetMergeProgressData(areaType).TypesForProgression().back());
    tradingItemsHandler.emplace(AbTesting::AbTestingManager::GetBalanceTestDataVariant(
        defaultTradingItemsData, balanceTestTradingItemsData));
    // The camera comes first because the grid and the effects are given it, and the effects come
    // before the UI, the toys, the food and the house, which are given them.
    gameCamera->Init(cameraBoundsData);
    gridSystem->Init(gameCamera->GetCamera());
    inputManager->Init();
    fxManager->Init(gameCamera->GetCamera(), &uiManager->Buttons().Claw().GetRect());
    // The question about sequences is passed as a callback, so it is answered at the moment it is
    // asked. That is why InitSequences may come later.
    uiManager->Init(*fxManager, *gameCamera,
                    {this, [this] { return sequenceManager->IsAnySequencePlaying(); }},
                    hubDataHolder->EnergyAccumulationData()->maxEnergyAccumulationInHub);
    InitPombits();
    toysManager->Init(*gridSystem, hubDataHolder->EnergyAccumulationData(), *fxManager, uiManager->Bars(),
                      *worldFade, *pombitsManager, soundsPack);
    hubObjectsManager->Init(*gridSystem, hubDataHolder->EnergyAccumulationData(), foodItemsData, *fxManager,
                            soundsPack);
    house->Init(hubDataHolder->GetCharactersData(areaType), *fxManager, soundsPack,
                hubDataHolder->HatchTimeData(), {this, &HubManagerBase::IsSkippingTimeOffered});
    InitSequences();
    InitTutorials();
    offlineEnergyHandler.emplace(areaType, hubDataHolder->EnergyAccumulationData());
    // Only x is replaced; height and depth stay as the scene has them.
    engine::Transform& camera = gameCamera->GetCamera().GetTransform();
    camera.SetPosition({CameraStartingPosition(), camera.Position().y, camera.Position().z});

    // Tied once here, apart from the events that OnEnabled ties and OnDisabled unties.
    GetSceneLoader().LoadingScreenActivated.Subscribe(this, &HubManagerBase::DisableInput);
    GetSceneLoader().LoadingScreenShown.Subscribe(this, &HubManagerBase::DisableManager);
    engine::Application::Paused().Subscribe(this, [this](bool isPaused) {
        if (isPaused) {  // a phone may end the game without another word
            offlineEnergyHandler->UpdateTimestamp();
        }
    });
}

// Hands the pets what they need in one bundle. canPartyBegin is a callback too: its answer is no
// as long as any sequence plays at the time of asking.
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
    // OnEnabled and OnDisabled both go through this list, so an energy maker added here is tied
    // and untied alike.
    return {&pombitsManager->GetEnergyUpdateHandler(), &toysManager->GetEnergyUpdateHandler(),
            &hubObjectsManager->GetEnergyUpdateHandler()};
}

void HubManagerBase::OnEnabled() {
    SceneHandlerBase::OnEnabled();
    pombitsManager->OnEnableManual(inputManager->CharDrag());
    toysManager->OnEnableManual(*inputManager);
    hubObjectsManager->OnEnableManual(*inputManager);
    for (EnergyUpdateHandler* energy : EnergyMakers()) {
        // The listener is the UI itself and not this manager, so OnDisabled has to untie it by the
        // same pointer.
        energy->BatteryStatusUpdated.Subscribe(uiManager.Get(), &UIManager::UpdateBattery);
    }
    uiManager->ClawButtonClicked.Subscribe(this, &HubManagerBase::ProcessClawButtonClickActions);
    uiManager->MapButtonClicked.Subscribe(this, &HubManagerBase::LoadMap);
    uiManager->ShopPopupOpened.Subscribe(this, &HubManagerBase::DisableFeedingStationAutoOccupancy);
    uiManager->ShopPopupClosed.Subscribe(this, &HubManagerBase::TryPlayShopBagSequence);
    // The counterpart of ShopPopupOpened above: what opening the shop switches off for the feeding
    // station, closing it switches on again.
    uiManager->ShopPopupClosed.Subscribe(this, &HubManagerBase::EnableFeedingStationAutoOccupancy);
    uiManager->InventoryItemClicked.Subscribe(this, &HubManagerBase::TryShowFeedingStationHint);
    uiManager->DailyRewardPopupClosed.Subscribe(this, &HubManagerBase::HandleUnlockedDailyReward);
    // The same sequence that a daily reward with SpawnDefaultGiftbox plays.
    uiManager->MaterialAdPopupRewardObtained.Subscribe(
        this, [this] { TryPlayClawGiftSequence(ClawRewards::RewardContainerType::ClawGift); });
    uiManager->SkipTimePopupRewardObtained.Subscribe(this, &HubManagerBase::SkipCharCapsuleTimer);
    uiManager->Bars().PermanentBarVisibilityUpdated.Subscribe(
        this, &HubManagerBase::CheckIfAnyHubItemsAreAvailable);
    inputManager->GiftBoxHandler().TouchEnded.Subscribe(this, &HubManagerBase::TryOpenGiftBox);
    // A pet dragged onto the house leads to TryOpenInventory as well, so the method takes no
    // object and the one that was tapped is dropped here.
    inputManager->HouseHandler().TouchEnded.Subscribe(
        this, [this](InteractableWorldObject&) { TryOpenInventory(); });
    inputManager->CharDrag().CharDraggedOnHouse.Subscribe(this, &HubManagerBase::TryOpenInventory);
    inputManager->VendingMachineHandler().TouchEnded.Subscribe(this, &HubManagerBase::TryOpenShop);
    house->CapsuleSlotUnlocked.Subscribe(this, &HubManagerBase::OnCapsuleSlotUnlocked);
    toysManager->WardrobeInteractionStarted.Subscribe(this, &HubManagerBase::DisableInputAndLoadDressUp);
    inputManager->CharHandler().CapsuleTouchStarted.Subscribe(this, &HubManagerBase::HatchCharCapsule);
    inputManager->ClothCapsuleHandler().CapsuleTouchStarted.Subscribe(this,
                                                                      &HubManagerBase::HatchClothCapsule);
    inputManager->CapsuleSpotHandler().TouchEnded.Subscribe(this, &HubManagerBase::UnlockCapsuleSpot);
    inputManager->CharDrag().CharDraggedOnChar.Subscribe(this,
                                                         &HubManagerBase::HandleInteractionBetweenPombits);
    ListenToSequences();
    TellTutorials();
}

void HubManagerBase::OnDisabled() {
    // Tutorials and sequences were tied last in OnEnabled and are untied first, in reverse order.
    IgnoreTutorials();
    IgnoreSequences();
    SceneHandlerBase::OnDisabled();
    pombitsManager->OnDisableManual(inputManager->CharDrag());
    toysManager->OnDisableManual(*inputManager);
    hubObjectsManager->OnDisableManual(*inputManager);
    for (EnergyUpdateHandler* energy : EnergyMakers()) {
        energy->BatteryStatusUpdated.Unsubscribe(uiManager.Get());
    }
    uiManager->ClawButtonClicked.Unsubscribe(this);
    uiManager->MapButtonClicked.Unsubscribe(this);
    uiManager->ShopPopupOpened.Unsubscribe(this);
    uiManager->ShopPopupClosed.Unsubscribe(this);
    uiManager->InventoryItemClicked.Unsubscribe(this);
    uiManager->DailyRewardPopupClosed.Unsubscribe(this);
    uiManager->MaterialAdPopupRewardObtained.Unsubscribe(this);
    uiManager->SkipTimePopupRewardObtained.Unsubscribe(this);
    uiManager->Bars().PermanentBarVisibilityUpdated.Unsubscribe(this);
    house->CapsuleSlotUnlocked.Unsubscribe(this);
    toysManager->WardrobeInteractionStarted.Unsubscribe(this);
    inputManager->CharHandler().CapsuleTouchStarted.Unsubscribe(this);
    inputManager->ClothCapsuleHandler().CapsuleTouchStarted.Unsubscribe(this);
    inputManager->CapsuleSpotHandler().TouchEnded.Unsubscribe(this);
    inputManager->GiftBoxHandler().TouchEnded.Unsubscribe(this);
    inputManager->HouseHandler().TouchEnded.Unsubscribe(this);
    inputManager->VendingMachineHandler().TouchEnded.Unsubscribe(this);
    inputManager->CharDrag().CharDraggedOnHouse.Unsubscribe(this);
    inputManager->CharDrag().CharDraggedOnChar.Unsubscribe(this);
}

void HubManagerBase::OnDestroyed() {
    // Besides a pause, leaving the scene also begins an absence, for which ChargeBatteryForAbsence
    // later pays.
    offlineEnergyHandler->UpdateTimestamp();
}

// ---- The world

void HubManagerBase::OnBundlesLoaded() {
    Utils::TempDataManager& temporary = Utils::TempDataManager::Instance();

    house->InitializeCapsuleSpots();
    hubObjectsManager->InitializeWorldObjects();
    // The UI gets its LateInit only further down, so the second value is a plain false for now.
    // UpdateHubWorldObjectsState later asks the shop for it.
    hubObjectsManager->UpdateVendingMachineState(true, false);
    tutorialsManager->OnStart();
    toysManager->InitializeToys(*hubDataHolder->ToysDataVariant());
    pombitsManager->SpawnPombits(CameraStartingPosition());
    clawManager->Init();
    decorationsManager->SpawnDecorations();
    EnableInput();
    // Comes after InitializeToys because it reads the toys' data. It also comes before
    // TryUnlockNextArea below, so the key sprite is still found in the very load that unlocks the
    // next area.
    uiManager->LateInit(hubDataHolder->CharsProgressionData(), toysManager->OccupiableObjectsData(),
                        *dailyRewardsHandler, *tradingItemsHandler, FindLockKeySprite());
    // Needs both the toys and the pets in place. It goes before FillFeedingStation, which takes
    // only pets that are still free.
    toysManager->TryFillToysWithChars();
    // A return from the claw game doesn't count as absence: the feeding station is filled, and no
    // offline energy is taken.
    if (temporary.hasReturnedFromClawGame) {
        StartRoutine(FillFeedingStation());
    } else {
        ChargeBatteryForAbsence();
    }
    StartRoutine(BeginGiftSequences());
    // May be repeated on each load, because TryUnlockNextArea leaves an area alone that is already
    // unlocked.
    if (SavedDataManager::Instance().PlayerData().IsAreaComplete(areaType)) {
        TryUnlockNextArea();
    }
    Sound::SoundManager::Instance().FadeInSfx();
    constexpr int MUSIC_TRACK = 0;
    Sound::PlayBackgroundTracks(soundtrackData, MUSIC_TRACK);
    // Kept until the world is filled, so that the player doesn't watch it being set up.
    Shared::TransitionController::Instance().TryHideLoadingScreen();

    // Cleared only now because the choice between station and battery above still reads it. If it
    // stayed set, the next visit would pass for a return from the claw game and bring no offline
    // energy.
    temporary.hasReturnedFromClawGame = false;
    temporary.hasReturnedFromDressUp = false;
    temporary.hasActivatedClothesHintPopup = false;
}

engine::Routine HubManagerBase::FillFeedingStation() {
    constexpr float DELAY = 0.2f;
    co_yield engine::Seconds(DELAY);
    // Taken after the delay, so pets that have found something to do in the meantime drop out. It
    // is a copy: erasing from it doesn't touch the manager's own list.
    std::vector<CharControllerBase*> pets = pombitsManager->Pombits();
    std::erase_if(pets, [](const CharControllerBase* pet) { return !pet->IsCharacterFree(); });
    hubObjectsManager->TryFillFeedingStation(pets);
}

// Splits the energy into whole units and a rest, since the battery takes them separately. With
// 3.7, it gains 3 units and its progress is set to about 0.7; with 0.4, no unit is added and only
// the progress changes.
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
    // Nothing happens when this area leads to no other or the next one is open already.
    if (next && !player.IsAreaUnlocked(*next)) {
        player.ToggleAreaLock(*next, true);
    }
}

engine::AssetRef<engine::Texture> HubManagerBase::FindLockKeySprite() const {
    const auto next = mapProgressionLocksData->TryGetUnlockableArea(areaType);
    // The same condition as in TryUnlockNextArea, turned round: without an area that still waits
    // to be unlocked there is no sprite, and the caller gets null.
    if (!next || SavedDataManager::Instance().PlayerData().IsAreaUnlocked(*next)) {
        return nullptr;
    }
    return mapProgressionLocksData->GetLockSpriteForUnlockableArea(*next);
}

// ---- Every frame

void HubManagerBase::Update() {
    // Input goes first, so that toys and pets already move by what the player did in this frame.
    inputManager->UpdateManually();
    // A tutorial can hold back toys and pets separately. The house, the effects and the UI below
    // run on regardless.
    if (tutorialsManager->CanUpdateSystem(TutorialSystemInterrupts::Toys)) {
        toysManager->UpdateManually();
    }
    if (tutorialsManager->CanUpdateSystem(TutorialSystemInterrupts::Characters)) {
        pombitsManager->UpdateManually();
    }
    // The tab is rebuilt only when the handler reports true, not in each frame.
    if (tradingItemsHandler->UpdateTradingItemsData()) {
        uiManager->Popups().ReinitializeShopTradingTab();
    }
    house->UpdateManually();
    fxManager->UpdateManually();
    uiManager->UpdateManually(pombitsManager->IsAllAdultsUnlocked(), tutorialsManager->IsTutorialActive());
}

// ---- What is brought

bool HubManagerBase::HasFinishedOnboardingTutorial() const {
    // Hatching alone isn't enough. In session 1 the answer stays no until a claw game has been
    // played; from session 2 on, the finished hatch tutorial suffices.
    return HasCompletedHatchTutorial() && (Varnholt::SavedData::GetInt("session_num") > 1 ||
                                           Utils::TempDataManager::Instance().hasPlayedClawGameThisSession);
}

bool HubManagerBase::IsDailyRewardPending() const {
    return HasFinishedOnboardingTutorial() && dailyRewardsHandler->IsNewRewardObtainable();
}

void HubManagerBase::UpdateHouseDailyRewardHint() {
    house->ToggleDailyRewardsHint(IsDailyRewardPending());
}

bool HubManagerBase::TryOpenDailyRewardsPopup() {
    // The first three conditions only ask, while the last one opens the popup. It must stay at the
    // end, so that the popup doesn't open when one of the others forbids it.
    if (hasCompletedInitialGiftSequence || !IsDailyRewardPending() ||
        !SavedDataManager::Instance().HubData().spots.AllCapsulesSpotsAreEmpty() ||
        !uiManager->TryOpenDailyRewardsPopup()) {
        return false;
    }
    uiManager->ResetInactivityTimer();
    return true;
}

void HubManagerBase::HandleUnlockedDailyReward(bool hasPressedCloseButton) {
    // Kept in a local because the handler's own value is reset before the switch uses it.
    const UnlockedDailyRewardOutcome outcome = dailyRewardsHandler->UnlockedRewardOutcome();
    if (hasPressedCloseButton) {
        // Runs before the reset, while the handler still has its outcome.
        dailyRewardsHandler->CheckIfPendingRewardWasIgnored();
    }
    // Reset before acting on it, as some cases leave for another scene; the same outcome is not to
    // be met again later.
    dailyRewardsHandler->ResetUnlockedRewardOutcome();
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
            // No gift sequence will follow here, so a tutorial that waits for one is told that it
            // is over. Otherwise it would go on waiting.
            if (tutorialsManager->IsWaitingForGiftSequence()) {
                tutorialsManager->OnGiftSequenceComplete();
            }
            return;
    }
}

// ---- What the player does

void HubManagerBase::HatchCharCapsule(CapsuleController& capsule) {
    constexpr engine::Vec3 BEHIND_CAPSULE{0, 0, 0.01f};
    // While the capsule hatches, a tap only leads to the offer to skip time and doesn't reach
    // TryOpenCapsule.
    if (capsule.GetTimer().IsActive()) {
        return OfferToSkipTime(capsule);
    }
    // Read before the tap, because a tap may advance the capsule without opening it. If the stage
    // goes from 1 to 2, the stars play; if it stays at 1, only the plain touch effect does.
    const int stage = capsule.Handler().Stage();
    if (!house->TryOpenCapsule(capsule)) {
        tutorialsManager->OnCapsuleClick();
        return PlayCapsuleTapEffect(capsule, capsule.Handler().Stage() != stage);
    }
    pombitsManager->SpawnBlobFromCapsule(capsule.Type(), capsule.GetTransform().Position() + BEHIND_CAPSULE);
    uiManager->ResetInactivityTimer();
    tutorialsManager->OnCapsuleOpen();
    // A new pet changes the same things as a merge does, so these refreshes match those in
    // HandleMergeSequence.
    UpdateMergeProgressUI();
    UpdateHubWorldObjectsState(true, true);
    toysManager->TrySetToysEnergyMultiplier();
}

// The house holds this as a callback from OnCreated on, so its price signs can follow what the
// popups allow at the moment.
bool HubManagerBase::IsSkippingTimeOffered() {
    return uiManager->Popups().IsAvailableToOpen(Shared::UIElement::SkipTimePopup);
}

void HubManagerBase::OfferToSkipTime(CapsuleController& capsule) {
    // Empty when the popup has no reward to give; then the tap has no effect.
    const std::optional<int> seconds =
        uiManager->Popups().FindAdPopupReward(Shared::UIElement::SkipTimePopup);
    if (hubDataHolder->HatchTimeData()->canShowSkipTimerAd && seconds) {
        const Timer& timer = capsule.GetTimer();
        // The popup later reports only a number of seconds, so SkipCharCapsuleTimer has to find
        // the capsule here.
        skippedCapsule = capsule;
        // Shows the time left now and after the skip: with 90 seconds left and a reward of 60, the
        // texts are "01:30" and "00:30".
        uiManager->TryOpenSkipTimePopup(capsule.Type(), timer.GetTimerProgress(),
                                        timer.GetTimerProgress(*seconds));
    }
}

// Needs a capsule remembered by OfferToSkipTime. Its spot id serves as the index into the list of
// spots, so ids and list order must agree; at() throws if the id lies outside the list.
void HubManagerBase::SkipCharCapsuleTimer(int seconds) {
    house->CapsuleSpots().at(static_cast<size_t>(skippedCapsule->SpotId()))->TrySkipTimer(seconds);
}

void HubManagerBase::HatchClothCapsule(House::ClothingCapsuleController& capsule) {
    const int stage = capsule.Handler().Stage();
    if (!house->TryOpenCapsule(capsule)) {
        return PlayCapsuleTapEffect(capsule, capsule.Handler().Stage() != stage);
    }
    const auto cloth = SkinManagement::ClothLottery::GetAvailableClothData(
        capsule.CapsuleType(), capsule.ClothType(), *clothCategoryRelationsData);
    // The lottery may have nothing to give. The capsule is open all the same, so the stars play,
    // but inventory and popup are left out.
    if (!cloth) {
        return PlayCapsuleTapEffect(capsule, true);
    }
    SavedDataManager::Instance().DressUpSharedData().AddClothToInventory(cloth->itemName, 1);
    // Set before the popup is asked for, since that call names no cloth and carries only the two
    // input callbacks.
    Utils::TempDataManager::Instance().latestUnlockedCloth = {capsule.CapsuleType(), capsule.ClothType(),
                                                              cloth->iconPath};
    capsule.ShowUnlockedCloth(cloth->iconPath, cloth->type, "+1");
    uiManager->TryShowUnlockedClothPopup({this, &HubManagerBase::DisableInput},
                                         {this, &HubManagerBase::EnableInput});
    PlayCapsuleTapEffect(capsule, true);
}

void HubManagerBase::PlayCapsuleTapEffect(const TouchableObjectBase& capsule, bool hasAdvanced) {
    using enum Effects::EffectType;
    fxManager->PlayEffect(hasAdvanced ? StarExplosion01 : Touch, capsule.GetCenterPosition());
}

// A spot that stays Locked after the attempt is taken as too dear, so the shortage is shown and
// the popup for materials offered. A tap on a spot in another state that can't be unlocked does
// nothing.
void HubManagerBase::UnlockCapsuleSpot(House::CapsuleSpot& spot) {
    if (house->TryUnlockCapsuleSpot(spot)) {
        UpdateHubObjectsPriceTag();
        uiManager->ResetInactivityTimer();
    } else if (spot.State() == Enums::CapsuleSpotState::Locked) {
        uiManager->Bars().PlayMaterialsShortageAnimation();
        uiManager->CheckUIStateAndOpenMaterialsPopup();
    }
}

// Hangs on the house's event and not on UnlockCapsuleSpot, so the spending is shown whenever the
// house reports an unlocked spot.
void HubManagerBase::OnCapsuleSlotUnlocked(House::CapsuleSpot& spot) {
    uiManager->Bars().PlayMaterialsSpendSequence(spot.Price(), spot.GetTransform().Position());
}

void HubManagerBase::TryOpenGiftBox(Toys::GiftBoxBase& box) {
    // The cast isn't checked: each box that the input reports here must really be a Toys::GiftBox.
    if (toysManager->TryOpenGiftBox(static_cast<Toys::GiftBox&>(box))) {
        Utils::TempDataManager::Instance().latestUnlockedToy = box.type;
        TryGiveInitialClothes(box.type);
        UpdateHubObjectsPriceTag();
        uiManager->TryShowUnlockedToyPopup({this, &HubManagerBase::DisableInput},
                                           {this, &HubManagerBase::EnableInput});
    } else if (!box.isOpened) {
        // Reached only by a box that is still closed; a tap on an opened one has no effect.
        uiManager->CheckUIStateAndOpenMaterialsPopup();
    }
}

void HubManagerBase::DisableInputAndLoadDressUp(const Utils::CharacterMetadata& pet, engine::Vec3 wardrobe) {
    constexpr float ZOOM = 1.5f;
    constexpr float DELAY = 0.8f;
    // Input and UI go first, so that nothing else can be started during the 0.8 seconds in which
    // the camera moves to the wardrobe.
    DisableInput();
    uiManager->HideUI();
    gameCamera->isLocked = true;
    // The dressing scene replaces this one, so the chosen pet is left where it outlasts the
    // change.
    Utils::TempDataManager::Instance().selectedActivityCharacter = pet;
    gameCamera->MoveAndZoom(wardrobe.x, ZOOM);
    engine::Tween::Call(this, DELAY, [this] { GetSceneLoader().LoadScene(Shared::Scene::DressUp, false); });
}

// So that there is something to put on.
void HubManagerBase::TryGiveInitialClothes(Enums::ToyType toy) {
    using enum Enums::ToyType;
    // Each of these four wardrobes brings the whole set, one of each cloth; other toys bring none.
    if (toy == HomeWardrobe || toy == YardWardrobe || toy == BeachWardrobe || toy == JapanWardrobe) {
        for (const auto& cloth : initialClothesData->clothes) {
            SavedDataManager::Instance().DressUpSharedData().AddClothToInventory(cloth->itemName, 1);
        }
    }
}

void HubManagerBase::TryShowFeedingStationHint(SortedItem item) {
    if (item != SortedItem::FoodItem) {
        return;
    }
    // Open popups would cover the station that the camera is about to show.
    uiManager->Popups().CloseAllPopups(false);
    // Given to the camera's move instead of being called at once, so that the hint belongs to the
    // arrival and not to the click.
    const auto showStation = [this] {
        hubObjectsManager->GetFeedingStation().ShowStationHint();
        uiManager->PlayHintSound();
    };
    gameCamera->MoveCameraToX(hubObjectsManager->GetFeedingStation().GetTransform().Position().x,
                              {this, showStation});
}

void HubManagerBase::TryOpenInventory() {
    if (uiManager->CheckUIStateAndOpenInventoryPopup(IsDailyRewardPending())) {
        uiManager->ResetInactivityTimer();
    }
}

void HubManagerBase::TryOpenShop(InteractableWorldObject&) {
    if (uiManager->CheckUIStateAndOpenShopPopup()) {
        uiManager->ResetInactivityTimer();
        Utils::TempDataManager::Instance().capsuleShopOpenType = Enums::CapsuleShopOpenType::Toy;
    }
}

void HubManagerBase::HandleInteractionBetweenPombits(CharControllerBase& dragged, CharControllerBase& other) {
    uiManager->ResetInactivityTimer();
    // Tells those who listen to the drag that the pet in hand has become another one, as the merge
    // replaces it.
    const auto replacePet = [this](CharControllerBase& oldPet, CharControllerBase& newPet) {
        inputManager->CharDrag().CharStageChanged.Raise(oldPet, newPet);
    };
    // Merging has precedence. When it succeeds, HandleMergeSequence takes care of the rest and the
    // pets neither talk nor blow bubbles.
    if (pombitsManager->MergePombits(dragged, other, {this, replacePet},
                                     {this, &HubManagerBase::HandleMergeSequence})) {
        return;
    }
    // Below(2) yields 0 or 1, so an adult blows bubbles about half the time. Pets of other types
    // talk in either case.
    const bool likesBubbles = engine::Random::Below(2) == 1;
    if (likesBubbles && dragged.GetCharType() == CharType::Adult) {
        dragged.TryBubbleBlowAtChar(other, true);
    } else {
        dragged.TryTalk(other, true);
    }
}

void HubManagerBase::HandleMergeSequence(MergeResult result) {
    // Read before the tutorials hear of the merge, so that a sequence they might start doesn't
    // alter the answer used below.
    const bool isAnySequencePlaying = sequenceManager->IsAnySequencePlaying();
    tutorialsManager->OnMergeCharacters(result);
    uiManager->UpdateShopState();
    UpdateMergeProgressUI();
    // While a sequence plays, vending machine and house stay closed to taps.
    UpdateHubWorldObjectsState(!isAnySequencePlaying, !isAnySequencePlaying);
    decorationsManager->SpawnDecorations();
    toysManager->TrySetToysEnergyMultiplier();
    // Comes last, so that the party starts with shop, progress and decorations up to date.
    if (result == MergeResult::ActivatedParty) {
        TryPlayPartySequence();
    }
}

void HubManagerBase::ProcessClawButtonClickActions(bool isGameReady) {
    if (sequenceManager->IsAnySequencePlaying()) {
        return;
    }
    if (!isGameReady) {
        return ShowHowToGetEnergy();
    }
    // The claw game is ready, so the lesson on gathering energy has reached its goal. It is closed
    // before the scene changes.
    if (tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::ToyEnergyTutorial)) {
        tutorialsManager->ForceCompleteTutorial(HubTutorials::ToyEnergyTutorial);
    }
    LoadClawGame();
}

void HubManagerBase::HandleBackButtonClick() {
    // The back button yields to a button held down at the same time. After that, it closes popups
    // first and leaves for the intro only when none is open.
    if (uiManager->Buttons().IsPressingAnyButton()) {
        return;
    }
    if (uiManager->IsAnyPopupOpen()) {
        uiManager->Popups().CloseAllPopups(true);
    } else {
        GetSceneLoader().LoadScene(Shared::Scene::Intro, false);
    }
}

// ---- What follows from it

bool HubManagerBase::HasCompletedHatchTutorial() const {
    return SavedDataManager::Instance().TutorialData().IsHubTutorialCompleted(
        Enums::HubTutorials::HatchTutorial, Enums::TutorialExecutionType::Normal);
}

void HubManagerBase::UpdateMergeProgressUI() {
    // The first hatching is let through although its tutorial isn't completed yet. During the
    // recurrent tutorial, popup and bar are both held back.
    const bool isFirstHatching = tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::HatchTutorial);
    if ((isFirstHatching || HasCompletedHatchTutorial()) &&
        !tutorialsManager->IsTutorialCurrentlyActive(HubTutorials::RecurrentHatchTutorial)) {
        // Gives back the input that the popup's other callback took. If a party follows, input is
        // not enabled here.
        const auto celebrate = [this] {
            if (!TryPlayPartySequence()) {
                EnableInput();
            }
        };
        uiManager->TryShowUnlockedCharacterPopup({this, &HubManagerBase::DisableInput}, {this, celebrate});
        uiManager->TryShowMergeProgressBar(!isFirstHatching);
    }
    uiManager->UpdateCollectionPopup();
}

// True as long as something is left to buy: a toy with a price or a locked spot.
bool HubManagerBase::CheckIfAnyHubItemsAreAvailable() {
    return toysManager->GetLockedToysTotalCost() > 0 || house->IsAnyCapsuleSpotLocked();
}

void HubManagerBase::UpdateHubObjectsPriceTag() {
    house->UpdateCapsuleSlotsPriceTags();
    toysManager->UpdateGiftBoxPriceTags();
    SavedData::HubDataManagerBase& saved = SavedDataManager::Instance().HubData();
    // Here the flag goes only from false to true; once set, it isn't worked out again, even if
    // materials are spent later.
    if (!saved.HasEnoughMaterials()) {
        // The price of all that is still locked, taken together. With 300 for toys and 200 for
        // spots, 499 materials leave the flag false and 500 set it. When nothing is locked, the
        // price is 0.
        const int price = toysManager->GetLockedToysTotalCost() + house->GetLockedSpotsTotalCost();
        saved.SetHasEnoughMaterials(SavedDataManager::Instance().PlayerData().Materials() >= price);
    }
}

void HubManagerBase::UpdateHubWorldObjectsState(bool isVendingMachineInteractable, bool isHouseInteractable) {
    house->ToggleInteractableCollider(isHouseInteractable);
    hubObjectsManager->UpdateVendingMachineState(isVendingMachineInteractable,
                                                 uiManager->IsAnyCapsulePurchasableInShop());
}

}  // namespace HubArea
