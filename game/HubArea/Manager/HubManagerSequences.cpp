// What takes over the hub for a while: gifts, parties and new decorations.
#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "game/HubArea/Manager/HubManagerBase.h"
#include "game/HubArea/Toys/GreetingFromToys.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using ClawRewards::RewardContainerType;

namespace {

constexpr float TIME_FOR_DECORATIONS = 8;  // in which they show what they are for

const std::vector<Enums::FoodType>& FoodInGift() {
    return SavedData::SavedDataManager::Instance().RewardsData().clawRewardsBox.Food();
}

}  // namespace

void HubManagerBase::InitSequences() {
    decorationsManager->Init(hubDataHolder->GetMergeProgressData(areaType), *fxManager, *pombitsManager,
                             soundsPack);
    sequenceManager->Init({.rewards = {uiManager->Bars(), *fxManager, *house, foodItemsData},
                           .pombitsManager = *pombitsManager,
                           .decorationsManager = *decorationsManager,
                           .fxManager = *fxManager,
                           .camera = *gameCamera,
                           .worldFade = *worldFade,
                           .gridSystem = *gridSystem,
                           .soundtrackData = soundtrackData,
                           .positionX = CameraStartingPosition()});
}

void HubManagerBase::ListenToSequences() {
    subscriptions.Add(decorationsManager->GiftBoxSpawned, this, [this](Decorations::DecorationType type) {
        sequenceManager->TrySpawnDecorationsGiftbox(type);
    });
    subscriptions.Add(decorationsManager->Introduced, this, [this] { LetAdmire(TIME_FOR_DECORATIONS); });
    for (Sequences::SequenceControllerBase* each : sequenceManager->Sequences()) {
        subscriptions.Add(each->SequenceStarted, this, &HubManagerBase::StartPombitsCelebrationInArea);
        subscriptions.Add(each->SequenceEnded, this, &HubManagerBase::EndPombitsCelebrationInArea);
    }
    subscriptions.Add(sequenceManager->GiftPlaced(), this, &HubManagerBase::AwaitGift);
    subscriptions.Add(sequenceManager->ClawRewardSpawnStarting(), this,
                      [this](RewardContainerType container) {
                          DisableInput();
                          EnjoyGift(container);
                      });
}

// ---- Gifts and purchases

void HubManagerBase::AwaitGift(RewardContainerType container) {
    constexpr float TIME_TO_ARRIVE = 1.15f;
    if (container == RewardContainerType::GrandPrizeGift) {
        LetFeelAtGift("CountsDown", TIME_TO_ARRIVE);
    } else if (!FoodInGift().empty()) {
        LetFeelAtGift("Craves", TIME_TO_ARRIVE);
    }
}

void HubManagerBase::EnjoyGift(RewardContainerType container) {
    constexpr float UNTIL_SEEN = 0.7f;  // what is in it
    constexpr float UNTIL_ROAR = 1.6f;  // of the new friend
    constexpr size_t MANY = 3;
    impatience.Stop();
    if (container == RewardContainerType::GrandPrizeGift) {
        LetFeelAtGift("SeesGrandPrize", UNTIL_ROAR);
    } else if (!FoodInGift().empty()) {
        LetFeelAtGift(FoodInGift().size() < MANY ? "Craves" : "CatchesTreats", UNTIL_SEEN);
    }
}

void HubManagerBase::LetFeelAtGift(std::string_view emotion, float delay) {
    impatience = StartRoutine(FeelAtGift(emotion, delay));
}

engine::Routine HubManagerBase::FeelAtGift(std::string_view emotion, float delay) {
    constexpr float UNTIL_ALL_ARE_THERE = 1.5f;  // two beats of the countdown
    for (const float time : {delay, UNTIL_ALL_ARE_THERE}) {
        co_yield engine::Seconds(time);
        pombitsManager->LetFeel(emotion, sequenceManager->PlaceOfGifts());
    }
}

engine::Routine HubManagerBase::BeginGiftSequences() {
    constexpr float INITIAL_GIFT_SEQUENCE_DELAY = 0.5f;
    co_yield engine::Seconds(INITIAL_GIFT_SEQUENCE_DELAY);
    TryPlayClawGiftSequence(RewardContainerType::ClawGift);
}

void HubManagerBase::TryPlayClawGiftSequence(RewardContainerType container) {
    endOfGifts.Stop();
    tutorialsManager->OnBeforeSequence();
    sequenceManager->TryPlaceClawGift(container, {this, &HubManagerBase::GoOnAfterGifts});
}

