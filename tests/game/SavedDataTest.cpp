#include <gmock/gmock.h>

#include "engine/base/Time.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Utils/FileManager.h"
#include "game/Utils/SerializableRecords.h"
#include "game/Utils/TempDataManager.h"
#include "tests/game/SavedGame.h"

using namespace Enums;
using SavedData::SavedDataManager;
using testing::ElementsAre;
using testing::IsEmpty;
using tests::SavedGame;
namespace Store = Varnholt::SavedData;

namespace {

std::string Stored(const std::string& key) {
    return Store::GetJSON(key);
}

constexpr const char* OLD_DATE = "0001-01-01T00:00:00";

}  // namespace

// Texts as earlier versions of the game left them. Each must read into the right values and be written again
// letter by letter.
TEST_F(SavedGame, ReadsAndWritesEveryRecordInItsOwnForm) {
    const std::pair<const char*, const char*> records[] = {
        {"AreaStateData",
         R"({"List":[{"AreaType":0,"IsUnlocked":true,"IsCompleted":true},{"AreaType":1,"IsUnlocked":true,"IsCompleted":false}]})"},
        {"Area_Home_InventoryCapsules",
         R"({"capsulesData":[{"type":6,"timer":90}],"clothCapsulesData":[{"type":1,"clothType":8}]})"},
        {"Area_Home_Foods", R"({"foodData":[{"type":3,"amount":2},{"type":16,"amount":1}]})"},
        {"Area_Home_CapsuleSpot",
         R"({"CapsuleSpots":[{"CapsuleType":7,"ClothingCapsuleType":0,"ClothType":0,"TimerStart":"2026-05-04T03:02:01.5Z","TimerEnd":"2026-05-04T03:12:01.5Z","SkippedSeconds":3,"SpotType":0,"CapsuleSpotState":3,"CapsuleStage":2}]})"},
        {"Area_Home_TradingItems",
         R"({"CharacterCapsules":[{"PombitType":8,"SlotId":1,"Price":5,"Currency":4}],"ClothingCapsules":[{"CapsuleType":1,"ClothType":20,"SlotId":2,"Price":3,"Currency":15}],"LastRefreshTime":"2026-05-04T03:02:01Z","CommonCurrencyType":4,"PremiumCurrencyType":15})"},
        {"Area_Home_Toys", "[4,0,17]"},
        {"Area_Home_Blobs", R"({"Momo":2,"Bibi":0})"},
        {"Area_Home_CharStates", R"({"Momo":3,"Bibi":1})"},
        {"Area_Home_AdultClothSets",
         R"({"ClothSetsList":[{"PombitType":0,"EquipedClothes":{"HatBeret":"beret_red","Shoes":"boots"}}]})"},
        {"Area_Home_ReservedClothTypes",
         R"({"ReservedClothes":[{"Type":11,"Weight":0.1},{"Type":3,"Weight":1.0}]})"},
        {"Area_Home_ClawRewardsBoxClothes", R"({"capsuleRewards":[{"capsuleType":1,"clothType":8}]})"},
        {"Area_Home_ClawRewardsBoxCapsules", "[6,6,7]"},
        {"UnlockedClothes",
         R"({"clothesData":[{"type":"boots","amount":0},{"type":"beret_red","amount":2}]})"},
        {"CompletedHubTutorials", R"({"CompletedTutorials":[0,4,4]})"},
        {"CompletedSpecificHubTutorials", R"({"CompletedTutorials":{"Yard":[0],"Home":[3]}})"},
        {"IAPPowerUpData", R"({"RainbowVacuum":0,"Magnet":2,"BigClaws":0,"BalloonShooter":0})"},
    };
    for (const auto& [key, text] : records) {
        Store::SetJSON(key, text);
    }
    for (const char* flag : {"IsPombitsDataConverted", "IsHubDataValidated_V1", "IsCharsDataValidated_V1",
                             "IsRewardsDataValidated_V1"}) {
        Store::SetInt(SavedData::AreaSaveKey(flag, HubAreaType::Home), 1);
    }
    Store::SetString("Area_Home_OfflineEnergyTimestamp", "2026-05-04T03:02:01.0000000Z");
    SavedDataManager& data = SavedDataManager::Instance();

    EXPECT_TRUE(data.PlayerData().IsAreaComplete(HubAreaType::Home));
    EXPECT_EQ(data.HubData().InventoryClothCapsules()[0].clothType, ClothType::HatTiara);
    EXPECT_EQ(data.HubData().CapsuleSpots()[0].timerEnd.Minute(), 12);
    EXPECT_EQ(data.HubData().OfflineEnergyTimestamp().Hour(), 3);
    EXPECT_THAT(data.HubData().UnlockedToys(),
                ElementsAre(ToyType::Cactus, ToyType::Hammock, ToyType::HomeWardrobe));
    EXPECT_EQ(data.CharsData().Blobs().At(PombitType::Momo), 2);
    EXPECT_EQ(data.DressUpData().GetClothData(CharType::Adult, "Momo_0").At(ClothType::Shoes), "boots");
    EXPECT_EQ(data.DressUpSharedData().GetAmount("beret_red"), 2);
    EXPECT_TRUE(data.TutorialData().IsHubTutorialCompleted(
        HubTutorials::AreaUnlock, TutorialExecutionType::HubSpecific, HubAreaType::Yard));
    EXPECT_EQ(data.StoreData().GetClawPowerUpData().At(ClawType::Magnet), 2);

    // Every record is written anew by a change that leaves it as it was.
    data.PlayerData().SaveAreaStateData();
    data.HubData().SaveInventoryCapsules();
    data.HubData().SaveInventoryFood();
    data.HubData().SaveCapsuleSpots();
    data.HubData().SaveTradingItems();
    data.HubData().UnlockToy(ToyType::Cactus);
    data.CharsData().RemoveBlobs({});
    data.DressUpData().SaveClothSets(CharType::Adult);
    data.DressUpData().RemoveReservedClothTypes({});
    data.RewardsData().AddClothesToClawRewardsBox({});
    data.RewardsData().AddCapsulesToClawRewardsBox({});
    data.DressUpSharedData().SaveUnlockedClothes();
    data.TutorialData().CompleteTutorial(HubTutorials::MergeBlobTutorial);
    data.TutorialData().SetTutorialAsUnComplete(HubTutorials::MergeBlobTutorial);
    data.StoreData().AddClawPowerUp(ClawType::Magnet, 0);
    for (const auto& [key, text] : records) {
        EXPECT_EQ(Stored(key), text) << key;
    }
}

