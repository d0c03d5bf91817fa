#include "game/SavedData/RewardsSavedDataManagerBase.h"

#include "game/Utils/CharDataValidator.h"

namespace SavedData {

namespace Store = Varnholt::SavedData;

namespace {

constexpr const char* CLAW_REWARDS_BOX_COINS = "ClawRewardsBoxCoins";
constexpr const char* CLAW_REWARDS_BOX_MATERIALS = "ClawRewardsBoxMaterials";
constexpr const char* CLAW_REWARDS_BOX_CAPSULES = "ClawRewardsBoxCapsules";
constexpr const char* CLAW_REWARDS_BOX_FOOD = "ClawRewardsBoxFood";
constexpr const char* CLAW_REWARDS_BOX_CLOTHES = "ClawRewardsBoxClothes";
constexpr const char* SHOP_BAG_CAPSULES = "ShopBagCapsules";
constexpr const char* SHOP_BAG_FOOD = "ShopBagFood";
constexpr const char* SHOP_BAG_CLOTHES = "ShopBagClothes";
constexpr const char* IS_REWARDS_DATA_VALIDATED = "IsRewardsDataValidated_V1";

template <class T>
void Append(std::vector<T>& list, const std::vector<T>& added) {
    list.insert(list.end(), added.begin(), added.end());
}

template <class T>
bool TakeOne(std::vector<T>& list, const T& sought) {
    const auto found = std::ranges::find(list, sought);
    if (found == list.end()) {
        return false;
    }
    list.erase(found);
    return true;
}

}  // namespace

bool WaitingCapsules::Take(PombitType type) {
    return TakeOne(pombits, type);
}
bool WaitingCapsules::Take(const ClothingCapsuleReward& cloth) {
    return TakeOne(clothes, cloth);
}

RewardsSavedDataManagerBase::RewardsSavedDataManagerBase(HubAreaType area) : DataManagerBase(area) {
    clawRewardsBoxCoins = Store::GetInt(GetSaveKey(CLAW_REWARDS_BOX_COINS), 0);
    clawRewardsBoxMaterials = Store::GetInt(GetSaveKey(CLAW_REWARDS_BOX_MATERIALS), 0);
    clawRewardsFood = GetFromPropertyJson<std::vector<FoodType>>(GetSaveKey(CLAW_REWARDS_BOX_FOOD));
    clawRewardsClothes = GetFromJson<ClothingCapsuleRewardsContainer>(GetSaveKey(CLAW_REWARDS_BOX_CLOTHES));
    shopBagFood = GetFromPropertyJson<std::vector<FoodType>>(GetSaveKey(SHOP_BAG_FOOD));
    shopBagClothes = GetFromJson<ClothingCapsuleRewardsContainer>(GetSaveKey(SHOP_BAG_CLOTHES));
    clawRewardsCapsules = GetFromPropertyJson<std::vector<PombitType>>(GetSaveKey(CLAW_REWARDS_BOX_CAPSULES));
    shopBagCapsules = GetFromPropertyJson<std::vector<PombitType>>(GetSaveKey(SHOP_BAG_CAPSULES));
    if (!GetBool(GetSaveKey(IS_REWARDS_DATA_VALIDATED))) {
        clawRewardsCapsules = Utils::GetFixedList(clawRewardsCapsules);
        shopBagCapsules = Utils::GetFixedList(shopBagCapsules);
        SetAsPropertyJson(GetSaveKey(CLAW_REWARDS_BOX_CAPSULES), clawRewardsCapsules);
        SetAsPropertyJson(GetSaveKey(SHOP_BAG_CAPSULES), shopBagCapsules);
        SetBool(GetSaveKey(IS_REWARDS_DATA_VALIDATED), true);
    }
}

bool RewardsSavedDataManagerBase::IsClawRewardsBoxEmpty() const {
    return clawRewardsCapsules.empty() && clawRewardsFood.empty() && ClawRewardsClothes().empty() &&
           clawRewardsBoxCoins <= 0 && clawRewardsBoxMaterials <= 0;
}

void RewardsSavedDataManagerBase::AddCoinsToClawRewardsBox(int coins) {
    clawRewardsBoxCoins += coins;
    Store::SetInt(GetSaveKey(CLAW_REWARDS_BOX_COINS), clawRewardsBoxCoins);
}

void RewardsSavedDataManagerBase::AddMaterialsToClawRewardsBox(int materials) {
    clawRewardsBoxMaterials += materials;
    Store::SetInt(GetSaveKey(CLAW_REWARDS_BOX_MATERIALS), clawRewardsBoxMaterials);
}

void RewardsSavedDataManagerBase::AddCapsulesToClawRewardsBox(const std::vector<PombitType>& capsules) {
    Append(clawRewardsCapsules, capsules);
    SetAsPropertyJson(GetSaveKey(CLAW_REWARDS_BOX_CAPSULES), clawRewardsCapsules);
}

void RewardsSavedDataManagerBase::AddFoodToClawRewardsBox(const std::vector<FoodType>& food) {
    Append(clawRewardsFood, food);
    SetAsPropertyJson(GetSaveKey(CLAW_REWARDS_BOX_FOOD), clawRewardsFood);
}

void RewardsSavedDataManagerBase::AddClothesToClawRewardsBox(
    const std::vector<ClothingCapsuleReward>& clothes) {
    Append(clawRewardsClothes.capsuleRewards, clothes);
    SetAsJson(GetSaveKey(CLAW_REWARDS_BOX_CLOTHES), clawRewardsClothes);
}

void RewardsSavedDataManagerBase::ClearClawRewardsBoxCapsules() {
    clawRewardsCapsules.clear();
    AddCapsulesToClawRewardsBox({});
}

void RewardsSavedDataManagerBase::ClearClawRewardsBoxFood() {
    clawRewardsFood.clear();
    AddFoodToClawRewardsBox({});
}

void RewardsSavedDataManagerBase::ClearClawRewardsBoxClothes() {
    clawRewardsClothes.capsuleRewards.clear();
    AddClothesToClawRewardsBox({});
}

bool RewardsSavedDataManagerBase::IsShopBagEmpty() const {
    return shopBagCapsules.empty() && shopBagFood.empty() && ShopBagClothes().empty();
}

void RewardsSavedDataManagerBase::SaveShopBagItems() const {
    SetAsPropertyJson(GetSaveKey(SHOP_BAG_CAPSULES), shopBagCapsules);
    SetAsJson(GetSaveKey(SHOP_BAG_CLOTHES), shopBagClothes);
    SetAsPropertyJson(GetSaveKey(SHOP_BAG_FOOD), shopBagFood);
}

void RewardsSavedDataManagerBase::AddCapsulesToShopBag(const std::vector<PombitType>& capsules) {
    Append(shopBagCapsules, capsules);
    SetAsPropertyJson(GetSaveKey(SHOP_BAG_CAPSULES), shopBagCapsules);
}

void RewardsSavedDataManagerBase::AddFoodToShopBag(const std::vector<FoodType>& food) {
    Append(shopBagFood, food);
    SetAsPropertyJson(GetSaveKey(SHOP_BAG_FOOD), shopBagFood);
}

void RewardsSavedDataManagerBase::AddClothesToShopBag(const std::vector<ClothingCapsuleReward>& clothes) {
    Append(shopBagClothes.capsuleRewards, clothes);
    SetAsJson(GetSaveKey(SHOP_BAG_CLOTHES), shopBagClothes);
}

void RewardsSavedDataManagerBase::ClearShopBagCapsules() {
    shopBagCapsules.clear();
    AddCapsulesToShopBag({});
}

void RewardsSavedDataManagerBase::ClearShopBagFood() {
    shopBagFood.clear();
    AddFoodToShopBag({});
}

void RewardsSavedDataManagerBase::ClearShopBagClothes() {
    shopBagClothes.capsuleRewards.clear();
    AddClothesToShopBag({});
}

WaitingCapsules RewardsSavedDataManagerBase::AllWaitingCapsules() const {
    WaitingCapsules waiting{clawRewardsCapsules, ClawRewardsClothes()};
    Append(waiting.pombits, shopBagCapsules);
    Append(waiting.clothes, ShopBagClothes());
    return waiting;
}

}  // namespace SavedData
