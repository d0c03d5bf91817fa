/*
 * Closes a delayed lesson with a hint over the claw machine, and tells whether no capsule is left
 * in the house, the inventory or the claw's rewards.
 */
#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"

namespace HubArea {

void DelayedHubTutorialBase::ClearAndPointAtClaw() {
    // Read before Clear, which takes the stage down and with it the answer.
    const bool wasShown = stage.IsUp();
    Clear();
    if (wasShown && SavedData::SavedDataManager::Instance().HubData().energy.HasRegularEnergy()) {
        hub.uiManager.ShowHintOverClaw(false);
    }
}

bool IsNoCapsuleExpected() {
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    return saved.HubData().spots.AllCapsulesSpotsAreEmpty() &&
           saved.HubData().inventory.InventoryCharCapsules().empty() &&
           saved.RewardsData().clawRewardsBox.Capsules().empty();
}

}  // namespace HubArea
