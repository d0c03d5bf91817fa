#pragma once

#include "engine/base/DateTime.h"
#include "game/SavedData/HubAreaStateData.h"

namespace SavedData {

using namespace Enums;

/// What belongs to the player and not to one area: where he is, his coins and materials, the daily rewards
/// and which areas are open. Every change is written at once.
class PlayerDataManager {
public:
    PlayerDataManager();

    HubAreaType CurrentArea() const { return currentArea; }
    void SetCurrentArea(HubAreaType area);

    int Coins() const { return coins; }
    void SetCoins(int amount);
    int Materials() const { return materials; }
    void SetMaterials(int amount);

    bool IsMapEnabled() const { return isMapEnabled; }
    void SetMapEnabled(bool enabled);

    /// Whether the levels of the claw game hold the present kinds of pets.
    bool IsClawGameDataValidated() const { return isClawGameDataValidated; }
    void SetClawGameDataValidated(bool validated);

    int ShopPurchaseCount() const { return shopPurchaseCount; }
    void SetShopPurchaseCount(int count);
    int ClawGameEntryCount() const { return clawGameEntryCount; }
    void SetClawGameEntryCount(int count);

    int LastDailyRewardDay() const { return lastDailyRewardDay; }
    void SetLastDailyRewardDay(int day);
    engine::DateTime LastDailyRewardDateTime() const { return lastDailyRewardDateTime; }
    void SetLastDailyRewardDateTime(const engine::DateTime& date);

    bool IsAreaUnlocked(HubAreaType area);
    void ToggleAreaLock(HubAreaType area, bool isUnlocked);
    bool IsAreaComplete(HubAreaType area);
    void SetAreaComplete(HubAreaType area);

private:
    void SaveAreaStateData() const;
    HubAreaStateData* FindState(HubAreaType area);
    HubAreaStateData& FindOrAddState(HubAreaType area);

    HubAreaType currentArea{};
    int coins = 0;
    int materials = 0;
    bool isMapEnabled = false;
    bool isClawGameDataValidated = false;
    int shopPurchaseCount = 0;
    int clawGameEntryCount = 0;
    int lastDailyRewardDay = 0;
    engine::DateTime lastDailyRewardDateTime;
    HubAreaStateDataCollection areaStatesData;
};

}  // namespace SavedData
