#include <gtest/gtest.h>

#include "game/Enums/FoodType.h"
#include "game/HubArea/Food/FeedingStation.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "tests/Folder.h"
#include "tests/play/HubPlay.h"

using namespace HubArea;
using SavedData::SavedDataManager;

namespace {

/// Home with some food and grown pets.
struct FeedingTest : testing::Test {
    void Enter(int foodCount, int petCount) {
        SavedDataManager::Instance()
            .HubData(HubAreaType::Home)
            .food.AddFoodToInventory(FoodType::Apple, foodCount);
        for (int i = 0; i < petCount; ++i) {
            tests::HubPlay::SavedPets().AddAdult(SavedData::AreaPombits(HubAreaType::Home)[i]);
        }
        play.Enter();
        play.driver.Run(1);
        tests::FindInScene<CameraMove>().MoveCameraToX(8);
        play.driver.Run(1);
    }
    ~FeedingTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    static FeedingStation& Station() { return tests::FindInScene<FeedingStation>(); }
    static int FoodLeft() {
        return SavedDataManager::Instance().HubData().food.GetInventoryFoodAmount(FoodType::Apple);
    }
    static float Energy() { return SavedDataManager::Instance().HubData().energy.Energy(); }
    static int FoodShown() {
        return static_cast<int>(std::ranges::count_if(
            Station().FoodItems(), [](const auto& food) { return food->Owner().IsActive(); }));
    }
    static const std::vector<CharControllerBase*>& Pets() { return tests::HubPlay::Pets(); }
    /// In front of the station, and doing nothing else.
    static CharControllerBase& Pet(int index) {
        CharControllerBase& pet = *Pets()[static_cast<size_t>(index)];
        pet.TryClearIntentions();
        pet.SetPosToNearestWalkableCell({5.5f + 2.5f * static_cast<float>(index), 0, 8.5f});
        return pet;
    }
    void Drag(const TouchableObjectBase& what, const std::string& target) {
        play.driver.Press(engine::Vec2(engine::Camera::Main()->WorldToScreen(what.GetCenterPosition())));
        play.driver.MoveTo(play.driver.PointOf(target), 0.4f);
        play.driver.Release();
        play.driver.Run(0.1f);
    }
    void Drag(const std::string& what, const CharControllerBase& pet) {
        play.driver.Press(what);
        play.driver.MoveTo(play.PlaceOf(pet), 0.4f);
        play.driver.Release();
        play.driver.Run(0.1f);
    }

    const std::filesystem::path folder = tests::MakeFolder();
    tests::HubPlay play{folder};
};

}  // namespace

TEST_F(FeedingTest, FoodIsDraggedOntoAPetUntilTheCounterCloses) {
    Enter(2, 1);
    EXPECT_EQ(FoodShown(), 2);
    CharControllerBase& pet = Pet(0);
    play.driver.Run(0.3f);
    const float energy = Energy();
    Drag("Food0", pet);
    EXPECT_TRUE(pet.IsEating());
    EXPECT_EQ(FoodLeft(), 1);
    EXPECT_GT(Energy(), energy);
    EXPECT_EQ(FoodShown(), 1);

    Drag("Food1", pet);
    EXPECT_EQ(FoodLeft(), 1) << "it has its mouth full";
    EXPECT_TRUE(Station().FoodItems()[1]->IsReady());
    const engine::Transform& piece = play.driver.Find("Food1/scalable/pivot")->GetTransform();
    const engine::Vec3 place = Station().FoodItems()[1]->GetTransform().Position();
    EXPECT_GT(glm::distance(piece.Position(), place), 1) << "a child sees who wanted nothing";
    play.driver.Run(6);
    EXPECT_LT(glm::distance(piece.Position(), Station().FoodItems()[1]->GetTransform().Position()), 0.01f);
    EXPECT_TRUE(pet.IsCharacterFree());
    Drag("Food1", Pet(0));
    EXPECT_EQ(FoodLeft(), 0);
    play.driver.Run(1);
    EXPECT_FALSE(Station().Seats().front()->Owner().IsActive()) << "the station is closed";
}

TEST_F(FeedingTest, FoodThatOnePetHeadsBackRollsToAnother) {
    Enter(2, 2);
    CharControllerBase& other = Pet(1);
    other.SetPosToNearestWalkableCell({-1, 0, 8.5f});
    CharControllerBase& pet = Pet(0);
    play.driver.Run(0.3f);
    Drag("Food0", pet);
    Drag("Food1", pet);
    play.driver.Run(FoodItem::TIME_TO_EATER);
    const engine::Vec3 place = play.driver.Find("Food1/scalable/pivot")->GetTransform().Position();
    EXPECT_LT(glm::distance(place, other.GetTransform().Position()),
              glm::distance(place, pet.GetTransform().Position()));
    EXPECT_EQ(FoodLeft(), 1);
}

