/*
 * Loads what waits for one area: two sets of items and two sums, for coins and materials. The sums
 * are changed by a difference and not set to a value, and each change is written at once.
 */
#include "game/SavedData/RewardsSavedDataManagerBase.h"

namespace SavedData {

namespace {

constexpr const char* CLAW_REWARDS_BOX = "ClawRewardsBox";
constexpr const char* CLAW_REWARDS_BOX_COINS = "ClawRewardsBoxCoins";
constexpr const char* CLAW_REWARDS_BOX_MATERIALS = "ClawRewardsBoxMaterials";
constexpr const char* SHOP_BAG = "ShopBag";
constexpr const char* IS_REWARDS_DATA_VALIDATED = "IsRewardsDataValidated_V1";

}  // namespace

// Both WaitingItems take the flag in their constructors, so it is read before anything else.
RewardsSavedDataManagerBase::RewardsSavedDataManagerBase(HubAreaType area)
    : RewardsSavedDataManagerBase(area, GetBool(AreaSaveKey(IS_REWARDS_DATA_VALIDATED, area))) {}

RewardsSavedDataManagerBase::RewardsSavedDataManagerBase(HubAreaType area, bool isValidated)
    : DataManagerBase(area),
      clawRewardsBox(area, CLAW_REWARDS_BOX, isValidated),
      shopBag(area, SHOP_BAG, isValidated),
      clawRewardsBoxCoins(GetNumber(GetSaveKey(CLAW_REWARDS_BOX_COINS))),
      clawRewardsBoxMaterials(GetNumber(GetSaveKey(CLAW_REWARDS_BOX_MATERIALS))) {
    // Written only when both sets have been built with false; later starts then read true.
    if (!isValidated) {
        SetBool(GetSaveKey(IS_REWARDS_DATA_VALIDATED), true);
    }
}

// A negative amount takes coins out: ReceiveCoins passes minus the whole sum, so 30 and -30 leave
// 0.
void RewardsSavedDataManagerBase::AddCoinsToClawRewardsBox(int coins) {
    clawRewardsBoxCoins += coins;
    Store::SetInt(GetSaveKey(CLAW_REWARDS_BOX_COINS), clawRewardsBoxCoins);
}

void RewardsSavedDataManagerBase::AddMaterialsToClawRewardsBox(int materials) {
    clawRewardsBoxMaterials += materials;
    Store::SetInt(GetSaveKey(CLAW_REWARDS_BOX_MATERIALS), clawRewardsBoxMaterials);
}

bool RewardsSavedDataManagerBase::IsClawRewardsBoxEmpty() const {
    // A sum below 0, which a damaged save can bring, counts as empty, too.
    return clawRewardsBox.IsEmpty() && clawRewardsBoxCoins <= 0 && clawRewardsBoxMaterials <= 0;
}

}  // namespace SavedData
