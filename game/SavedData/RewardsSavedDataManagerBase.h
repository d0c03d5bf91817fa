#pragma once

#include <vector>

#include "game/Enums/ClothType.h"
#include "game/Enums/ClothingCapsuleType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/DataManagerBase.h"

namespace SavedData {

struct ClothingCapsuleReward {
    ClothingCapsuleType capsuleType{};
    ClothType clothType{};

    FIELDS(ClothingCapsuleReward, engine::NoBase, capsuleType, clothType)
    friend bool operator==(const ClothingCapsuleReward&, const ClothingCapsuleReward&) = default;
};

struct ClothingCapsuleRewardsContainer {
    std::vector<ClothingCapsuleReward> capsuleRewards;

    FIELDS(ClothingCapsuleRewardsContainer, engine::NoBase, capsuleRewards)
};

/// The capsules that still wait in an area's containers, to be counted off one by one.
struct WaitingCapsules {
    std::vector<PombitType> pombits;
    std::vector<ClothingCapsuleReward> clothes;

    /// False when none of these is left.
    bool Take(PombitType type);
    bool Take(const ClothingCapsuleReward& cloth);
};

/// What an area is still to be given: the box with what the claw game and the daily rewards brought, and the
/// bag with what was bought. The hub shows each part arriving and then clears it. Lists hold one element for
/// each item.
class RewardsSavedDataManagerBase : public DataManagerBase {
public:
    /// The coins that a diamond of the claw game is worth.
    static constexpr int DIAMOND_COINS_VALUE = 2;

    explicit RewardsSavedDataManagerBase(HubAreaType area);

    bool IsClawRewardsBoxEmpty() const;
    int ClawRewardsBoxCoins() const { return clawRewardsBoxCoins; }
    int ClawRewardsBoxMaterials() const { return clawRewardsBoxMaterials; }
    const std::vector<PombitType>& ClawRewardsCapsules() const { return clawRewardsCapsules; }
    const std::vector<FoodType>& ClawRewardsFood() const { return clawRewardsFood; }
    const std::vector<ClothingCapsuleReward>& ClawRewardsClothes() const {
        return clawRewardsClothes.capsuleRewards;
    }

    void AddCoinsToClawRewardsBox(int coins);
    void AddMaterialsToClawRewardsBox(int materials);
    void AddCapsulesToClawRewardsBox(const std::vector<PombitType>& capsules);
    void AddFoodToClawRewardsBox(const std::vector<FoodType>& food);
    void AddClothesToClawRewardsBox(const std::vector<ClothingCapsuleReward>& clothes);

    void ClearClawRewardsBoxCoins() { AddCoinsToClawRewardsBox(-clawRewardsBoxCoins); }
    void ClearClawRewardsBoxMaterials() { AddMaterialsToClawRewardsBox(-clawRewardsBoxMaterials); }
    void ClearClawRewardsBoxCapsules();
    void ClearClawRewardsBoxFood();
    void ClearClawRewardsBoxClothes();

    bool IsShopBagEmpty() const;
    const std::vector<PombitType>& ShopBagCapsules() const { return shopBagCapsules; }
    const std::vector<FoodType>& ShopBagFood() const { return shopBagFood; }
    const std::vector<ClothingCapsuleReward>& ShopBagClothes() const { return shopBagClothes.capsuleRewards; }

    /// What was paid for must be saved in the same frame: call SaveShopBagItems right after these.
    void AddCapsuleToShopBagAndDontSave(PombitType capsule) { shopBagCapsules.push_back(capsule); }
    void AddFoodToShopBagAndDontSave(FoodType food) { shopBagFood.push_back(food); }
    void AddClothToShopBagAndDontSave(const ClothingCapsuleReward& cloth) {
        shopBagClothes.capsuleRewards.push_back(cloth);
    }
    void SaveShopBagItems() const;

    void AddCapsulesToShopBag(const std::vector<PombitType>& capsules);
    void AddFoodToShopBag(const std::vector<FoodType>& food);
    void AddClothesToShopBag(const std::vector<ClothingCapsuleReward>& clothes);

    void ClearShopBagCapsules();
    void ClearShopBagFood();
    void ClearShopBagClothes();

    /// Of the box and the bag together.
    WaitingCapsules AllWaitingCapsules() const;

private:
    int clawRewardsBoxCoins = 0;
    int clawRewardsBoxMaterials = 0;
    std::vector<PombitType> clawRewardsCapsules;
    std::vector<FoodType> clawRewardsFood;
    ClothingCapsuleRewardsContainer clawRewardsClothes;
    std::vector<PombitType> shopBagCapsules;
    std::vector<FoodType> shopBagFood;
    ClothingCapsuleRewardsContainer shopBagClothes;
};

}  // namespace SavedData
