#include "game/HubArea/Tutorials/DelayedHubTutorialBase.h"

namespace HubArea {

bool IsNoCapsuleExpected() {
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    return saved.HubData().spots.AllCapsulesSpotsAreEmpty() &&
           saved.HubData().inventory.InventoryCharCapsules().empty() &&
           saved.RewardsData().clawRewardsBox.Capsules().empty();
}

}  // namespace HubArea
