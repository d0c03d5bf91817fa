#include "game/SavedData/Transfers.h"

#include <gmock/gmock.h>

#include "engine/base/Time.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "tests/game/SavedGame.h"

using namespace Enums;
using namespace SavedData;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Transfers : tests::SavedGame {
    SavedDataManager& data = SavedDataManager::Instance();
    HubDataManagerBase& hub = data.HubData();
    WaitingItems& box = data.RewardsData().clawRewardsBox;
    WaitingItems& bag = data.RewardsData().shopBag;

    Transfers() {
        for (CapsuleSpotState state :
             {CapsuleSpotState::Empty, CapsuleSpotState::Empty, CapsuleSpotState::Locked}) {
            hub.spots.AddCapsuleSpot(state);
        }
    }

    static std::vector<CapsuleSpotState> States(const AreaSpots& spots) {
        std::vector<CapsuleSpotState> states;
        for (const CapsuleSpotData& spot : spots.CapsuleSpots()) {
            states.push_back(spot.capsuleSpotState);
        }
        return states;
    }

    /// What the store would give the next start of the game.
    static HubDataManagerBase HubAfterRestart() { return HubDataManagerBase(HubAreaType::Home); }
    static RewardsSavedDataManagerBase RewardsAfterRestart() {
        return RewardsSavedDataManagerBase(HubAreaType::Home);
    }
};

}  // namespace

TEST_F(Transfers, ACapsuleIsEitherInItsBoxOrOnItsSpot) {
    box.AddCapsules({PombitType::Momo, PombitType::Momo});
    bag.AddClothes({{ClothingCapsuleType::Regular, ClothType::Bag}});
    EXPECT_FALSE(MoveToSpot(box, PombitType::Bibi, 0, 60));
    EXPECT_TRUE(MoveToSpot(box, PombitType::Momo, 0, 60));
    for (int notFree : {0, 2, 3, -1}) {
        EXPECT_FALSE(MoveToSpot(box, PombitType::Momo, notFree, 60)) << notFree;
    }
    EXPECT_TRUE(MoveToSpot(bag, bag.Clothes()[0], 1));

    // The game ends while both are still flying.
    EXPECT_THAT(RewardsAfterRestart().clawRewardsBox.Capsules(), ElementsAre(PombitType::Momo));
    EXPECT_TRUE(RewardsAfterRestart().IsShopBagEmpty());
    AreaSpots spots = HubAfterRestart().spots;
    EXPECT_FALSE(spots.AllCapsulesSpotsAreEmpty());
    spots.SettleReservedSpots();
    EXPECT_THAT(States(spots), ElementsAre(CapsuleSpotState::Occupied, CapsuleSpotState::Occupied,
                                           CapsuleSpotState::Locked));
    EXPECT_EQ(spots.CapsuleSpots()[0].capsuleType, PombitType::Momo);
    EXPECT_NEAR(spots.CapsuleSpots()[0].SecondsLeft(engine::Time::UtcNow()), 60, 1);
    EXPECT_EQ(spots.CapsuleSpots()[1].clothType, ClothType::Bag);
}

TEST_F(Transfers, ASpotOfADamagedSaveBecomesFree) {
    Varnholt::SavedData::SetJSON("Area_Home_CapsuleSpot",
                                 R"({"CapsuleSpots":[{"CapsuleType":10,"CapsuleSpotState":2}]})");
    AreaSpots spots = HubAfterRestart().spots;
    spots.SettleReservedSpots();
    EXPECT_THAT(States(spots), ElementsAre(CapsuleSpotState::Empty));
}

TEST_F(Transfers, WhatFindsNoSpotWaitsInTheInventoryClothesFirst) {
    box.AddCapsules({PombitType::Momo});
    box.AddClothes({{ClothingCapsuleType::Premium, ClothType::Scarf}});
    box.AddFood({FoodType::Apple, FoodType::Apple});
    EXPECT_TRUE(MoveToInventory(box, PombitType::Momo, 90));
    EXPECT_TRUE(MoveToInventory(box, box.Clothes()[0]));
    EXPECT_TRUE(MoveToInventory(box, FoodType::Apple));
    EXPECT_FALSE(MoveToInventory(box, FoodType::Melon));
    EXPECT_THAT(RewardsAfterRestart().clawRewardsBox.Food(), ElementsAre(FoodType::Apple));
    EXPECT_EQ(HubAfterRestart().food.GetInventoryFoodAmount(FoodType::Apple), 1);

    EXPECT_FALSE(MoveFromInventoryToSpot(2));
    EXPECT_TRUE(MoveFromInventoryToSpot(0));
    EXPECT_TRUE(MoveFromInventoryToSpot(1));
    const HubDataManagerBase restarted = HubAfterRestart();
    EXPECT_FALSE(restarted.inventory.HasAnyCapsulesInInventory());
    EXPECT_EQ(restarted.spots.CapsuleSpots()[0].spotType, CapsuleSpotType::Clothing);
    EXPECT_NEAR(restarted.spots.CapsuleSpots()[1].SecondsLeft(engine::Time::UtcNow()), 90, 1);
    EXPECT_FALSE(MoveFromInventoryToSpot(0));
}

