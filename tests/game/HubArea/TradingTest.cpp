/*
 * Refills the boxes of a trading shop on a clock that the tests set, and buys from them with food.
 * UpdateTradingItemsData returns whether it has refilled them, GetTradingItemsData gives the
 * current offers and TryTrade pays for one. The shop has to be enabled first, and handlers opened
 * one after another share the same saved game.
 */
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/Enums/FoodType.h"
#include "game/HubArea/Trade/TradingItemsHandler.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/Types.h"
#include "tests/game/Skins/Wardrobe.h"

using namespace Enums;
using HubArea::TradingItemsHandler;

namespace {

struct Trading : tests::Wardrobe {
    SavedData::HubDataManagerBase& hub = saved.HubData();
    const engine::DateTime start = engine::DateTime::FromParts(2026, 5, 4, 12);

    Trading() {
        Game::RegisterTypes();
        engine::Time::SetUtcNow(start);
    }

    // Gives a fresh handler, as after a restart; what it still knows must come from the saved
    // data.
    static TradingItemsHandler Open() {
        return TradingItemsHandler(
            engine::Assets::Open<HubArea::TradingItemsDataHolder>("data/hub/HomeTradingItemsDataHolder"));
    }
};

}  // namespace

TEST_F(Trading, FillsTheBoxesEveryQuarterOfAnHourOnceTheShopIsOpen) {
    TradingItemsHandler trading = Open();
    EXPECT_FALSE(trading.UpdateTradingItemsData());
    hub.SetCoinsShopEnabled(true);
    EXPECT_TRUE(trading.UpdateTradingItemsData());
    EXPECT_EQ(trading.GetRefreshProgress(), 0);
    // One second short of the 900 after which the boxes are due.
    engine::Time::SetUtcNow(start.AddSeconds(899));
    EXPECT_FALSE(trading.UpdateTradingItemsData());
    // The new handler knows of the last refill too, so opening the shop again can't bring new
    // offers early.
    EXPECT_FALSE(Open().UpdateTradingItemsData());
    engine::Time::SetUtcNow(start.AddSeconds(900));
    EXPECT_TRUE(trading.UpdateTradingItemsData());

    // A clock that was ahead is put right.
    engine::Time::SetUtcNow(start.AddSeconds(-1'000'000));
    // Nothing is refilled yet, but the wait starts over from the earlier clock, so 900 s later the
    // boxes are due. Otherwise they would stay as they are until the old time came round again.
    EXPECT_FALSE(trading.UpdateTradingItemsData());
    engine::Time::SetUtcNow(start.AddSeconds(900 - 1'000'000));
    EXPECT_TRUE(trading.UpdateTradingItemsData());
}

TEST_F(Trading, OffersPetsAndDifferentClothesInTurnForTheFoodOfWhichThereIsMost) {
    hub.SetCoinsShopEnabled(true);
    // The food goes in before the handler is opened, because the first offers are read before the
    // first update.
    hub.food.AddFoodToInventory(FoodType::Strawberry, 5);
    hub.food.AddFoodToInventory(FoodType::Blueberry, 7);
    TradingItemsHandler trading = Open();
    std::set<int> firstPetSlots;
    // Twenty rounds give both arrangements a chance to turn up: pets in slots 0 and 2, or in 1 and
    // 3.
    for (int i = 1; i <= 20; ++i) {
        const SavedData::TradingItemsDataContainer& offers = trading.GetTradingItemsData();
        ASSERT_EQ(offers.characterCapsules.size(), 2u);
        ASSERT_EQ(offers.clothingCapsules.size(), 2u);
        EXPECT_EQ(offers.characterCapsules[1].slotId - offers.characterCapsules[0].slotId, 2);
        EXPECT_NE(offers.clothingCapsules[0].clothType, offers.clothingCapsules[1].clothType);
        // Seven blueberries outnumber five strawberries. The second piece costs apples, although
        // the test adds none.
        EXPECT_EQ(offers.clothingCapsules[0].currency, FoodType::Blueberry);
        EXPECT_EQ(offers.clothingCapsules[1].currency, FoodType::Apple);
        firstPetSlots.insert(offers.characterCapsules[0].slotId);
        // Moves on by exactly one refill time, so the update in each round is due.
        engine::Time::SetUtcNow(start.AddSeconds(900 * i));
        trading.UpdateTradingItemsData();
    }
    EXPECT_THAT(firstPetSlots, testing::ElementsAre(0, 1));

    // A copy, since its slot and price are still needed after the trade has changed the offers.
    const SavedData::TradingCharacterCapsuleData offer = trading.GetTradingItemsData().characterCapsules[0];
    // Adds just the price to the 7 that are there, so 7 must be left. If the second attempt were
    // paid for as well, there would be fewer.
    hub.food.AddFoodToInventory(FoodType::Blueberry, offer.price);
    EXPECT_TRUE(trading.TryTrade(offer.slotId));
    EXPECT_FALSE(trading.TryTrade(offer.slotId));
    EXPECT_EQ(hub.food.GetInventoryFoodAmount(FoodType::Blueberry), 7);
}
