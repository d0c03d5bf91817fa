// What takes over the hub for a while: gifts, parties and new decorations.
#include "engine/input/Touches.h"
#include "game/HubArea/Manager/HubManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using ClawRewards::RewardContainerType;
using SavedData::SavedDataManager;

// Runs what takes over the hub, one thing after another. A gift or shop bag is delivered with
// GoOnAfterGifts as its notice; that method starts the next delivery while saved rewards remain
// and otherwise starts EndGiftSequences, which waits for a calm screen before it tries an owed
// party, the daily rewards popup or the waiting tutorials. Closing that popup can lead back into a
// delivery. Alongside this chain, the start and end events of the sequences lock the camera, hide
// or show the interface and let the pets celebrate.
void HubManagerBase::InitSequences() {
    decorationsManager->Init(hubDataHolder->GetMergeProgressData(areaType), *fxManager, soundsPack);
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
    for (Sequences::SequenceControllerBase* each : sequenceManager->Sequences()) {
        subscriptions.Add(each->SequenceStarted, this, &HubManagerBase::StartPombitsCelebrationInArea);
        subscriptions.Add(each->SequenceEnded, this, &HubManagerBase::EndPombitsCelebrationInArea);
    }
    // A gift leaves the input on until its rewards come out, so that the box can be tapped; a shop
    // bag has it disabled by TryPlayShopBagSequence instead. GoOnAfterGifts enables it again for
    // both.
    subscriptions.Add(sequenceManager->ClawRewardSpawnStarting(), this, &HubManagerBase::DisableInput);
}

// ---- Gifts and purchases

engine::Routine HubManagerBase::BeginGiftSequences() {
    constexpr float INITIAL_GIFT_SEQUENCE_DELAY = 0.5f;
    co_yield engine::Seconds(INITIAL_GIFT_SEQUENCE_DELAY);
    TryPlayClawGiftSequence(RewardContainerType::ClawGift);
}

void HubManagerBase::TryPlayClawGiftSequence(RewardContainerType container) {
    // An EndGiftSequences still waiting from before could otherwise open a popup or begin a party
    // in the middle of this delivery.
    endOfGifts.Stop();
    tutorialsManager->OnBeforeSequence();
    sequenceManager->TryPlaceClawGift(container, {this, &HubManagerBase::GoOnAfterGifts});
}

