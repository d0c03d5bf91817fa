/*
 * Carries out the moves that touch more than one manager: from waiting items to spots or
 * inventory, from the claw box to the player, and from payment to goods. Apart from what belongs
 * to the player or is shared, they work on the present area, looked up at each call. The step that
 * may refuse comes before anything is added to the target, so a refused payment or an item that is
 * not there gives nothing away.
 */
#include "game/SavedData/Transfers.h"

#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace SavedData {

namespace {

HubDataManagerBase& Hub() {
    return SavedDataManager::Instance().HubData();
}
RewardsSavedDataManagerBase& Rewards() {
    return SavedDataManager::Instance().RewardsData();
}
PlayerDataManager& Player() {
    return SavedDataManager::Instance().PlayerData();
}

// The exact sum is enough: 50 coins pay a price of 50 and leave 0. When it returns false, nothing
// has changed.
bool Pay(int price) {
    if (Player().Coins() < price) {
        return false;
    }
    Player().SetCoins(Player().Coins() - price);
    return true;
}

// Paying also takes the offer out of the shop, so that it cannot be traded twice. Food of the
// present area pays, not coins.
bool Pay(const TradingItemDataBase& offer) {
    AreaFood& food = Hub().food;
    if (food.GetInventoryFoodAmount(offer.currency) < offer.price) {
        return false;
    }
    food.RemoveFoodFromInventory(offer.currency, offer.price);
    Hub().trading.RemoveFromTradingData(offer.slotId);
    return true;
}

}  // namespace

bool MoveToSpot(WaitingItems& from, PombitType capsule, int spotId, int hatchSeconds) {
    // The order counts, as && stops at the first false. Holds keeps a spot from being reserved for
    // a capsule that is not there, and Reserve before Remove leaves the capsule waiting when the
    // spot is refused.
    return from.Holds(capsule) && Hub().spots.Reserve(spotId, capsule, hatchSeconds) && from.Remove(capsule);
}

bool MoveToSpot(WaitingItems& from, const ClothingCapsuleReward& capsule, int spotId) {
    return from.Holds(capsule) && Hub().spots.Reserve(spotId, capsule.capsuleType, capsule.clothType) &&
           from.Remove(capsule);
}

bool MoveToInventory(WaitingItems& from, PombitType capsule, int hatchSeconds) {
    // Remove is both the check and the taking, so a capsule that is missing here never appears in
    // the inventory.
    if (!from.Remove(capsule)) {
        return false;
    }
    // The seconds become the capsule's timer, which MoveFromInventoryToSpot later passes to
    // Reserve.
    Hub().inventory.Add(InventoryCapsuleData{capsule, hatchSeconds});
    return true;
}

bool MoveToInventory(WaitingItems& from, ClothingCapsuleReward capsule) {
    if (!from.Remove(capsule)) {
        return false;
    }
    Hub().inventory.Add(InventoryClothCapsuleData{capsule.capsuleType, capsule.clothType});
    return true;
}

bool MoveToInventory(WaitingItems& from, FoodType food) {
    if (!from.Remove(food)) {
        return false;
    }
    // One waiting item of food becomes one piece.
    Hub().food.AddFoodToInventory(food, 1);
    return true;
}

bool MoveFromInventoryToSpot(int spotId) {
    AreaInventory& inventory = Hub().inventory;
    AreaSpots& spots = Hub().spots;
    // Clothing goes first: a pet capsule gets its turn only when no clothing capsule is left. If
    // the spot refuses the clothing, the call ends with false and no pet is tried.
    if (!inventory.InventoryClothCapsules().empty()) {
        const InventoryClothCapsuleData& next = inventory.InventoryClothCapsules().front();
        return spots.Reserve(spotId, next.type, next.clothType) && inventory.Remove(next);
    }
    if (!inventory.InventoryCharCapsules().empty()) {
        const InventoryCapsuleData& next = inventory.InventoryCharCapsules().front();
        return spots.Reserve(spotId, next.type, next.timer) && inventory.Remove(next);
    }
    return false;
}

void ReceiveCoins() {
    // Read once, so that the sum credited is the sum taken off: with 120 in the box and 30 owned,
    // the player ends with 150 and the box with 0.
    const int coins = Rewards().ClawRewardsBoxCoins();
    Player().SetCoins(Player().Coins() + coins);
    Rewards().AddCoinsToClawRewardsBox(-coins);
}

void ReceiveMaterials() {
    const int materials = Rewards().ClawRewardsBoxMaterials();
    Player().SetMaterials(Player().Materials() + materials);
    Rewards().AddMaterialsToClawRewardsBox(-materials);
}

bool Buy(PombitType capsule, int price) {
    if (!Pay(price)) {
        return false;
    }
    // Bought capsules wait in the bag and do not enter the inventory here; a later move brings
    // them on.
    Rewards().shopBag.AddCapsules({capsule});
    return true;
}

bool Buy(FoodType food, int price) {
    if (!Pay(price)) {
        return false;
    }
    Rewards().shopBag.AddFood({food});
    return true;
}

bool Buy(ToyType toy, int price) {
    // Toys cost materials, so Pay, which takes coins or food, does not fit. The toy is unlocked at
    // once and skips the bag.
    if (Player().Materials() < price) {
        return false;
    }
    Player().SetMaterials(Player().Materials() - price);
    Hub().toys.UnlockToy(toy);
    return true;
}

bool BuyCloth(const std::string& clothId, int price) {
    if (!Pay(price)) {
        return false;
    }
    // Clothes go to the data shared by all areas, so it does not matter where the player buys
    // them.
    SavedDataManager::Instance().DressUpSharedData().AddClothToInventory(clothId, 1);
    return true;
}

bool Trade(int slotId) {
    // Pay runs only when an offer was found. If the pet offer cannot be paid, the clothing offers
    // are searched for the same slot as well; with unique slots that finds nothing, and the result
    // is false.
    if (const auto pet = Hub().trading.FindCharacterForTrading(slotId); pet && Pay(*pet)) {
        Rewards().shopBag.AddCapsules({pet->pombitType});
        return true;
    }
    if (const auto cloth = Hub().trading.FindClothForTrading(slotId); cloth && Pay(*cloth)) {
        Rewards().shopBag.AddClothes({{cloth->capsuleType, cloth->clothType}});
        return true;
    }
    return false;
}

}  // namespace SavedData
