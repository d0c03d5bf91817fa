/*
 * Sorts the won prizes by type in one pass, then hands each pile to the rewards box in the saved
 * data. Capsules, food and clothes are gathered in lists, coins and materials as plain counts. The
 * box is not touched until the whole list has been gone through.
 */
#include "game/ClawMinigame/Items/PrizeHandOver.h"

#include "engine/base/Log.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace ClawMinigame {

void HandOverPrizes(const std::vector<CollectedItemData>& prizes) {
    using SavedData::RewardsSavedDataManagerBase;
    std::vector<PombitType> capsules;
    std::vector<FoodType> food;
    std::vector<SavedData::ClothingCapsuleReward> clothes;
    std::vector<ClothType> clothTypes;
    int coins = 0;
    int materials = 0;
    for (const CollectedItemData& each : prizes) {
        switch (each.type) {
            case ItemType::Egg:
                capsules.push_back(each.customData.pombitType);
                break;
            case ItemType::Cloth:
                // A garment goes into two lists: the pair is for the box, the bare type for giving
                // up its reservation.
                clothes.push_back({each.customData.clothingCapsuleType, each.customData.clothType});
                clothTypes.push_back(each.customData.clothType);
                break;
            case ItemType::Food:
                food.push_back(each.customData.foodType);
                break;
            case ItemType::Coin:
                ++coins;
                break;
            case ItemType::Diamond:
                // A diamond ends as coins: two coins and a diamond give 2 + DIAMOND_COINS_VALUE.
                coins += RewardsSavedDataManagerBase::DIAMOND_COINS_VALUE;
                break;
            case ItemType::Material:
                ++materials;
                break;
            case ItemType::BonusEnergy:  // nothing of these leaves the machine
            case ItemType::PowerUp:
            case ItemType::Balloon:
            case ItemType::SmokeBomb:
            case ItemType::IceBomb:
                // Such an entry is logged and dropped, and the prizes after it are still handed
                // over.
                engine::LogWarning("Reward type is not implemented: {}", engine::NameOf(each.type));
                break;
        }
    }
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    RewardsSavedDataManagerBase& rewards = saved.RewardsData();
    rewards.clawRewardsBox.AddCapsules(capsules);
    rewards.clawRewardsBox.AddFood(food);
    // Without clothes the dress-up data is left alone. The other calls are made even with an empty
    // list or a zero.
    if (!clothes.empty()) {
        saved.DressUpData().RemoveReservedClothTypes(clothTypes);
        rewards.clawRewardsBox.AddClothes(clothes);
    }
    rewards.AddCoinsToClawRewardsBox(coins);
    rewards.AddMaterialsToClawRewardsBox(materials);
}

}  // namespace ClawMinigame
