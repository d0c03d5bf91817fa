#pragma once

#include "game/SavedData/WaitingItems.h"

namespace SavedData {

/// What an area is still to be given: the box with what the claw game and the daily rewards brought, coins
/// and materials among it, and the bag with what was bought.
class RewardsSavedDataManagerBase : public DataManagerBase {
public:
    /// The coins that a diamond of the claw game is worth.
    static constexpr int DIAMOND_COINS_VALUE = 2;

    explicit RewardsSavedDataManagerBase(HubAreaType area);

    WaitingItems clawRewardsBox;
    WaitingItems shopBag;

    int ClawRewardsBoxCoins() const { return clawRewardsBoxCoins; }
    int ClawRewardsBoxMaterials() const { return clawRewardsBoxMaterials; }
    void AddCoinsToClawRewardsBox(int coins);
    void AddMaterialsToClawRewardsBox(int materials);

    /// Coins and materials count, too.
    bool IsClawRewardsBoxEmpty() const;
    bool IsShopBagEmpty() const { return shopBag.IsEmpty(); }

private:
    RewardsSavedDataManagerBase(HubAreaType area, bool isValidated);

    int clawRewardsBoxCoins = 0;
    int clawRewardsBoxMaterials = 0;
};

}  // namespace SavedData