void HubManagerBase::TryPlayShopBagSequence() {
    endOfGifts.Stop();
    tutorialsManager->OnBeforeSequence();
    if (sequenceManager->TryPlaceShopBag({this, &HubManagerBase::GoOnAfterGifts})) {
        DisableInput();
        hubObjectsManager->GetFeedingStation().UpdateFoodItems();  // some of it may be traded away
        uiManager->DisableClawButton();
        uiManager->UpdateShopState();
        uiManager->ResetInactivityTimer();
        UpdateHubWorldObjectsState({.house = true});
        tutorialsManager->OnShopClosed();
    }
}

void HubManagerBase::GoOnAfterGifts() {
    endOfGifts.Stop();
    uiManager->UpdateShopState();
    uiManager->UnlockClawButton();
    UpdateMergeProgressUI();
    uiManager->Bars().UpdatePermanentBarVisibility();
    UpdateHubWorldObjectsState({.vendingMachine = true, .house = true});
    UpdateHouseDailyRewardHint();
    UpdateHubObjectsPriceTag();
    EnableInput();
    house->StartCharCapsuleTimers();
    hubObjectsManager->GetFeedingStation().UpdateFoodItems();
    toysManager->TrySetToysEnergyMultiplier();

    if (!SavedData::SavedDataManager::Instance().RewardsData().IsClawRewardsBoxEmpty()) {
        TryPlayClawGiftSequence(RewardContainerType::ClawGift);
    } else if (!SavedData::SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
        TryPlayShopBagSequence();
    } else if (!TryPlayOwedParty()) {  // whose end comes back here
        endOfGifts = StartRoutine(EndGiftSequences());
    }
}

// Friends come first, then the presents of the day, then lessons.
engine::Routine HubManagerBase::EndGiftSequences() {
    constexpr float LAST_SNORE = 0.7f;
    constexpr float GREETING_TIME = 3;
    constexpr float REST = 1;
    constexpr float TIME_TO_OPEN = 20;  // what was brought

    if (Shared::TransitionController::Instance().IsOverlayVisible()) {  // nothing was brought
        const std::optional<int> morning = TakeNewMorning();
        if (morning) {
            pombitsManager->SleepTillMorning();
        }
        while (Shared::TransitionController::Instance().IsOverlayVisible()) {
            co_yield engine::NextFrame;
        }
        uiManager->ResetInactivityTimer();
        if (morning) {
            co_yield engine::Seconds(LAST_SNORE);
        }
        Toys::GreetFromToys(*pombitsManager, toysManager->OccupiableObjects());
        if (pombitsManager->GreetPlayer(morning)) {
            co_yield engine::Seconds(GREETING_TIME);
        }
    }
    StartRoutine(LetWantedCall());
    for (float rest = 0; IsDailyRewardDue() && rest < REST; rest = IsPlayerBusy() ? 0 : rest) {
        co_yield engine::NextFrame;
        rest += engine::Time::Delta();
    }
    if (!TryOpenDailyRewardsPopup() && tutorialsManager->IsWaitingForGiftSequence()) {
        tutorialsManager->OnGiftSequenceComplete();
    }
    hasCompletedInitialGiftSequence = true;
    co_yield engine::Seconds(TIME_TO_OPEN);
    tutorialsManager->OnPrizesForgotten();
}

std::optional<int> HubManagerBase::TakeNewMorning() {
    std::optional<int>& latest = Utils::TempDataManager::Instance().latestMorning;
    const int day = dailyRewardsHandler->GetLastRewardDay();
    return IsDailyRewardPending() && std::exchange(latest, day) != day ? latest : std::nullopt;
}

bool HubManagerBase::IsPlayerBusy() {
    return !engine::Touches::All().empty() || uiManager->IsAnyPopupOpen() || uiManager->IsCelebrating() ||
           sequenceManager->IsAnySequencePlaying() || GetSceneLoader().IsLeaving();
}