TEST_F(FeedingTest, WhoeverOpensItsMouthEats) {
    constexpr float TIME_OF_MEAL = 6;
    constexpr engine::Vec3 TOP_OF_HEAD{0, 1.35f, 1.35f};
    Enter(20, 1);
    const float finger = 0.06f * engine::Camera::Main()->PixelSize().y;
    const auto isMouthOpen = [] {
        return Pets().front()->Animator().SpineRenderer().IsPlaying(
            "OpensWide", static_cast<int>(Animation::CharAnimationTracks::Emotion));
    };
    for (const engine::Vec2 way : {engine::Vec2(0, 1), {0, 0}, {0, -2}, {0.7f, 0.3f}, {-0.7f, 0.3f}}) {
        CharControllerBase& pet = Pet(0);
        play.driver.Run(0.3f);
        const engine::Vec2 head(
            engine::Camera::Main()->WorldToScreen(pet.GetTransform().Position() + TOP_OF_HEAD));
        play.driver.Press("Food0");
        play.driver.MoveTo(head + way * finger, 0.4f);
        EXPECT_TRUE(isMouthOpen()) << way.x << " " << way.y;
        play.driver.Release();
        play.driver.Run(0.1f);
        EXPECT_TRUE(pet.IsEating()) << way.x << " " << way.y;
        play.driver.Run(TIME_OF_MEAL);
    }
    Drag("Food0", Pet(0));
    play.driver.Press("Food1");
    play.driver.MoveTo(play.PlaceOf(*Pets().front()), 0.4f);
    EXPECT_FALSE(isMouthOpen()) << "it is full";
    play.driver.Run(TIME_OF_MEAL);
    EXPECT_TRUE(isMouthOpen()) << "the finger has waited for it";
    play.driver.Release();
    EXPECT_EQ(FoodLeft(), 13);
}

TEST_F(FeedingTest, ATappedPieceShowsThatItWantsToBeCarried) {
    Enter(2, 1);
    play.driver.Run(1);
    const engine::Transform& piece = play.driver.Find("Food0/scalable/pivot")->GetTransform();
    play.driver.Tap("Food0");
    play.driver.Run(0.15f);
    EXPECT_GT(glm::length(piece.LocalPosition()), 0.3f);
    play.driver.Run(2);
    EXPECT_LT(glm::length(piece.LocalPosition()), 0.01f);
    EXPECT_EQ(FoodLeft(), 2);
    Drag("Food0", Pet(0));
    EXPECT_EQ(FoodLeft(), 1);
}

TEST_F(FeedingTest, PetsSitDownEatAndMakeRoom) {
    Enter(9, 4);
    for (CharControllerBase* pet : Pets()) {
        pet->SetPosToNearestWalkableCell({18, 0, 8.5f});  // out of the finger's way
    }
    CharControllerBase& first = Pet(0);
    int meals = 0;
    Station().CharAte.Subscribe(&Station(), [&] { ++meals; });
    play.driver.Run(0.3f);
    Drag(first, "Seat1");
    EXPECT_TRUE(Station().Seats()[1]->IsOccupiedByChar(first));
    for (int i = 1; i < 4; ++i) {
        Pet(i).TryClearIntentions();
        Station().OccupyStation(Pet(i));
    }
    play.driver.Run(0.4f);
    EXPECT_TRUE(Pets()[2]->IsPlacedInOccupiableObject());
    EXPECT_TRUE(Pets()[3]->IsEating()) << "there is no seat for it";
    EXPECT_EQ(FoodLeft(), 5);
    EXPECT_EQ(meals, 3) << "a seat was taken, and no lesson hears of it";

    play.driver.Run(8);
    for (const auto& seat : Station().Seats()) {
        EXPECT_FALSE(seat->IsOccupied());
    }
    for (const CharControllerBase* pet : Pets()) {
        EXPECT_FALSE(pet->IsPlacedInOccupiableObject());
        EXPECT_EQ(pet->GetTransform().Position().y, 0);
    }
}

TEST_F(FeedingTest, TwoPetsNeverShareASeatThatStillGrows) {
    Enter(0, 2);
    SavedDataManager::Instance().HubData().food.AddFoodToInventory(FoodType::Apple, 9);
    Station().UpdateFoodItems();
    play.driver.Run(0.2f);
    for (const int index : {0, 1}) {
        CharControllerBase& pet = Pet(index);
        Station().OccupyStation(pet);
        EXPECT_TRUE(Station().Seats()[static_cast<size_t>(index)]->IsOccupiedByChar(pet));
    }
}

TEST_F(FeedingTest, TheCounterShowsOnlyWhatThePlayerHas) {
    Enter(5, 1);
    SavedDataManager::Instance().HubData().food.RemoveFoodFromInventory(FoodType::Apple, 3);
    Station().UpdateFoodItems();
    EXPECT_EQ(FoodShown(), 2);
}
