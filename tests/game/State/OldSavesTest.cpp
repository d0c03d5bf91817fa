/*
 * Puts save files written as text on a test device, starts the saved data from them, and compares
 * the values and the text that is written again. Tables of rows give each key its saved text, a
 * check and a change, and ExpectReadAndWritten() runs the rows of one save together. The remaining
 * tests write saves by hand, to follow the conversion of old kinds and the handling of text that
 * cannot be read. In each case the save must be in place before the saved data is started, because
 * that is when it is read.
 */
#include "framework/Base/SaveText.h"
#include "game/Enums/ClothType.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DecorationSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/DressUpSharedDataManager.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TrackingDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "tests/framework/Device.h"

using namespace Enums;
using engine::DateTime;
using SavedData::SavedDataManager;
using testing::IsEmpty;
namespace Store = Varnholt::SavedData;

namespace {

using Pairs = engine::OrderedMap<std::string, std::string>;

using Data = SavedDataManager&;

/// One key as a save holds it, whether it is read into the right value, and a change that writes it again.
struct Value {
    const char* key;
    const char* saved;
    // Plain function pointers are enough, since the lambdas in the rows capture nothing and get
    // the data as an argument.
    bool (*isRead)(Data);
    void (*write)(Data);
    // The default copies a member declared earlier, so this one must stay below saved. A row with
    // four entries expects its saved text back unchanged.
    const char* written = saved;  // where the change shows, or the text was in another form
};

/// A device with the save file of an earlier version.
struct OldSaves : tests::Device {
    void WriteSave(const Pairs& pairs) {
        Varnholt::SaveText::Writer writer;
        // The pairs are written in the order in which they were set.
        for (const auto& [key, value] : pairs) {
            writer.Add(Varnholt::SaveText::MakePair(key, value));
        }
        Write(data / "saved_data.json", writer.Finish());
    }

    /// Begins with these values. Each is read right, and written again when it changes.
    void ExpectReadAndWritten(const std::vector<Value>& values);

