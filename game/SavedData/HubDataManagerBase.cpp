/*
 * Loads one area's hub values from the store when it is built and then answers for them from
 * memory. Each setter changes its member and writes the same value under the area's key. The
 * validation flag is read before the parts are built and saved as true only after them.
 */
#include "game/SavedData/HubDataManagerBase.h"

namespace SavedData {

namespace {

constexpr const char* COINS_SHOP_ENABLED = "CoinsShopEnabled";
constexpr const char* HAS_ENOUGH_MATERIALS = "HasEnoughMaterials";
constexpr const char* IS_PARTY_OWED = "IsPartyOwed";
constexpr const char* MINIGAME_REFILLS = "MinigameRefills";
constexpr const char* IS_HUB_DATA_VALIDATED = "IsHubDataValidated_V1";  // spots and inventory together

}  // namespace

// The flag has to be known before any member is built, because spots and inventory take it in
// their constructors. The base does not exist yet at this point, so the key comes from the free
// function AreaSaveKey.
HubDataManagerBase::HubDataManagerBase(HubAreaType area)
    : HubDataManagerBase(area, GetBool(AreaSaveKey(IS_HUB_DATA_VALIDATED, area))) {}

HubDataManagerBase::HubDataManagerBase(HubAreaType area, bool isValidated)
    : DataManagerBase(area),
      energy(area),
      toys(area),
      spots(area, isValidated),
      inventory(area, isValidated),
      food(area),
      trading(area),
      hasEnoughMaterials(GetBool(GetSaveKey(HAS_ENOUGH_MATERIALS))),
      isCoinsShopEnabled(GetBool(GetSaveKey(COINS_SHOP_ENABLED))),
      isPartyOwed(GetBool(GetSaveKey(IS_PARTY_OWED))),
      clawMinigameRefills(GetNumber(GetSaveKey(MINIGAME_REFILLS))) {
    // Last step: if building a part throws, the flag stays unset and the next start validates
    // again.
    if (!isValidated) {
        SetBool(GetSaveKey(IS_HUB_DATA_VALIDATED), true);
    }
}

void HubDataManagerBase::SetHasEnoughMaterials(bool enough) {
    hasEnoughMaterials = enough;
    SetBool(GetSaveKey(HAS_ENOUGH_MATERIALS), enough);
}

void HubDataManagerBase::SetCoinsShopEnabled(bool enabled) {
    isCoinsShopEnabled = enabled;
    SetBool(GetSaveKey(COINS_SHOP_ENABLED), enabled);
}

void HubDataManagerBase::SetPartyOwed(bool owed) {
    isPartyOwed = owed;
    SetBool(GetSaveKey(IS_PARTY_OWED), owed);
}

void HubDataManagerBase::SetClawMinigameRefills(int count) {
    clawMinigameRefills = count;
    Store::SetInt(GetSaveKey(MINIGAME_REFILLS), count);
}

}  // namespace SavedData
