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
    if (IsActive() && CountBlobs() > initialBlobCount) {
        stage.TakeDown();
        SetState(TutorialState::Completed);
    } else if (CapsuleController* capsule = canActivate ? FindCapsule() : nullptr) {
        Show(*capsule);
    }
}

void HatchTutorial::Show(CapsuleController& capsule) {
    constexpr float LARGE = 1.8f;   // a child shall see who looks out at the first tap
    constexpr float SMALL = 0.72f;  // so that the baby is seen beside the hand
    constexpr engine::Vec3 LOWER{0.15f, -0.3f, 0};
    initialBlobCount = CountBlobs();
    stage.HideInterface();
    stage.PointAt(capsule, Shared::HintAnimations::Mash);
    hub.hint.GetTransform().SetScale(SMALL);
    hub.hint.GetTransform().SetPosition(hub.hint.GetTransform().Position() + LOWER);
    stage.LookAt(capsule.GetCenterPosition(), {}, LARGE);
    stage.Light({&capsule});
    // Others call, too, and whoever opens one has learnt it.
    const std::vector<CapsuleController*> ready = hub.house.TryGetSpawnedCharCapsules();
    hub.worldFade.LetFingersReach({ready.begin(), ready.end()});
    SetState(TutorialState::Active);
}

void HatchTutorial::Clear() {
    HubTutorialBase::Clear();
    stage.TakeDown();
}

HatchRecurrentTutorial::HatchRecurrentTutorial(int priority, const TutorialHub& hub)
    : HatchTutorial(priority, hub) {
    const engine::DateTime now = engine::Time::UtcNow();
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