TEST_F(Transfers, NobodyPaysForNothingOrGetsAnythingUnpaid) {
    data.PlayerData().SetCoins(10);
    EXPECT_TRUE(Buy(PombitType::Momo, 6));
    EXPECT_FALSE(Buy(FoodType::Apple, 5));
    EXPECT_TRUE(Buy(FoodType::Apple, 4));
    EXPECT_FALSE(BuyCloth("boots", 1));
    EXPECT_EQ(PlayerDataManager().Coins(), 0);
    EXPECT_THAT(RewardsAfterRestart().shopBag.Capsules(), ElementsAre(PombitType::Momo));
    EXPECT_THAT(RewardsAfterRestart().shopBag.Food(), ElementsAre(FoodType::Apple));
    EXPECT_EQ(DressUpSharedDataManager().GetAmount("boots"), 0);

    data.RewardsData().AddCoinsToClawRewardsBox(7);
    ReceiveCoins();
    ReceiveCoins();
    EXPECT_EQ(PlayerDataManager().Coins(), 7);
    EXPECT_TRUE(RewardsAfterRestart().IsClawRewardsBoxEmpty());
}

TEST_F(Transfers, ATradeTakesFoodAndOffer) {
    TradingItemsDataContainer offers;
    offers.characterCapsules = {{{0, 3, FoodType::Apple}, PombitType::Lulu}};
    offers.clothingCapsules = {{{1, 2, FoodType::Apple}, ClothingCapsuleType::Regular, ClothType::Bag}};
    hub.trading.SetTradingItems(offers);
    hub.food.AddFoodToInventory(FoodType::Apple, 4);
    EXPECT_TRUE(Trade(0));
    for (int slot : {0, 1, 2}) {
        EXPECT_FALSE(Trade(slot)) << slot;
    }
    hub.food.AddFoodToInventory(FoodType::Apple, 1);
    EXPECT_TRUE(Trade(1));
    EXPECT_THAT(HubAfterRestart().food.GetInventoryFoods(), IsEmpty());
    EXPECT_THAT(HubAfterRestart().trading.TradingItems().clothingCapsules, IsEmpty());
    EXPECT_THAT(RewardsAfterRestart().shopBag.Capsules(), ElementsAre(PombitType::Lulu));
    EXPECT_EQ(RewardsAfterRestart().shopBag.Clothes().size(), 1u);
}

TEST_F(Transfers, AnOutfitAndTheWardrobeChangeTogether) {
    DressUpDataManagerBase& outfits = data.DressUpData();
    data.DressUpSharedData().AddClothToInventory("boots", 1);
    data.DressUpSharedData().AddClothToInventory("cap", 1);
    const std::string id = outfits.AddNewClothSet(PombitType::Momo, CharType::Adult);
    outfits.SaveOutfit(CharType::Adult, id, {{ClothType::Shoes, "boots"}});
    EXPECT_EQ(data.DressUpSharedData().GetAmount("boots"), 0);
    outfits.SaveOutfit(CharType::Adult, id, {{ClothType::HatCap, "cap"}});
    EXPECT_EQ(DressUpSharedDataManager().GetAmount("boots"), 1);
    EXPECT_EQ(DressUpSharedDataManager().GetAmount("cap"), 0);
    EXPECT_EQ(DressUpDataManagerBase(HubAreaType::Home).GetClothData(CharType::Adult, "Momo_0").Size(), 1);
    outfits.RemoveSet(CharType::Adult, id);
    EXPECT_EQ(DressUpSharedDataManager().GetAmount("cap"), 1);
    EXPECT_THAT(outfits.GetClothSetIds(CharType::Adult), IsEmpty());
}