TEST_F(SavedGame, ConvertsTheKindsOfOldSavesOnce) {
    Store::SetJSON("Area_Home_InventoryCapsules", "[15,6]");
    Store::SetJSON("Area_Beach_Blobs", R"({"Muffu":2,"Shelloo":1,"Sandoo":3,"Pearloo":4})");
    Store::SetJSON("Area_Beach_CharStates", R"({"Sandoo":3,"Pearloo":1})");
    Store::SetJSON("Area_Beach_CapsuleSpot",
                   R"({"CapsuleSpots":[{"CapsuleType":16,"SpotType":1,"CapsuleSpotState":3}]})");
    Store::SetJSON("Area_Home_ClawRewardsBoxCapsules", "[19,3]");
    SavedDataManager& data = SavedDataManager::Instance();

    EXPECT_EQ(Stored("Area_Home_InventoryCapsules"),
              R"({"capsulesData":[{"type":16,"timer":0},{"type":6,"timer":0}],"clothCapsulesData":[]})");
    EXPECT_EQ(Stored("Area_Beach_Blobs"), R"({"Shelloo":2,"Wavoo":1,"Pearloo":7})");
    EXPECT_EQ(Stored("Area_Beach_CharStates"), R"({"Pearloo":3})");
    EXPECT_EQ(Stored("Area_Home_ClawRewardsBoxCapsules"), "[1,3]");
    const SavedData::CapsuleSpotData& spot = data.HubData(HubAreaType::Beach).CapsuleSpots()[0];
    EXPECT_EQ(spot.capsuleType, PombitType::Wavoo);
    EXPECT_EQ(spot.spotType, CapsuleSpotType::Clothing);

    const SavedData::CharsSavedDataManagerBase again(HubAreaType::Beach);
    EXPECT_EQ(again.Blobs().At(PombitType::Shelloo), 2);
    const SavedData::HubDataManagerBase sameHub(HubAreaType::Home);
    EXPECT_EQ(sameHub.InventoryCharCapsules()[0].type, PombitType::Shelloo);
}

