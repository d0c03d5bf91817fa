/*
 * Gives a new area its starting toys, capsules and energy, then waits over repeated calls of
 * TryExecute until the capsules lie on their spots. Each call also skips the timers of the
 * capsules that have arrived by then.
 */
#include "game/HubArea/Tutorials/AreaUnlockTutorial.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"

namespace HubArea {

using SavedData::SavedDataManager;

void AreaUnlockTutorial::TryExecute(bool) {
    // The flag lives in this object alone, so a new object runs GiveStartingContent again. That is
    // why capsules and energy are given there only after a look at what the player has.
    if (!std::exchange(isDataInitialized, true)) {
        GiveStartingContent();
    }
    const auto wanted = static_cast<int>(hub.data->capsulesToSpawn.size());
    const auto& spots = hub.house.GetInitialCapsuleSpots();
    const auto isFree = [](const auto& spot) { return spot->IsSpotFree(); };
    // The count comes first, as it also skips the timers. The lesson ends too if there is no room:
    // with 2 wanted and 1 spot free it does not wait.
    if (MakeCapsulesReady() == wanted || std::ranges::count_if(spots, isFree) < wanted) {
        SetState(TutorialState::Completed);
    }
}

void AreaUnlockTutorial::GiveStartingContent() {
    SavedData::HubDataManagerBase& area = SavedDataManager::Instance().HubData();
    for (const ToyType toy : hub.data->toysToUnlock) {
        area.toys.UnlockToy(toy);
    }
    // They may be under way since an earlier visit.
    SavedData::WaitingItems& box = SavedDataManager::Instance().RewardsData().clawRewardsBox;
    const auto holdsPet = [](const SavedData::CapsuleSpotData& spot) {
        return spot.capsuleSpotState == CapsuleSpotState::Occupied &&
               spot.spotType == CapsuleSpotType::Character;
    };
    // A starting capsule may be in the box, in the inventory or on a spot; new ones are added only
    // if all three hold none.
    if (box.Capsules().empty() && area.inventory.InventoryCharCapsules().empty() &&
        std::ranges::none_of(area.spots.CapsuleSpots(), holdsPet)) {
        box.AddCapsules(hub.data->capsulesToSpawn);
    }
    if (area.energy.AccumulatedEnergy() < hub.data->minEnergy) {
        hub.uiManager.RestoreBatteryBars(hub.data->energyGain);
    }
}

int AreaUnlockTutorial::MakeCapsulesReady() {
    constexpr int TIMER_ADJUSTMENT_TIME = 3600;
    int count = 0;
    for (const auto& spot : hub.house.GetInitialCapsuleSpots()) {
        if (spot->CharCapsule()) {
            spot->TrySkipTimer(TIMER_ADJUSTMENT_TIME);
            ++count;
        }
    }
    return count;
}

}  // namespace HubArea
