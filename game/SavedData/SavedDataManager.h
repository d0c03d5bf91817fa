#pragma once

#include <memory>

#include "game/Enums/HubAreaType.h"

namespace SavedData {

class CharsSavedDataManagerBase;
class DecorationSavedDataManagerBase;
class DressUpDataManagerBase;
class DressUpSharedDataManager;
class HubDataManagerBase;
class IAPSavedDataManager;
class PlayerDataManager;
class RewardsSavedDataManagerBase;
class TrackingDataManager;
class TutorialsSavedDataManager;

/// Owns everything that the game remembers. The framework's store must have been opened before the first use.
/// What belongs to an area exists four times; without an area the player's present one is meant.
/// Whoever calls a manager includes its header.
class SavedDataManager {
public:
    static SavedDataManager& Instance();
    ~SavedDataManager();

    PlayerDataManager& PlayerData();
    IAPSavedDataManager& StoreData();
    TutorialsSavedDataManager& TutorialData();
    DressUpSharedDataManager& DressUpSharedData();
    TrackingDataManager& TrackingData();

    HubDataManagerBase& HubData();
    HubDataManagerBase& HubData(Enums::HubAreaType area);
    RewardsSavedDataManagerBase& RewardsData();
    RewardsSavedDataManagerBase& RewardsData(Enums::HubAreaType area);
    CharsSavedDataManagerBase& CharsData();
    CharsSavedDataManagerBase& CharsData(Enums::HubAreaType area);
    DecorationSavedDataManagerBase& DecorationsData();
    DecorationSavedDataManagerBase& DecorationsData(Enums::HubAreaType area);
    DressUpDataManagerBase& DressUpData();
    DressUpDataManagerBase& DressUpData(Enums::HubAreaType area);

private:
    struct Managers;

    SavedDataManager();
    Enums::HubAreaType CurrentArea();

    std::unique_ptr<Managers> managers;
};

}  // namespace SavedData