TEST_F(SavedGame, StartsAnewWhereAValueCannotBeRead) {
    for (const char* key : {"AreaStateData", "Area_Home_Foods", "Area_Yard_Blobs", "UnlockedClothes",
                            "CompletedHubTutorials"}) {
        Store::SetJSON(key, "{broken");
    }
    Store::SetJSON("Area_Home_Blobs", R"({"Momo":2,"Nobody":7,"Bibi":"many"})");
    Store::SetInt("LastSavedArea", 9);
    Store::SetString("LastDailyRewardDateTime", "yesterday");
    SavedDataManager& data = SavedDataManager::Instance();

    EXPECT_EQ(data.PlayerData().CurrentArea(), HubAreaType::Home);
    EXPECT_TRUE(data.PlayerData().IsAreaUnlocked(HubAreaType::Home));
    EXPECT_EQ(data.PlayerData().LastDailyRewardDateTime(), engine::DateTime());
    EXPECT_THAT(data.HubData().GetInventoryFoods(), IsEmpty());
    EXPECT_EQ(data.CharsData(HubAreaType::Home).Blobs().At(PombitType::Momo), 2);
    EXPECT_EQ(data.CharsData(HubAreaType::Yard).Blobs().At(PombitType::Mossi), 0);
    EXPECT_THAT(data.DressUpSharedData().GetUnlockedClothes(), IsEmpty());
}

TEST_F(SavedGame, OpensAreasInTheOrderInWhichTheyWereAskedFor) {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    EXPECT_TRUE(player.IsAreaUnlocked(HubAreaType::Home));
    EXPECT_EQ(Stored("AreaStateData"), "");
    EXPECT_FALSE(player.IsAreaUnlocked(HubAreaType::Yard));
    player.SetAreaComplete(HubAreaType::Beach);
    player.ToggleAreaLock(HubAreaType::Home, true);
    EXPECT_EQ(Utils::TempDataManager::Instance().latestUnlockedArea, std::nullopt);
    player.ToggleAreaLock(HubAreaType::Yard, true);
    EXPECT_EQ(Utils::TempDataManager::Instance().latestUnlockedArea, HubAreaType::Yard);
    EXPECT_EQ(
        Stored("AreaStateData"),
        R"({"List":[{"AreaType":0,"IsUnlocked":true,"IsCompleted":false},)"
        R"({"AreaType":1,"IsUnlocked":true,"IsCompleted":false},{"AreaType":2,"IsUnlocked":true,"IsCompleted":true}]})");
}

TEST_F(SavedGame, CountsEnergyInWholeUnitsAndNeverBelowNone) {
    SavedData::HubDataManagerBase& hub = SavedDataManager::Instance().HubData();
    hub.SetEnergy(5.75f);
    EXPECT_EQ(hub.AccumulatedEnergy(), 5);
    EXPECT_FLOAT_EQ(hub.AccumulatedEnergyProgress(), 0.75f);
    for (float none : {-3.0f, std::numeric_limits<float>::quiet_NaN()}) {
        hub.SetEnergy(none);
        EXPECT_EQ(Store::GetDouble("Area_Home_Energy", 7), 0);
        EXPECT_FALSE(hub.HasRegularEnergy());
    }
}

TEST_F(SavedGame, KeepsAmountsOfFoodAndClothes) {
    SavedDataManager& data = SavedDataManager::Instance();
    data.HubData().AddFoodToInventory(FoodType::Apple, 3);
    data.HubData().RemoveFoodFromInventory(FoodType::Melon, 2);
    data.HubData().RemoveFoodFromInventory(FoodType::Apple, 5);
    EXPECT_EQ(Stored("Area_Home_Foods"), R"({"foodData":[]})");
    data.DressUpSharedData().AddClothToInventory("boots", 1);
    data.DressUpSharedData().RemoveClothFromInventory("boots", 5);
    data.DressUpSharedData().RemoveClothFromInventory("cap", 1);
    EXPECT_EQ(Stored("UnlockedClothes"), R"({"clothesData":[{"type":"boots","amount":0}]})");
    data.StoreData().RemoveClawPowerUp(ClawType::Magnet, 1);
    data.StoreData().AddClawPowerUp(ClawType::Magnet, 1);
    EXPECT_EQ(data.StoreData().GetClawPowerUpData().At(ClawType::Magnet), 1);
}

