#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"

namespace HubArea {

void DelayedHubTutorialBase::ClearAndPointAtClaw() {
    const bool wasShown = stage.IsUp();
    const SavedData::HubDataManagerBase& saved = SavedData::SavedDataManager::Instance().HubData();
    Clear();
    if (!wasShown || !saved.energy.HasRegularEnergy()) {
        return;
    }
    if (saved.spots.AllCapsulesSpotsAreEmpty()) {
        hub.uiManager.ShowHintOverClaw(false);
    } else {
        hub.uiManager.LeadToClaw();
    }
}

bool IsNoCapsuleExpected() {
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    return saved.HubData().spots.AllCapsulesSpotsAreEmpty() &&
           saved.HubData().inventory.InventoryCharCapsules().empty() &&
           saved.RewardsData().clawRewardsBox.Capsules().empty();
}

}  // namespace HubArea