    /// What is saved of the areas.
    Pairs AreaPairs() const {
        Pairs areas;
        // This reads the file and not the store in memory, so changes show only once they have
        // been saved to the device.
        for (const auto& [key, value] : Varnholt::SaveText::Read(Read(data / "saved_data.json"))) {
            if (key.starts_with("Area_")) {
                areas.Set(key, value);
            }
        }
        return areas;
    }
};

// Where possible, the change sets the value that is already there, so that the text must come back
// letter by letter. Rows with a fifth entry are those where the text has to differ: IsMapEnabled
// is read as true from "2", but written as "1".
const Value PLAYER_VALUES[] = {
    {"LastSavedArea", "1", [](Data d) { return d.PlayerData().CurrentArea() == HubAreaType::Yard; },
     [](Data d) { d.PlayerData().SetCurrentArea(HubAreaType::Yard); }},
    {"Coins", "120", [](Data d) { return d.PlayerData().Coins() == 120; },
     [](Data d) { d.PlayerData().SetCoins(d.PlayerData().Coins()); }},
    {"Materials", "-3", [](Data d) { return d.PlayerData().Materials() == -3; },
     [](Data d) { d.PlayerData().SetMaterials(d.PlayerData().Materials()); }},
    {"IsMapEnabled", "2", [](Data d) { return d.PlayerData().IsMapEnabled(); },
     [](Data d) { d.PlayerData().SetMapEnabled(true); }, "1"},
    {"IsClawGameDataValidated_V1", "1", [](Data d) { return d.PlayerData().IsClawGameDataValidated(); },
     [](Data d) { d.PlayerData().SetClawGameDataValidated(true); }},
    {"ShopPurchaseCount", "7", [](Data d) { return d.PlayerData().ShopPurchaseCount() == 7; },
     [](Data d) { d.PlayerData().SetShopPurchaseCount(7); }},
    {"ClawGameEntryCount", "31", [](Data d) { return d.PlayerData().ClawGameEntryCount() == 31; },
     [](Data d) { d.PlayerData().SetClawGameEntryCount(31); }},
    {"LastDailyRewardDay", "5", [](Data d) { return d.PlayerData().LastDailyRewardDay() == 5; },
     [](Data d) { d.PlayerData().SetLastDailyRewardDay(5); }},
    {"LastDailyRewardDateTime", "2026-05-04T03:02:01.1234567",
     [](Data d) {
         // Only the fraction of the second is checked here: seven digits, down to a single tick.
         // The rewritten text covers the rest of the date.
         return d.PlayerData().LastDailyRewardDateTime().ticks % DateTime::TICKS_PER_SECOND == 1234567;
     },
     [](Data d) { d.PlayerData().SetLastDailyRewardDateTime(d.PlayerData().LastDailyRewardDateTime()); }},
    {"AreaStateData",
     R"({"List":[{"AreaType":0,"IsUnlocked":true,"IsCompleted":true},{"AreaType":1,"IsUnlocked":true,"IsCompleted":false}]})",
     [](Data d) {
         // One check for each entry of the list: area 0 is Home, which is complete, and area 1 is
         // Yard, which is unlocked but not complete. Completing Home again changes nothing in the
         // text.
         return d.PlayerData().IsAreaComplete(HubAreaType::Home) &&
                d.PlayerData().IsAreaUnlocked(HubAreaType::Yard);
     },
     [](Data d) { d.PlayerData().SetAreaComplete(HubAreaType::Home); }},
    {"UnlockedClothes", R"({"clothesData":[{"type":"boots","amount":0},{"type":"beret_red","amount":2}]})",
     [](Data d) { return d.DressUpSharedData().GetAmount("beret_red") == 2; },
     [](Data d) { d.DressUpSharedData().AddClothToInventory("boots", 0); }},
    {"IAPPowerUpData", R"({"RainbowVacuum":0,"Magnet":2,"BigClaws":0,"BalloonShooter":0})",
     [](Data d) { return d.StoreData().GetClawPowerUpData().At(ClawType::Magnet) == 2; },
     [](Data d) { d.StoreData().AddClawPowerUp(ClawType::Magnet, 0); }},
    {"PlaytimeIntervalTrackingEnabled", "1",
     [](Data d) { return d.TrackingData().IsPlaytimeIntervalTrackingEnabled(); },
     [](Data d) { d.TrackingData().SetPlaytimeIntervalTrackingEnabled(true); }},
    {"Tracked ShopOpenFirst", "1",
     [](Data d) { return d.TrackingData().IsEventTracked("Tracked ShopOpenFirst"); },
     [](Data d) { d.TrackingData().SetEventAsTracked("Tracked ShopOpenFirst"); }},
    {"CompletedHubTutorials", R"({"CompletedTutorials":[0,4]})",
     [](Data d) {
         // MergeBlobTutorial is the 4 in the list. The change completes AreaUnlock, which is 0 and
         // already there, and the list keeps the duplicate: [0,4,0].
         return d.TutorialData().IsHubTutorialCompleted(HubTutorials::MergeBlobTutorial,
                                                        TutorialExecutionType::Normal);
     },
     [](Data d) { d.TutorialData().CompleteTutorial(HubTutorials::AreaUnlock); },
     R"({"CompletedTutorials":[0,4,0]})"},
    {"CompletedClawTutorials", R"({"CompletedTutorials":[0]})",
     [](Data d) {
         // GrabButtonTutorial is 0, and taking it back leaves an empty list, not a missing value.
         return d.TutorialData().IsClawTutorialCompleted(ClawTutorials::GrabButtonTutorial,
                                                         TutorialExecutionType::Normal);
     },
     [](Data d) { d.TutorialData().SetTutorialAsUnComplete(ClawTutorials::GrabButtonTutorial); },
     R"({"CompletedTutorials":[]})"},
    {"CompletedMapTutorials", R"({"CompletedTutorials":[0]})",
     [](Data d) { return d.TutorialData().IsMapTutorialCompleted(MapTutorials::FirstVisitTutorial); },
     [](Data d) { d.TutorialData().CompleteTutorial(MapTutorials::FirstVisitTutorial); },
     R"({"CompletedTutorials":[0,0]})"},
    {"CompletedSpecificHubTutorials", R"({"CompletedTutorials":{"Yard":[0],"Home":[3]}})",
     [](Data d) {
         // These lists are kept by area name. Hatching is 3 and belongs to Home, which is named
         // here. The change names no area, so FoodTutorial, 12, goes to the current one: Yard
         // becomes [0,12] and Home stays as it was.
         return d.TutorialData().IsHubTutorialCompleted(
             HubTutorials::HatchTutorial, TutorialExecutionType::HubSpecific, HubAreaType::Home);
     },
     [](Data d) { d.TutorialData().CompleteSpecificHubTutorial(HubTutorials::FoodTutorial); },
     R"({"CompletedTutorials":{"Yard":[0,12],"Home":[3]}})"},
    {"CompletedSpecificClawTutorials", R"({"CompletedTutorials":{"Yard":[0]}})",
     [](Data d) {
         // Without an area the question is about the current one, Yard. Completing the tutorial
         // again adds a second 0.
         return d.TutorialData().IsClawTutorialCompleted(ClawTutorials::GrabButtonTutorial,
                                                         TutorialExecutionType::HubSpecific);
     },
     [](Data d) { d.TutorialData().CompleteSpecificHubTutorial(ClawTutorials::GrabButtonTutorial); },
     R"({"CompletedTutorials":{"Yard":[0,0]}})"},
};

// The player is in the Yard.
const Value AREA_VALUES[] = {
    {"Area_Yard_Energy", "5.75", [](Data d) { return d.HubData().energy.Energy() == 5.75f; },
     [](Data d) { d.HubData().energy.SetEnergy(d.HubData().energy.Energy()); }},
    {"Area_Yard_OfflineEnergyTimestamp", "2026-05-04T03:02:01.5000000Z",
     [](Data d) {
         // The half second must survive reading. The change gives the same moment as Unix seconds,
         // 1777863721.5, and must lead to the same text with seven decimals.
         return d.HubData().energy.OfflineEnergyTimestamp() ==
                DateTime::FromParts(2026, 5, 4, 3, 2, 1).AddSeconds(0.5);
     },
     [](Data d) { d.HubData().energy.SetOfflineEnergyTimestamp(DateTime::FromUnixSeconds(1777863721.5)); }},
    {"Area_Yard_Toys", "[4,0,17]",
     [](Data d) { return d.HubData().toys.UnlockedToys()[2] == ToyType::HomeWardrobe; },
     [](Data d) { d.HubData().toys.UnlockToy(ToyType::Cactus); }},
    {"Area_Yard_CoinsShopEnabled", "1", [](Data d) { return d.HubData().IsCoinsShopEnabled(); },
     [](Data d) { d.HubData().SetCoinsShopEnabled(true); }},
    {"Area_Yard_HasEnoughMaterials", "1", [](Data d) { return d.HubData().HasEnoughMaterials(); },
     [](Data d) { d.HubData().SetHasEnoughMaterials(true); }},
    {"Area_Yard_IsPartyOwed", "1", [](Data d) { return d.HubData().IsPartyOwed(); },
     [](Data d) { d.HubData().SetPartyOwed(true); }},
    {"Area_Yard_MinigameRefills", "3", [](Data d) { return d.HubData().ClawMinigameRefills() == 3; },
     [](Data d) { d.HubData().SetClawMinigameRefills(3); }},
    {"Area_Yard_InventoryCapsules",
     R"({"capsulesData":[{"type":16,"timer":90}],"clothCapsulesData":[{"type":1,"clothType":8}]})",
     [](Data d) {
         // Type 16 is Shelloo and cloth type 8 is HatTiara. The change removes a default capsule,
         // which is not in the list, so both lists are written again as they were.
         return d.HubData().inventory.InventoryCharCapsules()[0] ==
                    SavedData::InventoryCapsuleData{PombitType::Shelloo, 90} &&
                d.HubData().inventory.InventoryClothCapsules()[0].clothType == ClothType::HatTiara;
     },
     [](Data d) { d.HubData().inventory.Remove(SavedData::InventoryCapsuleData{}); }},
    {"Area_Yard_Foods", R"({"foodData":[{"type":3,"amount":2},{"type":16,"amount":1}]})",
     [](Data d) { return d.HubData().food.GetInventoryFoodAmount(FoodType::Apple) == 2; },
     [](Data d) { d.HubData().food.AddFoodToInventory(FoodType::Apple, 0); }},
    {"Area_Yard_CapsuleSpot",
     R"({"CapsuleSpots":[{"CapsuleType":17,"ClothingCapsuleType":0,"ClothType":0,"TimerStart":"2026-05-04T03:02:01.5Z","TimerEnd":"2026-05-04T03:12:01.5Z","SkippedSeconds":3,"SpotType":0,"CapsuleSpotState":3,"CapsuleStage":2},)"
     R"({"CapsuleType":0,"ClothingCapsuleType":0,"ClothType":0,"TimerStart":"0001-01-01T00:00:00","TimerEnd":"0001-01-01T00:00:00","SkippedSeconds":0,"SpotType":0,"CapsuleSpotState":1,"CapsuleStage":-1}]})",
     [](Data d) {
         // Times inside this JSON keep a short fraction, "01.5Z", while the timestamp with a key
         // of its own has seven decimals. Both forms must come back as they were saved.
         const SavedData::CapsuleSpotData& spot = d.HubData().spots.CapsuleSpots()[0];
         // The timer runs from 03:02:01.5 to 03:12:01.5, which is 600 s, and 3 skipped seconds
         // leave 597. The second spot checks that state 1 is read as Empty.
         return spot.capsuleType == PombitType::Wavoo && spot.SecondsLeft(spot.timerStart) == 597 &&
                d.HubData().spots.CapsuleSpots()[1].capsuleSpotState == CapsuleSpotState::Empty;
     },
     [](Data d) { d.HubData().spots.SetSpawnedCapsuleStage(0, 2); }},
    {"Area_Yard_TradingItems",
     R"({"CharacterCapsules":[{"PombitType":8,"SlotId":1,"Price":5,"Currency":4}],"ClothingCapsules":[{"CapsuleType":1,"ClothType":20,"SlotId":2,"Price":3,"Currency":15}],"LastRefreshTime":"2026-05-04T03:02:01Z","CommonCurrencyType":4,"PremiumCurrencyType":15})",
     [](Data d) {
         // Capsules are found by SlotId and not by their place in the list. The change asks for 9,
         // which matches neither slot 1 nor slot 2, so nothing is removed and the text stays the
         // same.
         return d.HubData().trading.FindCharacterForTrading(1)->price == 5 &&
                d.HubData().trading.FindClothForTrading(2)->clothType == ClothType::Bag &&
                d.HubData().trading.TradingItems().premiumCurrencyType == FoodType::Wagashi;
     },
     [](Data d) { d.HubData().trading.RemoveFromTradingData(9); }},
    {"Area_Yard_ClawRewardsBoxCoins", "12",
     [](Data d) { return d.RewardsData().ClawRewardsBoxCoins() == 12; },
     [](Data d) { d.RewardsData().AddCoinsToClawRewardsBox(0); }},
    {"Area_Yard_ClawRewardsBoxMaterials", "4",
     [](Data d) { return d.RewardsData().ClawRewardsBoxMaterials() == 4; },
     [](Data d) { d.RewardsData().AddMaterialsToClawRewardsBox(0); }},
    {"Area_Yard_ClawRewardsBoxCapsules", "[16,16,7]",
     [](Data d) { return d.RewardsData().clawRewardsBox.Capsules()[1] == PombitType::Shelloo; },
     [](Data d) { d.RewardsData().clawRewardsBox.AddCapsules({}); }},
    {"Area_Yard_ClawRewardsBoxFood", "[12]",
     [](Data d) { return d.RewardsData().clawRewardsBox.Food()[0] == FoodType::GreenSourGummy; },
     [](Data d) { d.RewardsData().clawRewardsBox.AddFood({}); }},
    {"Area_Yard_ClawRewardsBoxClothes", R"({"capsuleRewards":[{"capsuleType":1,"clothType":8}]})",
     [](Data d) {
         // Capsule type 1 is Premium. Adding an empty list leaves the box as it is but still
         // writes it.
         return d.RewardsData().clawRewardsBox.Clothes()[0].capsuleType == ClothingCapsuleType::Premium;
     },
     [](Data d) { d.RewardsData().clawRewardsBox.AddClothes({}); }},
    {"Area_Yard_ShopBagCapsules", "[14]",
     [](Data d) { return d.RewardsData().shopBag.Capsules()[0] == PombitType::Tulli; },
     [](Data d) { d.RewardsData().shopBag.AddCapsules({}); }},
    {"Area_Yard_ShopBagFood", "[0,0]", [](Data d) { return d.RewardsData().shopBag.Food().size() == 2; },
     [](Data d) { d.RewardsData().shopBag.AddFood({}); }},
    {"Area_Yard_ShopBagClothes", R"({"capsuleRewards":[{"capsuleType":0,"clothType":21}]})",
     [](Data d) { return d.RewardsData().shopBag.Clothes()[0].clothType == ClothType::Scarf; },
     [](Data d) { d.RewardsData().shopBag.AddClothes({}); }},
    {"Area_Yard_Blobs", R"({"Mossi":2,"Berri":0})",
     [](Data d) { return d.CharsData().Blobs().At(PombitType::Mossi) == 2; },
     [](Data d) { d.CharsData().RemoveBlobs({}); }},
    {"Area_Yard_Adults", R"({"Mossi":1,"Berri":0})",
     [](Data d) { return d.CharsData().Adults().At(PombitType::Mossi) == 1; },
     [](Data d) { d.CharsData().AddAdult(PombitType::Berri); }, R"({"Mossi":1,"Berri":1})"},
    {"Area_Yard_CharStates", R"({"Mossi":3,"Berri":1})",
     [](Data d) { return d.CharsData().CharStates().At(PombitType::Mossi) == CharProgressState::Adult; },
     [](Data d) { d.CharsData().SetCharProgressState(PombitType::Berri, CharProgressState::Blob); },
     R"({"Mossi":3,"Berri":2})"},
    {"Area_Yard_DecorationUnpackedGiftBox", "3",
     [](Data d) { return d.DecorationsData().GetUnpackedGiftboxId() == 2; },
     [](Data d) { d.DecorationsData().SetUnpackedGiftboxId(2); }},
    {"Area_Yard_AdultClothSets",
     R"({"ClothSetsList":[{"PombitType":10,"EquipedClothes":{"HatBeret":"beret_red","Shoes":"boots"}}]})",
     [](Data d) {
         // Type 10 is Mossi. A set is known by the name of its kind and a number, so the first set
         // of Mossi is "Mossi_0".
         return d.DressUpData().GetClothData(CharType::Adult, "Mossi_0").At(ClothType::Shoes) == "boots";
     },
     [](Data d) {
         // The outfit just read is saved again, so the order of its clothes must hold too:
         // HatBeret before Shoes.
         d.DressUpData().SaveOutfit(CharType::Adult, "Mossi_0",
                                    d.DressUpData().GetClothData(CharType::Adult, "Mossi_0"));
     }},
    {"Area_Yard_BlobClothSets", R"({"ClothSetsList":[{"PombitType":12,"EquipedClothes":{}}]})",
     [](Data d) { return d.DressUpData().GetClothSetIds(CharType::Blob)[0] == "Berri_0"; },
     [](Data d) {
         // The set of Berri, type 12, is saved empty. Here it gets its first clothes, so the
         // written text differs from the saved one.
         d.DressUpData().SaveOutfit(CharType::Blob, "Berri_0", {{ClothType::Shoes, "boots"}});
     },
     R"({"ClothSetsList":[{"PombitType":12,"EquipedClothes":{"Shoes":"boots"}}]})"},
    {"Area_Yard_ReservedClothTypes",
     R"({"ReservedClothes":[{"Type":11,"Weight":0.1},{"Type":3,"Weight":1.0}]})",
     [](Data d) { return d.DressUpData().GetReservedClothTypes()[0].weight == 0.1f; },
     [](Data d) { d.DressUpData().RemoveReservedClothTypes({}); }},
};

// The same values in forms that other versions and devices wrote: a save of their own.
const Value OTHER_FORMS[] = {
    {"Area_Home_Energy", "5,75", [](Data d) { return d.HubData(HubAreaType::Home).energy.Energy() == 5.75f; },
     [](Data d) { d.HubData(HubAreaType::Home).energy.SetEnergy(5.75f); }, "5.75"},
    {"Area_Home_Foods", R"({"version":2,"foodData":[{"amount":2,"taste":["sweet"],"type":3}]})",
     [](Data d) { return d.HubData(HubAreaType::Home).food.GetInventoryFoodAmount(FoodType::Apple) == 2; },
     [](Data d) { d.HubData(HubAreaType::Home).food.AddFoodToInventory(FoodType::Apple, 0); },
     R"({"foodData":[{"type":3,"amount":2}]})"},
    {"Area_Home_CapsuleSpot", R"({ "capsuleSpots": [{"SpotType":"Clothing","clothtype":"Bag","Glow":{}}] })",
     [](Data d) { return d.HubData(HubAreaType::Home).spots.CapsuleSpots()[0].clothType == ClothType::Bag; },
     [](Data d) { d.HubData(HubAreaType::Home).spots.SetSpawnedCapsuleStage(0, 0); },
     R"({"CapsuleSpots":[{"CapsuleType":0,"ClothingCapsuleType":0,"ClothType":20,"TimerStart":"0001-01-01T00:00:00","TimerEnd":"0001-01-01T00:00:00","SkippedSeconds":0,"SpotType":1,"CapsuleSpotState":0,"CapsuleStage":0}]})"},
    {"Area_Home_Blobs", " \n",
     [](Data d) { return d.CharsData(HubAreaType::Home).Blobs().Get(PombitType::Bibi) == 0; },
     [](Data d) { d.CharsData(HubAreaType::Home).AddBlob(PombitType::Bibi); },
     R"({"Momo":0,"Bibi":1,"Lulu":0,"Nunu":0,"Koko":0})"},
};

void OldSaves::ExpectReadAndWritten(const std::vector<Value>& values) {
    Pairs pairs;
    for (const Value& value : values) {
        // A failure here leaves only this function. Without the check, the later row would replace
        // the earlier one, whose own check would then fail for no clear reason.
        ASSERT_FALSE(pairs.Contains(value.key)) << value.key << " has two rows, and a save only one value";
        pairs.Set(value.key, value.saved);
    }
    // Marks both areas as already converted and validated. Otherwise the start would take the
    // values for older ones and change them, as it turns capsule type 16 into 17 in the conversion
    // test.
    for (HubAreaType area : {HubAreaType::Home, HubAreaType::Yard}) {
        for (const char* flag : {"IsPombitsDataConverted", "IsHubDataValidated_V1", "IsCharsDataValidated_V1",
                                 "IsRewardsDataValidated_V1"}) {
            pairs.Set(SavedData::AreaSaveKey(flag, area), "1");
        }
    }
    // The order matters: the file first, then the store that reads it, then the managers that take
    // their values from the store.
    WriteSave(pairs);
    Store::Init();
    SavedDataManager& data = SavedDataManager::Instance();
    // All values are checked before the first change, because some changes undo what was read,
    // such as the one that takes a claw tutorial back.
    for (const Value& value : values) {
        EXPECT_TRUE(value.isRead(data)) << value.key;
    }
    for (const Value& value : values) {
        // Most changes lead to the same text as before, so a change that wrote nothing would go
        // unnoticed. The marker replaces the stored text first. The new text must then come from
        // what the managers hold in memory.
        Store::SetString(value.key, "not written");
        value.write(data);
        // The text is compared in the store, right after the change, and not in the file.
        EXPECT_EQ(Store::GetJSON(value.key), value.written) << value.key;
    }
}

}  // namespace

