/*
 * Adds up what the player owns from several kinds of saved data into one map, so that two moments
 * can be compared as whole maps. The helpers share that map and rely on a missing name starting at
 * zero, so their order doesn't matter. Goods on their way from one place to another keep their
 * name, and a move changes no total. Zeros are taken out at the end, because a name that was
 * touched but has nothing would make equal holdings compare as different.
 */
#include "tests/play/Belongings.h"

#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/HubArea/Data/SpotsDataHolder.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace tests {

using SavedData::SavedDataManager;

namespace {

void AddWaiting(Belongings& all, const SavedData::WaitingItems& items) {
    for (const auto type : items.Capsules()) {
        ++all[engine::NameOf(type)];
    }
    for (const auto type : items.Food()) {
        ++all[engine::NameOf(type)];
    }
    all["Cloth"] += static_cast<int>(items.Clothes().size());
}

void AddPets(Belongings& all, const SavedData::CharsSavedDataManagerBase& pets) {
    for (const Enums::PombitType kind : pets.AreaPombits()) {
        // Three blobs and two adults give 3 + 2 * 2 = 7, so two blobs that become one adult leave
        // the total as it was.
        all[engine::NameOf(kind)] += pets.Blobs().Get(kind) + 2 * pets.Adults().Get(kind);
    }
}

void AddHouse(Belongings& all, SavedData::HubDataManagerBase& hub, const std::string& area) {
    const auto prices =
        engine::Assets::Open<HubArea::SpotsDataHolder>("data/hub/" + area + "SpotsDataHolder");
    int id = 0;
    for (const SavedData::CapsuleSpotData& spot : hub.spots.CapsuleSpots()) {
        // The id is the spot's position in the saved list, so it has to go up for each spot, also
        // for one without data.
        const HubArea::SpotData* data = prices->TryGetSpotData(id++);
        // Locked in the data but not in the save means that it was opened for its price. Opening
        // one for 50 takes 50 from the purse and adds 50 here.
        if (data && data->isLocked && spot.capsuleSpotState != Enums::CapsuleSpotState::Locked) {
            all["Material"] += data->price;
        }
        // This depends on the order of the enum: Reserved and whatever is declared after it count
        // as a capsule in the spot.
        if (spot.capsuleSpotState >= Enums::CapsuleSpotState::Reserved) {
            const bool isCloth = spot.spotType == Enums::CapsuleSpotType::Clothing;
            ++all[isCloth ? "Cloth" : engine::NameOf(spot.capsuleType)];
        }
    }
    for (const SavedData::InventoryCapsuleData& capsule : hub.inventory.InventoryCharCapsules()) {
        ++all[engine::NameOf(capsule.type)];
    }
    all["Cloth"] += static_cast<int>(hub.inventory.InventoryClothCapsules().size());
}

void AddWardrobe(Belongings& all) {
    for (const auto& cloth : SavedDataManager::Instance().DressUpSharedData().GetUnlockedClothes()) {
        all["Cloth"] += cloth.amount;
    }
    for (const auto form : {Enums::CharType::Blob, Enums::CharType::Adult}) {
        all["Cloth"] += static_cast<int>(SavedDataManager::Instance().DressUpData().GetSetsData(form).size());
    }
}

Belongings WithoutNothing(Belongings all) {
    // Negative counts stay, so a map can also describe a change, such as "Coin" with -30.
    std::erase_if(all, [](const auto& each) { return each.second == 0; });
    return all;
}

}  // namespace

Belongings CountBelongings() {
    SavedDataManager& saved = SavedDataManager::Instance();
    const auto& rewards = saved.RewardsData();
    Belongings all{{"Coin", saved.PlayerData().Coins() + rewards.ClawRewardsBoxCoins()},
                   {"Material", saved.PlayerData().Materials() + rewards.ClawRewardsBoxMaterials()}};
    AddWaiting(all, rewards.clawRewardsBox);
    AddWaiting(all, rewards.shopBag);
    AddPets(all, saved.CharsData());
    AddHouse(all, saved.HubData(), engine::NameOf(saved.PlayerData().CurrentArea()));
    AddWardrobe(all);
    for (const SavedData::FoodData& each : saved.HubData().food.GetInventoryFoods()) {
        all[engine::NameOf(each.type)] += each.amount;
    }
    for (const auto& [type, count] : saved.StoreData().GetClawPowerUpData()) {
        all["PowerUp"] += count;
    }
    return WithoutNothing(std::move(all));
}

Belongings operator+(Belongings all, const Belongings& more) {
    for (const auto& [name, count] : more) {
        // A name that is missing on one side counts as zero. "Energy" 1 plus "Energy" -1 gives a
        // map without "Energy".
        all[name] += count;
    }
    return WithoutNothing(std::move(all));
}

}  // namespace tests
