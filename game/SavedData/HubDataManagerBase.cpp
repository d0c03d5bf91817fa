#include "game/SavedData/HubDataManagerBase.h"

#include <cmath>

#include "engine/base/Time.h"
#include "game/SavedData/AccumulativeDataContainer.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/Utils/CharDataValidator.h"

namespace SavedData {

namespace Store = Varnholt::SavedData;

namespace {

constexpr const char* ENERGY = "Energy";
constexpr const char* TOYS = "Toys";
constexpr const char* COINS_SHOP_ENABLED = "CoinsShopEnabled";
constexpr const char* HAS_ENOUGH_MATERIALS = "HasEnoughMaterials";
constexpr const char* MINIGAME_REFILLS = "MinigameRefills";
constexpr const char* INVENTORY_CAPSULES = "InventoryCapsules";
constexpr const char* FOODS = "Foods";
constexpr const char* CAPSULE_SPOT = "CapsuleSpot";
constexpr const char* TRADING_ITEMS = "TradingItems";
constexpr const char* OFFLINE_ENERGY_TIMESTAMP = "OfflineEnergyTimestamp";
constexpr const char* IS_POMBITS_DATA_CONVERTED = "IsPombitsDataConverted";
constexpr const char* IS_HUB_DATA_VALIDATED = "IsHubDataValidated_V1";

// Takes one equal entry out for each that is given, so that equal capsules do not vanish together.
template <class Capsule>
void RemoveEach(std::vector<Capsule>& capsules, const std::vector<Capsule>& removed) {
    for (const Capsule& each : removed) {
        if (const auto found = std::ranges::find(capsules, each); found != capsules.end()) {
            capsules.erase(found);
        }
    }
}

template <class Offer>
std::optional<Offer> FindOffer(const std::vector<Offer>& offers, int slotId) {
    const auto found = std::ranges::find(offers, slotId, &Offer::slotId);
    return found == offers.end() ? std::nullopt : std::optional(*found);
}

}  // namespace

HubDataManagerBase::HubDataManagerBase(HubAreaType area) : DataManagerBase(area) {
    const bool isValidated = GetBool(GetSaveKey(IS_HUB_DATA_VALIDATED));
    ReadInventoryCapsules(isValidated);
    ReadCapsuleSpots(isValidated);
    energy = static_cast<float>(Store::GetDouble(GetSaveKey(ENERGY), 0));
    toys = GetFromPropertyJson<std::vector<ToyType>>(GetSaveKey(TOYS));
    isCoinsShopEnabled = GetBool(GetSaveKey(COINS_SHOP_ENABLED));
    inventoryFoodData = GetFromJson<FoodDataContainer>(GetSaveKey(FOODS));
    tradingItemsData = GetFromPropertyJson<TradingItemsDataContainer>(GetSaveKey(TRADING_ITEMS));
    clawMinigameRefills = Store::GetInt(GetSaveKey(MINIGAME_REFILLS), 0);
    hasEnoughMaterials = GetBool(GetSaveKey(HAS_ENOUGH_MATERIALS));
}

void HubDataManagerBase::ReadInventoryCapsules(bool isValidated) {
    if (GetBool(GetSaveKey(IS_POMBITS_DATA_CONVERTED))) {
        inventoryCapsulesData = GetFromJson<InventoryCapsuleDataContainer>(GetSaveKey(INVENTORY_CAPSULES));
        if (!isValidated) {
            for (InventoryCapsuleData& capsule : inventoryCapsulesData.capsulesData) {
                capsule.type = Utils::GetFixedType(capsule.type);
            }
            SaveInventoryCapsules();
            SetBool(GetSaveKey(IS_HUB_DATA_VALIDATED), true);
        }
        return;
    }
    // The first versions stored nothing but the kinds.
    auto types = GetFromPropertyJson<std::vector<PombitType>>(GetSaveKey(INVENTORY_CAPSULES));
    for (PombitType type : isValidated ? types : Utils::GetFixedList(types)) {
        AddCharCapsuleToInventory(type, 0);
    }
    SaveInventoryCapsules();
    SetBool(GetSaveKey(IS_POMBITS_DATA_CONVERTED), true);
    SetBool(GetSaveKey(IS_HUB_DATA_VALIDATED), true);
}

void HubDataManagerBase::ReadCapsuleSpots(bool isValidated) {
    capsuleSpotsData = GetFromPropertyJson<CapsulesSpotData>(GetSaveKey(CAPSULE_SPOT));
    if (!isValidated) {
        for (CapsuleSpotData& spot : capsuleSpotsData.capsuleSpots) {
            spot.capsuleType = Utils::GetFixedType(spot.capsuleType);
        }
        SaveCapsuleSpots();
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

void HubDataManagerBase::SetClawMinigameRefills(int count) {
    clawMinigameRefills = count;
    Store::SetInt(GetSaveKey(MINIGAME_REFILLS), count);
}

void HubDataManagerBase::UnlockToy(ToyType toy) {
    if (std::ranges::find(toys, toy) == toys.end()) {
        toys.push_back(toy);
    }
    SetAsPropertyJson(GetSaveKey(TOYS), toys);
}

void HubDataManagerBase::SetEnergy(float newEnergy) {
    energy = newEnergy > 0 ? newEnergy : 0;  // also for what is not a number
    Store::SetDouble(GetSaveKey(ENERGY), energy);
}

int HubDataManagerBase::AccumulatedEnergy() const {
    return static_cast<int>(std::floor(energy));
}

float HubDataManagerBase::AccumulatedEnergyProgress() const {
    return energy - std::floor(energy);
}

engine::DateTime HubDataManagerBase::OfflineEnergyTimestamp() const {
    return GetDateTime(GetSaveKey(OFFLINE_ENERGY_TIMESTAMP));
}

void HubDataManagerBase::SetOfflineEnergyTimestamp(const engine::DateTime& date) {
    SetDateTime(GetSaveKey(OFFLINE_ENERGY_TIMESTAMP), date);
}

bool HubDataManagerBase::HasAnyCapsulesInInventory() const {
    return !InventoryCharCapsules().empty() || !InventoryClothCapsules().empty();
}

void HubDataManagerBase::AddCharCapsuleToInventory(PombitType type, int timerSeconds) {
    inventoryCapsulesData.capsulesData.push_back({type, timerSeconds});
}

void HubDataManagerBase::AddClothCapsuleToInventory(ClothingCapsuleType type, ClothType clothType) {
    inventoryCapsulesData.clothCapsulesData.push_back({type, clothType});
}

void HubDataManagerBase::RemoveCharCapsulesFromInventory(const std::vector<InventoryCapsuleData>& capsules) {
    RemoveEach(inventoryCapsulesData.capsulesData, capsules);
    SaveInventoryCapsules();
}

void HubDataManagerBase::RemoveClothCapsulesFromInventory(
    const std::vector<InventoryClothCapsuleData>& capsules) {
    RemoveEach(inventoryCapsulesData.clothCapsulesData, capsules);
    SaveInventoryCapsules();
}

void HubDataManagerBase::SkipInventoryTimers() {
    for (InventoryCapsuleData& capsule : inventoryCapsulesData.capsulesData) {
        capsule.timer = 0;
    }
}

void HubDataManagerBase::SaveInventoryCapsules() const {
    SetAsJson(GetSaveKey(INVENTORY_CAPSULES), inventoryCapsulesData);
}

bool HubDataManagerBase::AllCapsulesSpotsAreEmpty() const {
    const engine::DateTime now = engine::Time::UtcNow();
    return std::ranges::all_of(CapsuleSpots(), [&](const CapsuleSpotData& spot) {
        switch (spot.capsuleSpotState) {
            case CapsuleSpotState::Reserved:
                return false;
            case CapsuleSpotState::Occupied:
                return spot.SecondsLeft(now) >= LONG_TIMER_SECONDS;
            default:
                return true;
        }
    });
}

void HubDataManagerBase::AddCapsuleSpotAndDontSave(CapsuleSpotState state) {
    capsuleSpotsData.capsuleSpots.emplace_back().capsuleSpotState = state;
}

CapsuleSpotData& HubDataManagerBase::SpotForCapsule(size_t spotId) {
    std::vector<CapsuleSpotData>& spots = capsuleSpotsData.capsuleSpots;
    CapsuleSpotData& spot = spotId < spots.size() ? spots[spotId] : spots.emplace_back();
    spot.capsuleSpotState = CapsuleSpotState::Reserved;
    return spot;
}

void HubDataManagerBase::AddCapsuleAndDontSave(PombitType type, size_t spotId) {
    SpotForCapsule(spotId).SetPombitType(type, 0);
}

void HubDataManagerBase::AddCapsuleAndDontSave(ClothingCapsuleType capsuleType, ClothType clothType,
                                               size_t spotId) {
    SpotForCapsule(spotId).SetClothingType(capsuleType, clothType, 0);
}

void HubDataManagerBase::SetSpawnedCapsuleStage(size_t spotId, int stage) {
    capsuleSpotsData.capsuleSpots.at(spotId).capsuleStage = stage;
}

void HubDataManagerBase::SetCapsuleSpotState(size_t spotId, CapsuleSpotState state) {
    capsuleSpotsData.capsuleSpots.at(spotId).capsuleSpotState = state;
    SaveCapsuleSpots();
}

void HubDataManagerBase::SetCapsuleSpotTimerData(size_t spotId, const engine::DateTime& start,
                                                 const engine::DateTime& end, int skipped) {
    capsuleSpotsData.capsuleSpots.at(spotId).SetTimerTimes(start, end, skipped);
    SaveCapsuleSpots();
}

void HubDataManagerBase::SetCapsuleSpotTimerSkippedTime(size_t spotId, int seconds) {
    capsuleSpotsData.capsuleSpots.at(spotId).SetSkippedTime(seconds);
    SaveCapsuleSpots();
}

void HubDataManagerBase::ClearCapsuleSpot(size_t spotId) {
    capsuleSpotsData.capsuleSpots.at(spotId).Clear();
    SaveCapsuleSpots();
}

void HubDataManagerBase::SaveCapsuleSpots() const {
    SetAsPropertyJson(GetSaveKey(CAPSULE_SPOT), capsuleSpotsData);
}

void HubDataManagerBase::SettleReservedSpots(const RewardsSavedDataManagerBase& rewards,
                                             const std::function<int(PombitType)>& hatchSeconds) {
    WaitingCapsules waiting = rewards.AllWaitingCapsules();
    const engine::DateTime now = engine::Time::UtcNow();
    bool hasChanged = false;
    for (CapsuleSpotData& spot : capsuleSpotsData.capsuleSpots) {
        if (spot.capsuleSpotState != CapsuleSpotState::Reserved) {
            continue;
        }
        hasChanged = true;
        const bool isDeliveredAgain = spot.spotType == CapsuleSpotType::Character
                                          ? waiting.Take(spot.capsuleType)
                                          : waiting.Take({spot.clothingCapsuleType, spot.clothType});
        if (isDeliveredAgain) {
            spot.Clear();
        } else {
            spot.capsuleSpotState = CapsuleSpotState::Occupied;
            spot.SetTimerTimes(now, now.AddSeconds(hatchSeconds(spot.capsuleType)), 0);
        }
    }
    if (hasChanged) {
        SaveCapsuleSpots();
    }
}

const std::vector<FoodData>& HubDataManagerBase::GetInventoryFoods() {
    TidyAmounts(inventoryFoodData.foodData, EmptyEntries::Remove);
    return inventoryFoodData.foodData;
}

int HubDataManagerBase::GetInventoryFoodAmount(FoodType food) const {
    const auto found = std::ranges::find(inventoryFoodData.foodData, food, &FoodData::type);
    return found == inventoryFoodData.foodData.end() ? 0 : found->amount;
}

void HubDataManagerBase::UpdateInventoryFoodAmount(FoodType food, int amount) {
    UpdateAmountOfType(inventoryFoodData.foodData, food, amount, EmptyEntries::Remove);
    SaveInventoryFood();
}

void HubDataManagerBase::SaveInventoryFood() const {
    SetAsJson(GetSaveKey(FOODS), inventoryFoodData);
}

std::optional<TradingCharacterCapsuleData> HubDataManagerBase::FindCharacterForTrading(int slotId) const {
    return FindOffer(tradingItemsData.characterCapsules, slotId);
}

std::optional<TradingClothingCapsuleData> HubDataManagerBase::FindClothForTrading(int slotId) const {
    return FindOffer(tradingItemsData.clothingCapsules, slotId);
}

void HubDataManagerBase::SetFoodTypesForTradingItems(FoodType common, FoodType premium) {
    tradingItemsData.commonCurrencyType = common;
    tradingItemsData.premiumCurrencyType = premium;
}

void HubDataManagerBase::AddCharacterCapsuleForTrading(const TradingCharacterCapsuleData& offer) {
    tradingItemsData.characterCapsules.push_back(offer);
}

void HubDataManagerBase::AddClothingCapsuleForTrading(const TradingClothingCapsuleData& offer) {
    tradingItemsData.clothingCapsules.push_back(offer);
}

void HubDataManagerBase::RemoveFromTradingData(int slotId) {
    const auto isInSlot = [&](const TradingItemDataBase& offer) { return offer.slotId == slotId; };
    std::erase_if(tradingItemsData.characterCapsules, isInSlot);
    std::erase_if(tradingItemsData.clothingCapsules, isInSlot);
}

void HubDataManagerBase::ClearAllTradingItems() {
    tradingItemsData.characterCapsules.clear();
    tradingItemsData.clothingCapsules.clear();
}

void HubDataManagerBase::SaveTradingItems() const {
    SetAsPropertyJson(GetSaveKey(TRADING_ITEMS), tradingItemsData);
}

}  // namespace SavedData