void HubManagerBase::TryPlayShopBagSequence() {
    endOfGifts.Stop();
    tutorialsManager->OnBeforeSequence();
    // False means that no bag was set down. With an empty bag the notice has by then already run
    // GoOnAfterGifts, so disabling the input here regardless would leave the hub locked with
    // nothing to unlock it.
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

// Ends a delivery and picks the next: the gift box goes first, then the shop bag, then the closing
// routine. With both filled, and each emptied by its own delivery, the first call after the box
// starts the bag and the second starts EndGiftSequences. It also runs when there was nothing to
// deliver, so it must not count on a delivery having taken place.
void HubManagerBase::GoOnAfterGifts() {
    endOfGifts.Stop();
    uiManager->UpdateShopState();
    uiManager->UnlockClawButton();
    UpdateMergeProgressUI();
    uiManager->Bars().UpdatePermanentBarVisibility();
    UpdateHubWorldObjectsState({.vendingMachine = true, .house = true});
    UpdateHouseDailyRewardHint();
    UpdateHubObjectsPriceTag();
    // Has to come before the next delivery is chosen: TryPlayShopBagSequence disables the input
    // again, and enabling it after that would undo it.
    EnableInput();
    house->StartCharCapsuleTimers();
    hubObjectsManager->GetFeedingStation().UpdateFoodItems();
    toysManager->TrySetToysEnergyMultiplier();

    if (!SavedDataManager::Instance().RewardsData().IsClawRewardsBoxEmpty()) {
        TryPlayClawGiftSequence(RewardContainerType::ClawGift);
    } else if (!SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
        TryPlayShopBagSequence();
    } else {
        // The handle is kept so that a delivery begun meanwhile can stop the wait.
        endOfGifts = StartRoutine(EndGiftSequences());
    }
}

// Not behind the loading screen, nor under a finger, nor while anything else is celebrated.
engine::Routine HubManagerBase::EndGiftSequences() {
    // All three conditions are asked anew each frame and must be clear in the same one. The last
    // covers playing sequences as well as celebrations of the interface.
    do {
        co_yield engine::NextFrame;  // a party that has just ended may go on with its decorations
    } while (Shared::TransitionController::Instance().IsOverlayVisible() || !engine::Touches::All().empty() ||
             tutorialHub->isAnythingShown());
    // The party clears the owed flag while it runs, so coming back here afterwards does not start
    // it again. If the area's progression is not completed, the flag stays set and the routine
    // simply goes on.
    if (SavedDataManager::Instance().HubData().IsPartyOwed() && TryPlayPartySequence()) {
        co_return;  // its end comes back here
    }
    // The popup goes first. While it is open the tutorials are not told; HandleUnlockedDailyReward
    // sees to that after it closes, directly or through another delivery.
    if (!TryOpenDailyRewardsPopup() && tutorialsManager->IsWaitingForGiftSequence()) {
        tutorialsManager->OnGiftSequenceComplete();
    }
    // From here on TryOpenDailyRewardsPopup refuses. The early return for a party skips this line,
    // so the popup can still come once the party is over.
    hasCompletedInitialGiftSequence = true;
}

// ---- Daily rewards

bool HubManagerBase::HasFinishedOnboardingTutorial() const {
    // In session 1 the hatch tutorial alone is not enough: the claw game must have been played
    // too. From session 2 on, the hatch tutorial suffices.
    return HasCompletedHatchTutorial() && (Varnholt::SavedData::Launch().sessionNumber > 1 ||
                                           Utils::TempDataManager::Instance().hasPlayedClawGameThisSession);
}

bool HubManagerBase::IsDailyRewardPending() const {
    return HasFinishedOnboardingTutorial() && dailyRewardsHandler->IsNewRewardObtainable();
}

void HubManagerBase::UpdateHouseDailyRewardHint() {
    house->ToggleDailyRewardsHint(IsDailyRewardPending());
}

bool HubManagerBase::TryOpenDailyRewardsPopup() {
    // Opening the popup stands last because it is the only one of these with a visible effect; the
    // others must have passed before it is tried.
    if (hasCompletedInitialGiftSequence || !IsDailyRewardPending() ||
        !SavedDataManager::Instance().HubData().spots.AllCapsulesSpotsAreEmpty() ||
        !uiManager->TryOpenDailyRewardsPopup()) {
        return false;
    }
    uiManager->ResetInactivityTimer();
    return true;
}

void HubManagerBase::HandleUnlockedDailyReward(bool hasPressedCloseButton) {
    // Copied before the reset below, since the switch still needs it.
    const UnlockedDailyRewardOutcome outcome = dailyRewardsHandler->UnlockedRewardOutcome();
    if (hasPressedCloseButton) {
        dailyRewardsHandler->CheckIfPendingRewardWasIgnored();
    }
    dailyRewardsHandler->ResetUnlockedRewardOutcome();
    UpdateHouseDailyRewardHint();
    switch (outcome) {
        case UnlockedDailyRewardOutcome::SpawnDefaultGiftbox:
            return TryPlayClawGiftSequence(RewardContainerType::ClawGift);
        case UnlockedDailyRewardOutcome::SpawnGrandGiftbox:
            return TryPlayClawGiftSequence(RewardContainerType::GrandPrizeGift);
        case UnlockedDailyRewardOutcome::LoadClawGame:
            return LoadClawGame();
        case UnlockedDailyRewardOutcome::LoadHomeArea:
            return GetSceneLoader().LoadScene(Shared::Scene::Home, false);
        // Nothing follows that would lead through GoOnAfterGifts, so tutorials waiting for the
        // gifts have to be told from here.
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

// ---- Parties

bool HubManagerBase::TryPlayPartySequence() {
    if (!hubDataHolder->GetMergeProgressData(areaType).IsProgressionCompleted()) {
        return false;
    }
    sequenceManager->PlayPartySequence({this, &HubManagerBase::OnPartySequenceComplete});
    uiManager->UpdateSequenceStatus();
    uiManager->ResetInactivityTimer();
    UpdateHubWorldObjectsState({});
    // The party itself gives the input back, through EndPombitsCelebrationInArea, after 5 + 6 = 11
    // seconds. OnPartySequenceComplete comes only when the disco ball is gone, over 10 seconds
    // later.
    DisableInput();
    TryUnlockNextArea();
    return true;
}

// Purchases still in the bag go first. Otherwise waiting tutorials are served by going through
// GoOnAfterGifts, whose closing routine no longer finds a party owed and gets to the popup or the
// tutorials.
void HubManagerBase::OnPartySequenceComplete() {
    uiManager->UpdateShopState();
    UpdateHubWorldObjectsState({.vendingMachine = true, .house = true});
    tutorialsManager->OnPartySequenceComplete();
    if (!SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
        TryPlayShopBagSequence();
    } else if (tutorialsManager->IsWaitingForGiftSequence() && !sequenceManager->IsAnySequencePlaying()) {
        GoOnAfterGifts();  // lessons wait for it
    }
}

// ---- The pets celebrate

void HubManagerBase::StartPombitsCelebrationInArea(CelebrationArea& area, bool isUIHidden) {
    house->HandleCelebrationStart();
    if (isUIHidden) {
        uiManager->HideUI();
    }
    gameCamera->MoveCameraToX(CameraStartingPosition());
    // Stays locked until EndPombitsCelebrationInArea, so each start needs its end.
    gameCamera->isLocked = true;
    toysManager->ToggleEnergyTrails(false);
    pombitsManager->StartCelebrationInArea(area);
}

// What is given back depends on the sequence: a party returns interface and input, while a claw
// delivery returns the interface only after a gift and leaves the input to GoOnAfterGifts. Before
// the hatch tutorial is completed the interface stays as it is, whatever was asked.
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
    // Claw deliveries and parties still count as playing when they announce their end, and their
    // notices do this update later. Decorations have already stopped counting and have no notice,
    // so for them it happens here.
    if (!sequenceManager->IsAnySequencePlaying()) {  // else it wakes them when all of it is over
        uiManager->UpdateShopState();
        UpdateHubWorldObjectsState({.vendingMachine = true, .house = true});
    }
}

}  // namespace HubArea
