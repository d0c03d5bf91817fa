#include "game/SavedData/SavedDataManager.h"

namespace SavedData {

namespace {

// What belongs to the player is read when it is first asked for.
template <class Manager>
Manager& MadeOnFirstUse(std::unique_ptr<Manager>& manager) {
    if (!manager) {
        manager = std::make_unique<Manager>();
    }
    return *manager;
}

}  // namespace

SavedDataManager& SavedDataManager::Instance() {
    static SavedDataManager instance;
    return instance;
}

SavedDataManager::SavedDataManager()
    : hubDataManagers(ForEachArea<HubDataManagerBase>()),
      rewardDataManagers(ForEachArea<RewardsSavedDataManagerBase>()),
      charsDataManagers(ForEachArea<CharsSavedDataManagerBase>()),
      decorationsDataManagers(ForEachArea<DecorationSavedDataManagerBase>()),
      dressUpDataManagers(ForEachArea<DressUpDataManagerBase>()) {}

PlayerDataManager& SavedDataManager::PlayerData() {
    return MadeOnFirstUse(playerDataManager);
}
IAPSavedDataManager& SavedDataManager::StoreData() {
    return MadeOnFirstUse(storeDataManager);
}
TutorialsSavedDataManager& SavedDataManager::TutorialData() {
    return MadeOnFirstUse(tutorialsDataManager);
}
DressUpSharedDataManager& SavedDataManager::DressUpSharedData() {
    return MadeOnFirstUse(dressUpSharedDataManager);
}
TrackingDataManager& SavedDataManager::TrackingData() {
    return MadeOnFirstUse(trackingDataManager);
}

}  // namespace SavedData
