#include <gmock/gmock.h>

#include "engine/base/Time.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/Utils/FileManager.h"
#include "game/Utils/SerializableRecords.h"
#include "game/Utils/TempDataManager.h"
#include "tests/game/SavedGame.h"

using namespace Enums;
using SavedData::SavedDataManager;
using testing::ElementsAre;
using tests::SavedGame;
namespace Store = Varnholt::SavedData;

namespace {

std::string Stored(const std::string& key) {
    return Store::GetJSON(key);
}

}  // namespace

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
    SavedData::AreaEnergy& energy = SavedDataManager::Instance().HubData().energy;
    energy.SetEnergy(5.75f);
    EXPECT_EQ(energy.AccumulatedEnergy(), 5);
    EXPECT_FLOAT_EQ(energy.AccumulatedEnergyProgress(), 0.75f);
    for (float none : {-3.0f, std::numeric_limits<float>::quiet_NaN()}) {
        energy.SetEnergy(none);
        EXPECT_EQ(Store::GetDouble("Area_Home_Energy", 7), 0);
        EXPECT_FALSE(energy.HasRegularEnergy());
    }
    Store::SetString("Area_Home_Energy", "1e300");
    EXPECT_TRUE(SavedData::AreaEnergy(HubAreaType::Home).HasRegularEnergy());
}

TEST_F(SavedGame, BelievesNoNumberThatPlayCannotReach) {
    constexpr int BILLION = 1'000'000'000;
    for (const char* key : {"Coins", "Materials", "LastDailyRewardDay", "Area_Home_ClawRewardsBoxCoins"}) {
        Store::SetString(key, "2147483647");
    }
    Store::SetJSON("Area_Home_Foods", R"({"foodData":[{"type":3,"amount":2147483647}]})");
    Store::SetJSON("Area_Home_Blobs", R"({"Momo":2147483647})");
    SavedDataManager& data = SavedDataManager::Instance();
    SavedData::ReceiveCoins();
    EXPECT_GT(data.PlayerData().Coins(), 0);
    EXPECT_LT(data.PlayerData().Coins(), BILLION);
    EXPECT_LT(data.PlayerData().Materials(), BILLION);
    EXPECT_LT(data.PlayerData().LastDailyRewardDay(), BILLION);
    EXPECT_LT(data.HubData().food.GetInventoryFoodAmount(FoodType::Apple), BILLION);
    EXPECT_LT(data.CharsData().Blobs().At(PombitType::Momo), 100'000);
}

TEST_F(SavedGame, KeepsAmountsOfFoodAndClothes) {
    SavedDataManager& data = SavedDataManager::Instance();
    data.HubData().food.AddFoodToInventory(FoodType::Apple, 3);
    data.HubData().food.RemoveFoodFromInventory(FoodType::Melon, 2);
    data.HubData().food.RemoveFoodFromInventory(FoodType::Apple, 5);
    EXPECT_EQ(Stored("Area_Home_Foods"), R"({"foodData":[]})");
    data.DressUpSharedData().AddClothToInventory("boots", 1);
    data.DressUpSharedData().RemoveClothFromInventory("boots", 5);
    data.DressUpSharedData().RemoveClothFromInventory("cap", 1);
    EXPECT_EQ(Stored("UnlockedClothes"), R"({"clothesData":[{"type":"boots","amount":0}]})");
    data.StoreData().RemoveClawPowerUp(ClawType::Magnet, 1);
    data.StoreData().AddClawPowerUp(ClawType::Magnet, 1);
    EXPECT_EQ(data.StoreData().GetClawPowerUpData().At(ClawType::Magnet), 1);
}

TEST_F(SavedGame, NumbersOutfitsByTheirPlace) {
    Store::SetJSON(
        "Area_Home_AdultClothSets",
        R"({"ClothSetsList":[{"PombitType":0,"EquipedClothes":{"Shoes":"boots"}},{"PombitType":6,"EquipedClothes":{"Shoes":"boots"}},{"PombitType":0,"EquipedClothes":{"Shoes":"boots"}}]})");
    SavedData::DressUpDataManagerBase& outfits = SavedDataManager::Instance().DressUpData();
    EXPECT_EQ(outfits.AddNewClothSet(PombitType::Bibi, CharType::Adult), "Bibi_3");
    EXPECT_EQ(outfits.AddNewClothSet(PombitType::Bibi, CharType::Blob), "Bibi_0");
    outfits.SaveOutfit(CharType::Adult, "Bibi_3", {{ClothType::Shoes, "boots"}});
    outfits.RemoveSet(CharType::Adult, "Bibi_1");
    EXPECT_THAT(outfits.GetClothSetIds(CharType::Adult), ElementsAre("Momo_0", "Momo_2", "Bibi_3"));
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
    engine::DataFiles::Write(engine::DataFiles::Folder() / "Level_BinaryData", std::string(1, '\0'));
    EXPECT_FALSE(Utils::TryReadData<Level>(Utils::FileForm::Binary, " "));
}
