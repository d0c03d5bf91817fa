/*
 * Turns events of the hub into checks of tutorials. An event method may postpone the active
 * tutorial, and then passes a list from the data asset to HandleTutorials, which goes through the
 * entries in order. The methods share waitingForGiftSequence: OnStart and OnBeforeSequence raise
 * it, CanActivate refuses while it is up, and OnGiftSequenceComplete lowers it. That last call
 * must therefore follow either of the others, or no tutorial can activate any more.
 */
#include "game/HubArea/Tutorials/HubTutorialsManager.h"

#include "game/SavedData/TutorialsSavedDataManager.h"
#include "game/Tutorials/DelayedTutorialBase.h"

namespace HubArea {

HubTutorialsManager::HubTutorialsManager(engine::AssetRef<HubTutorialsData> data,
                                         std::vector<std::unique_ptr<HubTutorialBase>> tutorials)
    : hubTutorialsData(std::move(data)) {
    const auto& saved = SavedData::SavedDataManager::Instance().TutorialData();
    for (auto& tutorial : tutorials) {
        if (saved.IsHubTutorialCompleted(tutorial->Tutorial(), tutorial->Type())) {
            // It is not moved out, so it is destroyed with the vector after it has been told.
            tutorial->TutorialIsAlreadyCompleted();
        } else {
            AddPending(std::move(tutorial));
        }
    }
}

void HubTutorialsManager::HandleTutorials(const HubTutorialsData::List& tutorials) {
    for (const auto& each : tutorials) {
        // A tutorial that is still waiting out its delay counts as not shown, so such an entry is
        // completed without having been seen.
        if (each.tryCompleteIfNotActive && !IsShown(each.tutorial)) {
            ForceCompleteTutorial(each.tutorial);
        } else {
            CheckAndTryExecuteTutorial(each.tutorial);
        }
    }
}

bool HubTutorialsManager::IsShown(HubTutorials id) const {
    return IsTutorialCurrentlyActive(id) && !ActiveTutorial()->IsWaiting();
}

bool HubTutorialsManager::CanActivate(const HubTutorialBase& tutorial) const {
    return !waitingForGiftSequence && TutorialsManagerBase::CanActivate(tutorial);
}

bool HubTutorialsManager::CanUpdateSystem(TutorialSystemInterrupts system) const {
    const HubTutorialBase* tutorial = ActiveTutorial();
    return !tutorial || tutorial->CanUpdateSystem(system);
}

void HubTutorialsManager::DelayActiveTutorial() {
    // The cast gives null both when no tutorial is active and when the active one has no delay, as
    // with the hatch and merge lessons. Neither case is postponed.
    if (auto* tutorial = dynamic_cast<DelayedTutorialBase*>(ActiveTutorial())) {
        tutorial->DelayTutorial();
    }
}

void HubTutorialsManager::IgnoreDelayAndStartTutorial(HubTutorials id) {
    auto* tutorial = dynamic_cast<DelayedTutorialBase*>(FindPending(id));
    // Ignoring the delay does not lift the tutorial's own conditions.
    if (tutorial && tutorial->CanExecute()) {
        tutorial->IgnoreWaitAndStart();
    }
}

// ---- What happens in the hub

void HubTutorialsManager::OnStart() {
    // Raised before the list is handled, so that the start tutorials are checked but cannot take
    // the screen yet.
    waitingForGiftSequence = true;
    HandleTutorials(hubTutorialsData->startTutorials);
}

void HubTutorialsManager::OnBeforeSequence() {
    waitingForGiftSequence = true;
    if (IsTutorialCurrentlyActive(HubTutorials::RecurrentToyEnergyTutorial)) {
        CheckAndTryExecuteTutorial(HubTutorials::RecurrentToyEnergyTutorial);  // it steps back until later
    }
}

void HubTutorialsManager::OnGiftSequenceCapsulesSpawned() {
    HandleTutorials(hubTutorialsData->giftCapsulesSpawnedTutorials);
}

void HubTutorialsManager::OnGiftSequenceComplete() {
    // Lowered first, or CanActivate would refuse whatever the list brings on.
    waitingForGiftSequence = false;
    BeginWhatIsDue();
}

void HubTutorialsManager::OnPartySequenceComplete() {
    HandleTutorials(hubTutorialsData->partySequenceCompleteTutorials);
}

void HubTutorialsManager::OnMergeCharacters(MergeResult result) {
    DelayActiveTutorial();
    if (result == MergeResult::BlobSpawned && !IsShown(HubTutorials::MergeAdultTutorial)) {
        ForceCompleteTutorial(HubTutorials::MergeAdultTutorial);  // who does it alone needs no lesson
    }
    if (result != MergeResult::ActivatedParty) {
        HandleTutorials(hubTutorialsData->mergeCharactersTutorials);
    }
    // Asked for only now, because the calls above may have changed which tutorial is active.
    if (HubTutorialBase* tutorial = ActiveTutorial()) {
        tutorial->OnCharacterRemove();
    }
}

void HubTutorialsManager::OnCapsuleSlotUnlocked() {
    DelayActiveTutorial();
    HandleTutorials(hubTutorialsData->unlockedCapsuleSlotTutorials);
}

void HubTutorialsManager::OnCapsuleClick() {
    DelayActiveTutorial();
}

void HubTutorialsManager::OnCapsuleOpen() {
    DelayActiveTutorial();
    HandleTutorials(hubTutorialsData->capsuleOpenTutorials);
}

void HubTutorialsManager::OnShopOpened() {
    DelayActiveTutorial();
    HandleTutorials(hubTutorialsData->shopOpenedTutorials);
}

void HubTutorialsManager::OnShopClosed() {
    HandleTutorials(hubTutorialsData->shopClosedTutorials);
}

void HubTutorialsManager::OnCharEatFood() {
    HandleTutorials(hubTutorialsData->charEatFoodTutorials);
}

void HubTutorialsManager::OnToyInteraction() {
    HandleTutorials(hubTutorialsData->toyInteractedTutorials);
}

void HubTutorialsManager::OnToyUnlock() {
    DelayActiveTutorial();
    HandleTutorials(hubTutorialsData->toyUnlockedTutorials);
}

void HubTutorialsManager::OnGameExit() {
    // Its own CanComplete is always false, so completion has to be forced here.
    ForceCompleteTutorial(HubTutorials::ClawButtonTutorial);
}

void HubTutorialsManager::OnStartedLoadingMap() {
    // CanComplete is false for both of these too, so setting out for the map is what completes
    // them.
    ForceCompleteTutorial(HubTutorials::MapButtonTutorial);
    ForceCompleteTutorial(HubTutorials::SoftMapButtonTutorial);
}

}  // namespace HubArea
