/*
 * Points at a capsule that is ready to open, and ends once the number of babies has grown.
 * TryExecute does both: it compares the saved count with the one that Show stored, or has
 * FindCapsule pick a capsule and shows it. The recurrent lesson reuses all this and adds
 * conditions of its own for starting.
 */
#include "game/HubArea/Tutorials/HatchTutorial.h"

#include "game/HubArea/Chars/PetCounts.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/TutorialsSavedDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;

namespace {

int CountBlobs() {
    return CountAll(SavedDataManager::Instance().CharsData().Blobs());
}

}  // namespace

CapsuleController* HatchTutorial::FindCapsule() const {
    CapsuleController* found = nullptr;
    for (CapsuleController* capsule : hub.house.TryGetSpawnedCharCapsules()) {
        const bool isOpenable = capsule->IsReady() && !capsule->Handler().IsCapsuleBeingOpened();
        // The earliest end wins, and on a tie the first one found: of capsules that ended at 10:00
        // and 10:05 the former is taken, unless it is already being opened.
        if (isOpenable && (!found || capsule->GetTimer().EndTime() < found->GetTimer().EndTime())) {
            found = capsule;
        }
    }
    return found;
}

bool HatchTutorial::CanExecute() {
    return IsActive() || FindCapsule();
}

void HatchTutorial::TryExecute(bool canActivate) {
    // With 3 babies at the start, 3 keeps the lesson going and 4 completes it. Until then, a check
    // with canActivate set shows it anew and takes a new count.
    if (IsActive() && CountBlobs() > initialBlobCount) {
        stage.TakeDown();
        SetState(TutorialState::Completed);
    } else if (CapsuleController* capsule = canActivate ? FindCapsule() : nullptr) {
        Show(*capsule);
    }
}

void HatchTutorial::Show(CapsuleController& capsule) {
    constexpr float ZOOM = 1.5f;
    initialBlobCount = CountBlobs();
    stage.HideInterface();
    stage.PointAt(capsule, Shared::HintAnimations::Mash);
    stage.LookAt(capsule.GetCenterPosition().x, ZOOM, 0);
    stage.Light({&capsule});
    SetState(TutorialState::Active);
}

void HatchTutorial::Clear() {
    HubTutorialBase::Clear();
    stage.TakeDown();
}

HatchRecurrentTutorial::HatchRecurrentTutorial(int priority, const TutorialHub& hub)
    : HatchTutorial(priority, hub) {
    const engine::DateTime now = engine::Time::UtcNow();
    // Decided once, at construction: a capsule whose timer runs out later in the visit does not
    // count.
    canStart = std::ranges::any_of(SavedDataManager::Instance().HubData().spots.CapsuleSpots(),
                                   [&](const SavedData::CapsuleSpotData& spot) {
                                       return spot.capsuleSpotState == CapsuleSpotState::Occupied &&
                                              spot.timerEnd < now;
                                   });
}

bool HatchRecurrentTutorial::CanExecute() {
    return canStart && !hub.pombitsManager.IsAllAdultsUnlocked() && HatchTutorial::CanExecute() &&
           SavedDataManager::Instance().TutorialData().IsHubTutorialCompleted(HubTutorials::HatchTutorial,
                                                                              TutorialExecutionType::Normal);
}

}  // namespace HubArea
