#pragma once

#include <functional>
#include <optional>

#include "game/Enums/ToyType.h"
#include "game/SavedData/CapsuleSpotData.h"
#include "game/SavedData/DataManagerBase.h"
#include "game/SavedData/InventoryData.h"
#include "game/SavedData/TradingItemsData.h"

namespace SavedData {

class RewardsSavedDataManagerBase;

/// What one area remembers besides its pets: energy, toys, capsules that wait or hatch, food and trading
/// offers.
class HubDataManagerBase : public DataManagerBase {
public:
    /// An occupied spot that hatches sooner than this does not count as quiet.
    static constexpr float LONG_TIMER_SECONDS = 5;

    explicit HubDataManagerBase(HubAreaType area);

    /// Whether the player can pay for every toy and spot that is still locked.
    bool HasEnoughMaterials() const { return hasEnoughMaterials; }
    void SetHasEnoughMaterials(bool enough);
    bool IsCoinsShopEnabled() const { return isCoinsShopEnabled; }
    void SetCoinsShopEnabled(bool enabled);
    int ClawMinigameRefills() const { return clawMinigameRefills; }
    void SetClawMinigameRefills(int count);

    const std::vector<ToyType>& UnlockedToys() const { return toys; }
    void UnlockToy(ToyType toy);

    /// Never below 0.
    void SetEnergy(float newEnergy);
    float Energy() const { return energy; }
    /// Whole units, each of which pays for a turn of the claw.
    int AccumulatedEnergy() const;
    bool HasRegularEnergy() const { return AccumulatedEnergy() > 0; }
    /// The way to the next whole unit, from 0 to 1.
    float AccumulatedEnergyProgress() const;
    engine::DateTime OfflineEnergyTimestamp() const;
    void SetOfflineEnergyTimestamp(const engine::DateTime& date);

    bool HasAnyCapsulesInInventory() const;
    const std::vector<InventoryCapsuleData>& InventoryCharCapsules() const {
        return inventoryCapsulesData.capsulesData;
    }
    const std::vector<InventoryClothCapsuleData>& InventoryClothCapsules() const {
        return inventoryCapsulesData.clothCapsulesData;
    }
    /// Adding writes nothing; SaveInventoryCapsules does.
    void AddCharCapsuleToInventory(PombitType type, int timerSeconds);
    void AddClothCapsuleToInventory(ClothingCapsuleType type, ClothType clothType);
    /// Takes one out for each given, and writes.
    void RemoveCharCapsulesFromInventory(const std::vector<InventoryCapsuleData>& capsules);
    void RemoveClothCapsulesFromInventory(const std::vector<InventoryClothCapsuleData>& capsules);
    void SkipInventoryTimers();
    void SaveInventoryCapsules() const;

    const std::vector<CapsuleSpotData>& CapsuleSpots() const { return capsuleSpotsData.capsuleSpots; }
    /// Whether nothing hatches or arrives within the next seconds.
    bool AllCapsulesSpotsAreEmpty() const;
    void AddCapsuleSpotAndDontSave(CapsuleSpotState state);
    /// Reserves a spot for a capsule that is on its way; a spot that does not exist is added.
    void AddCapsuleAndDontSave(PombitType type, size_t spotId);
    void AddCapsuleAndDontSave(ClothingCapsuleType capsuleType, ClothType clothType, size_t spotId);
    void SetSpawnedCapsuleStage(size_t spotId, int stage);
    void SetCapsuleSpotState(size_t spotId, CapsuleSpotState state);
    void SetCapsuleSpotTimerData(size_t spotId, const engine::DateTime& start, const engine::DateTime& end,
                                 int skipped);
    void SetCapsuleSpotTimerSkippedTime(size_t spotId, int seconds);
    void ClearCapsuleSpot(size_t spotId);
    void SaveCapsuleSpots() const;
    /// Frees the spots whose capsule was still under way when the game ended. What still waits in a box will
    /// be delivered again; what had left its box sits on its spot and begins to hatch.
    void SettleReservedSpots(const RewardsSavedDataManagerBase& rewards,
                             const std::function<int(PombitType)>& hatchSeconds);

    const std::vector<FoodData>& GetInventoryFoods();
    int GetInventoryFoodAmount(FoodType food) const;
    void AddFoodToInventory(FoodType food, int amount) { UpdateInventoryFoodAmount(food, amount); }
    void RemoveFoodFromInventory(FoodType food, int amount) { UpdateInventoryFoodAmount(food, -amount); }
    void UpdateInventoryFoodAmount(FoodType food, int amount);
    void SaveInventoryFood() const;

    /// Offers change in memory; SaveTradingItems writes them.
    const TradingItemsDataContainer& TradingItems() const { return tradingItemsData; }
    std::optional<TradingCharacterCapsuleData> FindCharacterForTrading(int slotId) const;
    std::optional<TradingClothingCapsuleData> FindClothForTrading(int slotId) const;
    void SetTradingItemsRefreshDate(const engine::DateTime& date) { tradingItemsData.lastRefreshTime = date; }
    void SetFoodTypesForTradingItems(FoodType common, FoodType premium);
    void AddCharacterCapsuleForTrading(const TradingCharacterCapsuleData& offer);
    void AddClothingCapsuleForTrading(const TradingClothingCapsuleData& offer);
    void RemoveFromTradingData(int slotId);
    void ClearAllTradingItems();
    void SaveTradingItems() const;

private:
    void ReadInventoryCapsules(bool isValidated);
    void ReadCapsuleSpots(bool isValidated);
    CapsuleSpotData& SpotForCapsule(size_t spotId);

    float energy = 0;
    std::vector<ToyType> toys;
    bool isCoinsShopEnabled = false;
    bool hasEnoughMaterials = false;
    int clawMinigameRefills = 0;
    InventoryCapsuleDataContainer inventoryCapsulesData;
    FoodDataContainer inventoryFoodData;
    CapsulesSpotData capsuleSpotsData;
    TradingItemsDataContainer tradingItemsData;
};

}  // namespace SavedData
