/*
 * Keeps the power-up counts in memory and writes the whole map at each update.
 */
#include "game/SavedData/IAPSavedDataManager.h"

#include "game/SavedData/SavedDataHelper.h"
#include "game/SavedData/SavedRecords.h"

namespace SavedData {

using Enums::ClawType;

namespace {

constexpr const char* IAP_POWER_UP_DATA = "IAPPowerUpData";

}  // namespace

IAPSavedDataManager::IAPSavedDataManager()
    : clawPowerUpData(GetFromPropertyJson<engine::OrderedMap<ClawType, int>>(IAP_POWER_UP_DATA)) {}

const engine::OrderedMap<ClawType, int>& IAPSavedDataManager::GetClawPowerUpData() {
    // An absent or unreadable record loads as an empty map. The zeros are filled in here in memory
    // and are saved with the next update.
    if (clawPowerUpData.IsEmpty()) {
        using enum ClawType;
        clawPowerUpData = {{RainbowVacuum, 0}, {Magnet, 0}, {BigClaws, 0}, {BalloonShooter, 0}};
    }
    return clawPowerUpData;
}

void IAPSavedDataManager::UpdateClawPowerUpAmount(ClawType type, int amount) {
    // Removing 3 from 1 stores -2; a later addition of 5 starts from 0 and gives 5.
    const int owned = std::max(0, GetClawPowerUpData().Get(type));
    clawPowerUpData.Set(type, owned + amount);
    SetAsPropertyJson(IAP_POWER_UP_DATA, clawPowerUpData);
}

}  // namespace SavedData