// A capsule that was flying to its spot when the game ended is neither lost nor doubled, and its spot stays
// usable.
TEST_F(SavedGame, SettlesSpotsWhoseCapsuleWasUnderWay) {
    SavedDataManager& data = SavedDataManager::Instance();
    SavedData::HubDataManagerBase& hub = data.HubData();
    hub.AddCapsuleAndDontSave(PombitType::Momo, 0);  // still listed in the box once ...
    hub.AddCapsuleAndDontSave(PombitType::Momo, 1);  // ... so this one has left it
    hub.AddCapsuleAndDontSave(ClothingCapsuleType::Regular, ClothType::Bag, 2);
    hub.AddCapsuleSpotAndDontSave(CapsuleSpotState::Locked);
    data.RewardsData().AddCapsulesToClawRewardsBox({PombitType::Momo});
    data.RewardsData().AddClothesToShopBag({{ClothingCapsuleType::Regular, ClothType::Bag}});
    hub.SettleReservedSpots(data.RewardsData(), [](PombitType) { return 60; });

    std::vector<CapsuleSpotState> states;
    for (const SavedData::CapsuleSpotData& spot : hub.CapsuleSpots()) {
        states.push_back(spot.capsuleSpotState);
    }
    EXPECT_THAT(states, ElementsAre(CapsuleSpotState::Empty, CapsuleSpotState::Occupied,
                                    CapsuleSpotState::Empty, CapsuleSpotState::Locked));
    EXPECT_NEAR(hub.CapsuleSpots()[1].SecondsLeft(engine::Time::UtcNow()), 60, 1);
    EXPECT_NE(Stored("Area_Home_CapsuleSpot").find(R"("CapsuleSpotState":3)"), std::string::npos);
}

TEST_F(SavedGame, NumbersOutfitsByTheirPlace) {
    Store::SetJSON(
        "Area_Home_AdultClothSets",
        R"({"ClothSetsList":[{"PombitType":0,"EquipedClothes":{}},{"PombitType":6,"EquipedClothes":{}},{"PombitType":0,"EquipedClothes":{}}]})");
    SavedData::DressUpDataManagerBase& outfits = SavedDataManager::Instance().DressUpData();
    EXPECT_EQ(outfits.AddNewClothSet(PombitType::Bibi, CharType::Adult), "Bibi_3");
    EXPECT_EQ(outfits.AddNewClothSet(PombitType::Bibi, CharType::Blob), "Bibi_0");
    outfits.RemoveSet(CharType::Adult, "Bibi_1");
    EXPECT_THAT(outfits.GetClothSetIds(CharType::Adult), ElementsAre("Momo_0", "Momo_2", "Bibi_3"));
    outfits.SaveClothSets(CharType::Adult);
    const SavedData::DressUpDataManagerBase again(HubAreaType::Home);
    EXPECT_THAT(again.GetClothSetIds(CharType::Adult), ElementsAre("Momo_0", "Momo_1", "Bibi_2"));

    EXPECT_EQ(SavedData::DressUpDataManagerBase::TryParseData("Momo_12")->pombitType, PombitType::Momo);
    for (const char* text : {"Momo", "Momo_", "Momo_1_2", "Nobody_1", "Momo_x", ""}) {
        EXPECT_FALSE(SavedData::DressUpDataManagerBase::TryParseData(text)) << text;
    }
}

namespace {

struct Level {
    std::string name;
    std::vector<Utils::SerializableVector2> places;

    FIELDS(Level, engine::NoBase, name, places)
};

}  // namespace

TEST_F(SavedGame, KeepsRecordsInFilesOfTheirOwn) {
    for (Utils::FileForm form : {Utils::FileForm::Binary, Utils::FileForm::Json}) {
        EXPECT_FALSE(Utils::TryReadData<Level>(form, "level_Home"));
        Utils::WriteData(form, Level{"a long name", {{1.5f, -2}, {3, 4}}}, "level_Home");
        Utils::WriteData(form, Level{"short", {{0.1f, 7}}}, "level_Home");
        const std::optional<Level> read = Utils::TryReadData<Level>(form, "level_Home");
        ASSERT_TRUE(read);
        EXPECT_EQ(read->name, "short");
        EXPECT_EQ(read->places.at(0).GetVector(), engine::Vec2(0.1f, 7));
    }
    EXPECT_TRUE(std::filesystem::exists(engine::DataFiles::Folder() / "level_Home_BinaryData"));
    engine::DataFiles::Write(engine::DataFiles::Folder() / "Level.json", "{broken");
    EXPECT_FALSE(Utils::TryReadData<Level>(Utils::FileForm::Json, " "));
}