engine::Routine HubManagerBase::ShowShopArrival() {
    constexpr float REST = 1;
    constexpr float TIME_TO_LAND = 0.8f;
    constexpr float HEAD_START = 0.5f;  // then the view runs after it
    constexpr float TIME_TO_WATCH = 8;
    constexpr engine::Vec3 FREE_FLOOR{-7.7f, 0, 10.5f};  // in all areas, between house, wardrobe and toys
    const auto isCalm = [this] {
        return !IsPlayerBusy() && !admiration.IsRunning() && !gameCamera->isLocked &&
               !tutorialsManager->IsTutorialActive();
    };
    for (float rest = 0; rest < REST; rest = isCalm() ? rest + engine::Time::Delta() : 0) {
        co_yield engine::NextFrame;
    }
    LetAdmire(TIME_TO_WATCH);
    gameCamera->MoveCameraToX(gameCamera->GetPositionBeside(FREE_FLOOR.x, gameCamera->GetCameraPos().x));
    pombitsManager->ClearPombitsFromOccupiableObject(FREE_FLOOR);
    hubObjectsManager->UpdateVendingMachineState(
        {.isInteractable = true, .isActive = uiManager->IsAnyCapsulePurchasableInShop()});
    VendingMachineController& machine = hubObjectsManager->GetVendingMachine();
    const engine::Vec3 home = machine.GetTransform().Position();
    machine.VisitPlayer(FREE_FLOOR);
    Sound::PlaySound(Sound::HubSound::ShopArrives, soundsPack);
    co_yield engine::Seconds(TIME_TO_LAND);
    pombitsManager->CheerAt({gameCamera->GetCameraPos().x, 0, FREE_FLOOR.z});
    co_yield engine::Seconds(VendingMachineController::TIME_TO_STAY + HEAD_START - TIME_TO_LAND);
    StartRoutine(SeeHome(home));
}

engine::Routine HubManagerBase::SeeHome(engine::Vec3 place) {
    constexpr float TIME_TO_SEE = 2;
    constexpr float HARDLY_MOVED = 0.5f;
    if (IsPlayerBusy() || gameCamera->isLocked) {
        co_return;
    }
    const float before = gameCamera->GetCameraPos().x;
    const float there = gameCamera->GetPositionBeside(place.x, before);
    gameCamera->MoveCameraToX(there);
    co_yield engine::Seconds(TIME_TO_SEE);
    while (IsPlayerBusy()) {
        co_yield engine::NextFrame;
    }
    if (!gameCamera->isLocked && std::abs(gameCamera->GetCameraPos().x - there) < HARDLY_MOVED) {
        gameCamera->MoveCameraToX(before);
    }
}

// ---- Parties

bool HubManagerBase::TryPlayPartySequence() {
    if (!hubDataHolder->GetMergeProgressData(areaType).IsProgressionCompleted()) {
        return false;
    }
    sequenceManager->PlayPartySequence({this, &HubManagerBase::OnPartySequenceComplete});
    uiManager->UpdateSequenceStatus();
    uiManager->ResetInactivityTimer();
    UpdateHubWorldObjectsState({});
    DisableInput();
    TryUnlockNextArea();
    return true;
}

bool HubManagerBase::TryPlayOwedParty() {
    return SavedData::SavedDataManager::Instance().HubData().IsPartyOwed() &&
           !uiManager->IsCelebrating() &&  // a new pet, whose celebration ends with the party
           !sequenceManager->IsAnySequencePlaying() && TryPlayPartySequence();
}

void HubManagerBase::OnPartySequenceComplete() {
    uiManager->UpdateShopState();
    UpdateHubWorldObjectsState({.vendingMachine = true, .house = true});
    tutorialsManager->OnPartySequenceComplete();
    if (!SavedData::SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
        TryPlayShopBagSequence();
    } else if (tutorialsManager->IsWaitingForGiftSequence() && !sequenceManager->IsAnySequencePlaying()) {
        GoOnAfterGifts();  // lessons wait for it
    }
}

// ---- The pets celebrate

void HubManagerBase::StartPombitsCelebrationInArea(CelebrationArea& area, bool isUIHidden) {
    LookAtAllAgain();
    houseWarming->End();
    house->HandleCelebrationStart();
    if (isUIHidden) {
        uiManager->HideUI();
    }
    gameCamera->MoveCameraToX(CameraStartingPosition());
    gameCamera->isLocked = true;
    toysManager->ToggleEnergyTrails(false);
    pombitsManager->StartCelebrationInArea(area);
}

void HubManagerBase::EndPombitsCelebrationInArea(CelebrationArea& area, Sequences::GivenBack given) {
    house->HandleCelebrationEnd();
    if (given.interface && HasCompletedHatchTutorial()) {
        uiManager->ShowUI();
    }
    if (given.input) {
        EnableInput();
    }
    gameCamera->isLocked = false;
    toysManager->ToggleEnergyTrails(true);
    pombitsManager->StopCelebrationInArea(area);
    if (!sequenceManager->IsAnySequencePlaying()) {  // else it wakes them when all of it is over
        uiManager->UpdateShopState();
        UpdateHubWorldObjectsState({.vendingMachine = true, .house = true});
    }
}

}  // namespace HubArea
