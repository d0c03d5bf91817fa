/*
 * Reads the player's values from the store once, at construction, and serves them from memory; a
 * plain setter changes its member and writes the one key that belongs to it. The area states work
 * differently: they form a single JSON record that is written whole. Lookups in it go through
 * FindState, and a new entry is added only after FindState has found none, which keeps the areas
 * unique.
 */
#include "game/SavedData/PlayerDataManager.h"

#include "game/SavedData/SavedDataHelper.h"
#include "game/SavedData/SavedRecords.h"
#include "game/Utils/TempDataManager.h"

namespace SavedData {

namespace {

// These strings name values in existing saves. A changed one makes its old value read as absent.
constexpr const char* LAST_SAVED_AREA = "LastSavedArea";
constexpr const char* COINS = "Coins";
constexpr const char* MATERIALS = "Materials";
constexpr const char* IS_MAP_ENABLED = "IsMapEnabled";
constexpr const char* IS_CLAW_GAME_DATA_VALIDATED = "IsClawGameDataValidated_V1";
constexpr const char* SHOP_PURCHASE_COUNT = "ShopPurchaseCount";
constexpr const char* CLAW_GAME_ENTRY_COUNT = "ClawGameEntryCount";
constexpr const char* LAST_DAILY_REWARD_DAY = "LastDailyRewardDay";
constexpr const char* LAST_DAILY_REWARD_DATE_TIME = "LastDailyRewardDateTime";
constexpr const char* AREA_STATE_DATA = "AreaStateData";

// A save from a newer or damaged game may name an area that does not exist here.
HubAreaType KnownArea(int value) {
    // The check matters beyond this class: SavedDataManager uses the area as an array index, and
    // an unknown one would throw there.
    const auto area = static_cast<HubAreaType>(value);
    return engine::IsMember(area) ? area : HubAreaType::Home;
}

}  // namespace

PlayerDataManager::PlayerDataManager()
    : currentArea(KnownArea(GetNumber(LAST_SAVED_AREA))),
      coins(GetNumber(COINS)),
      materials(GetNumber(MATERIALS)),
      isMapEnabled(GetBool(IS_MAP_ENABLED)),
      isClawGameDataValidated(GetBool(IS_CLAW_GAME_DATA_VALIDATED)),
      shopPurchaseCount(GetNumber(SHOP_PURCHASE_COUNT)),
      clawGameEntryCount(GetNumber(CLAW_GAME_ENTRY_COUNT)),
      lastDailyRewardDay(std::max(0, GetNumber(LAST_DAILY_REWARD_DAY))),
      lastDailyRewardDateTime(GetDateTime(LAST_DAILY_REWARD_DATE_TIME)),
      areaStatesData(GetFromPropertyJson<HubAreaStateDataCollection>(AREA_STATE_DATA)) {
    // Home has to be open from the start. This must happen before any question about it, since
    // FindOrAddState would enter it as locked. The entry is in memory only until the next save of
    // the states.
    if (!FindState(HubAreaType::Home)) {
        areaStatesData.list.push_back({.areaType = HubAreaType::Home, .isUnlocked = true});
    }
}

// From the next call on, the getters of SavedDataManager that take no area return the managers of
// this one.
void PlayerDataManager::SetCurrentArea(HubAreaType area) {
    currentArea = area;
    Store::SetInt(LAST_SAVED_AREA, static_cast<int>(area));
}

void PlayerDataManager::SetCoins(int amount) {
    coins = amount;
    Store::SetInt(COINS, amount);
}

void PlayerDataManager::SetMaterials(int amount) {
    materials = amount;
    Store::SetInt(MATERIALS, amount);
}

void PlayerDataManager::SetMapEnabled(bool enabled) {
    isMapEnabled = enabled;
    SetBool(IS_MAP_ENABLED, enabled);
}

void PlayerDataManager::SetClawGameDataValidated(bool validated) {
    isClawGameDataValidated = validated;
    SetBool(IS_CLAW_GAME_DATA_VALIDATED, validated);
}

void PlayerDataManager::SetShopPurchaseCount(int count) {
    shopPurchaseCount = count;
    Store::SetInt(SHOP_PURCHASE_COUNT, count);
}

void PlayerDataManager::SetClawGameEntryCount(int count) {
    clawGameEntryCount = count;
    Store::SetInt(CLAW_GAME_ENTRY_COUNT, count);
}

void PlayerDataManager::SetLastDailyRewardDay(int day) {
    lastDailyRewardDay = day;
    Store::SetInt(LAST_DAILY_REWARD_DAY, day);
}

void PlayerDataManager::SetLastDailyRewardDateTime(const engine::DateTime& date) {
    lastDailyRewardDateTime = date;
    SetDateTime(LAST_DAILY_REWARD_DATE_TIME, date);
}

// A question can write: an area asked about for the first time gets a locked entry, and the record
// is saved.
bool PlayerDataManager::IsAreaUnlocked(HubAreaType area) {
    return FindOrAddState(area).isUnlocked;
}

// Sets the state that is passed in and does not flip the present one: true opens the area, false
// locks it.
void PlayerDataManager::ToggleAreaLock(HubAreaType area, bool isUnlocked) {
    // Locking does not touch the remembered area, and neither does Home. Unlocking an area that is
    // already open records it again.
    if (area != HubAreaType::Home && isUnlocked) {
        Utils::TempDataManager::Instance().latestUnlockedArea = area;
    }
    FindOrAddState(area).isUnlocked = isUnlocked;
    SaveAreaStateData();
}

bool PlayerDataManager::IsAreaComplete(HubAreaType area) {
    return FindOrAddState(area).isCompleted;
}

void PlayerDataManager::SetAreaComplete(HubAreaType area) {
    // FindOrAddState would not do here, as its new entries are locked, while an area first entered
    // as complete must also be open. An existing entry keeps its lock as it is.
    if (HubAreaStateData* state = FindState(area)) {
        state->isCompleted = true;
    } else {
        areaStatesData.list.push_back({.areaType = area, .isUnlocked = true, .isCompleted = true});
    }
    SaveAreaStateData();
}

void PlayerDataManager::SaveAreaStateData() const {
    SetAsPropertyJson(AREA_STATE_DATA, areaStatesData);
}

// The pointer leads into the vector, so it holds only until the next entry is added. Null means
// that the area has no entry yet.
HubAreaStateData* PlayerDataManager::FindState(HubAreaType area) {
    const auto found = std::ranges::find(areaStatesData.list, area, &HubAreaStateData::areaType);
    return found == areaStatesData.list.end() ? nullptr : &*found;
}

HubAreaStateData& PlayerDataManager::FindOrAddState(HubAreaType area) {
    if (HubAreaStateData* state = FindState(area)) {
        return *state;
    }
    // The new entry is locked and not complete. It is saved before the caller changes it, so a
    // caller that does so has to save again.
    areaStatesData.list.push_back({.areaType = area});
    SaveAreaStateData();
    return areaStatesData.list.back();
}

}  // namespace SavedData