TEST_F(OldSaves, AreReadAndWrittenAgainLetterByLetter) {
    // Both tables go into one save, since the Yard rows depend on the current area from the player
    // rows.
    std::vector<Value> values(std::begin(PLAYER_VALUES), std::end(PLAYER_VALUES));
    values.insert(values.end(), std::begin(AREA_VALUES), std::end(AREA_VALUES));
    ExpectReadAndWritten(values);
}

TEST_F(OldSaves, AreReadInOtherForms) {
    ExpectReadAndWritten({std::begin(OTHER_FORMS), std::end(OTHER_FORMS)});
}

TEST_F(OldSaves, HaveTheirKindsConvertedOnce) {
    // None of the flags for converted data are in this save, so the conversion runs at the next
    // start.
    WriteSave({
        {"Area_Home_InventoryCapsules", "[15,6]"},
        {"Area_Home_ClawRewardsBoxCapsules", "[19,3]"},
        {"Area_Beach_Blobs", R"({"Muffu":1,"Shelloo":2,"Wavoo":3,"Coraloo":4,"Sandoo":5})"},
        {"Area_Beach_Adults", R"({"Sandoo":3,"Pearloo":4})"},
        {"Area_Beach_CharStates", R"({"Sandoo":3,"Pearloo":1})"},
        {"Area_Beach_CapsuleSpot",
         R"({"CapsuleSpots":[{"CapsuleType":16,"SpotType":1,"CapsuleSpotState":3}]})"},
    });
    // Asking for the instance is all the game does here, so the conversion must not wait until an
    // area is used.
    Play([] { SavedDataManager::Instance(); });
    const Pairs converted = AreaPairs();
    // The plain list of numbers becomes a list of objects with timers at 0. Kind 15 becomes 16,
    // while 6 keeps its number.
    EXPECT_EQ(converted.At("Area_Home_InventoryCapsules"),
              R"({"capsulesData":[{"type":16,"timer":0},{"type":6,"timer":0}],"clothCapsulesData":[]})");
    // This box stays a plain list. Kind 19 becomes 1, and 3 is left alone.
    EXPECT_EQ(converted.At("Area_Home_ClawRewardsBoxCapsules"), "[1,3]");
    // Each count moves on by one name, and only once: the 1 of Muffu ends at Shelloo, and the 2 of
    // Shelloo at Wavoo. Renaming in place, one after the other, could carry the first count all
    // the way to Pearloo.
    EXPECT_EQ(converted.At("Area_Beach_Blobs"),
              R"({"Shelloo":1,"Wavoo":2,"Coraloo":3,"Sandoo":4,"Pearloo":5})");
    // Two old kinds have become one.
    EXPECT_EQ(converted.At("Area_Beach_Adults"), R"({"Pearloo":7})");
    // Counts are added, 3 + 4 = 7, but states are not: of 3 and 1, the further one remains.
    EXPECT_EQ(converted.At("Area_Beach_CharStates"), R"({"Pearloo":3})");
    // What lies on a spot stays what it is.
    EXPECT_THAT(converted.At("Area_Beach_CapsuleSpot"), testing::HasSubstr(R"("CapsuleType":17)"));
    EXPECT_THAT(converted.At("Area_Beach_CapsuleSpot"), testing::HasSubstr(R"("SpotType":1)"));

    // A second start must find the work done. Converting again would move every blob count on by
    // another name, and the capsule on the spot past 17.
    Play([] { SavedDataManager::Instance(); });
    EXPECT_EQ(AreaPairs(), converted);
}

