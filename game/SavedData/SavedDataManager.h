#pragma once

#include <array>

#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DecorationSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/TrackingDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"

namespace SavedData {

/// Owns everything that the game remembers. The framework's store must have been opened before the first use.
/// What belongs to an area exists four times; without an area the player's present one is meant.
class SavedDataManager {
public:
    static SavedDataManager& Instance();

    PlayerDataManager& PlayerData() { return playerData; }
    IAPSavedDataManager& StoreData() { return storeData; }
    TutorialsSavedDataManager& TutorialData() { return tutorialData; }
    DressUpSharedDataManager& DressUpSharedData() { return dressUpSharedData; }
    TrackingDataManager& TrackingData() { return trackingData; }

    HubDataManagerBase& HubData() { return HubData(CurrentArea()); }
    HubDataManagerBase& HubData(HubAreaType area) { return Of(hubDataManagers, area); }
    RewardsSavedDataManagerBase& RewardsData() { return RewardsData(CurrentArea()); }
    RewardsSavedDataManagerBase& RewardsData(HubAreaType area) { return Of(rewardDataManagers, area); }
    CharsSavedDataManagerBase& CharsData() { return CharsData(CurrentArea()); }
    CharsSavedDataManagerBase& CharsData(HubAreaType area) { return Of(charsDataManagers, area); }
    DecorationSavedDataManagerBase& DecorationsData() { return DecorationsData(CurrentArea()); }
    DecorationSavedDataManagerBase& DecorationsData(HubAreaType area) {
        return Of(decorationsDataManagers, area);
    }
    DressUpDataManagerBase& DressUpData() { return DressUpData(CurrentArea()); }
    DressUpDataManagerBase& DressUpData(HubAreaType area) { return Of(dressUpDataManagers, area); }

private:
    template <class Manager>
    using PerArea = std::array<Manager, 4>;  // in the order of HubAreaType

    SavedDataManager() = default;

    template <class Manager>
    static PerArea<Manager> ForEachArea() {
        return {Manager(HubAreaType::Home), Manager(HubAreaType::Yard), Manager(HubAreaType::Beach),
                Manager(HubAreaType::Japan)};
    }

    template <class Manager>
    static Manager& Of(PerArea<Manager>& managers, HubAreaType area) {
        return managers.at(static_cast<size_t>(area));
    }

    HubAreaType CurrentArea() { return PlayerData().CurrentArea(); }

    PlayerDataManager playerData;
    IAPSavedDataManager storeData;
    TutorialsSavedDataManager tutorialData;
    DressUpSharedDataManager dressUpSharedData;
    TrackingDataManager trackingData;

    PerArea<HubDataManagerBase> hubDataManagers = ForEachArea<HubDataManagerBase>();
    PerArea<RewardsSavedDataManagerBase> rewardDataManagers = ForEachArea<RewardsSavedDataManagerBase>();
    PerArea<CharsSavedDataManagerBase> charsDataManagers = ForEachArea<CharsSavedDataManagerBase>();
    PerArea<DecorationSavedDataManagerBase> decorationsDataManagers =
        ForEachArea<DecorationSavedDataManagerBase>();
    PerArea<DressUpDataManagerBase> dressUpDataManagers = ForEachArea<DressUpDataManagerBase>();
};

}  // namespace SavedData