TEST_F(OldSaves, LoseNothingButTheValuesThatCannotBeRead) {
    // Each of these values is damaged in its own way: an unknown area, a date that is none, an
    // unknown toy, and a list of blobs with a wrong name, a wrong amount and a negative one. Coins
    // is sound and must survive beside them.
    Pairs pairs{
        {"LastSavedArea", "9"},
        {"LastDailyRewardDateTime", "yesterday"},
        {"Coins", "120"},
        {"Area_Home_Toys", "[99,4]"},
        {"Area_Home_Blobs", R"({"Momo":2,"Nobody":7,"Bibi":"many","Lulu":-3})"},
    };
    // For these keys the whole JSON is unreadable, so each falls back to the state of a player
    // without it.
    for (const char* key : {"AreaStateData", "Area_Home_Foods", "Area_Yard_Blobs", "UnlockedClothes",
                            "CompletedHubTutorials"}) {
        pairs.Set(key, "{broken");
    }
    WriteSave(pairs);
    Store::Init();
    SavedDataManager& data = SavedDataManager::Instance();

    // Area 9 does not exist, so the player is put in Home. The calls below that name no area
    // therefore mean Home.
    EXPECT_EQ(data.PlayerData().CurrentArea(), HubAreaType::Home);
    // The list of areas is broken as well, yet the player must still have an area to be in.
    EXPECT_TRUE(data.PlayerData().IsAreaUnlocked(HubAreaType::Home));
    EXPECT_EQ(data.PlayerData().LastDailyRewardDateTime(), DateTime());
    EXPECT_THAT(data.HubData().food.GetInventoryFoods(), IsEmpty());
    // At() needs the kind to be there, so the broken Yard list must be filled with its kinds at 0
    // and not left empty.
    EXPECT_EQ(data.CharsData(HubAreaType::Yard).Blobs().At(PombitType::Mossi), 0);
    EXPECT_THAT(data.DressUpSharedData().GetUnlockedClothes(), IsEmpty());
    EXPECT_EQ(data.PlayerData().Coins(), 120);
    // Only the unknown toy 99 is dropped from [99,4], and 4 is kept.
    EXPECT_EQ(data.HubData().toys.UnlockedToys().size(), 1u);
    // The good entry survives although "Nobody" and the amount "many" stand in the same object.
    EXPECT_EQ(data.CharsData(HubAreaType::Home).Blobs().At(PombitType::Momo), 2);
    // A negative count of blobs is read as 0, unlike Materials, where -3 is kept.
    EXPECT_EQ(data.CharsData(HubAreaType::Home).Blobs().At(PombitType::Lulu), 0);
}
