#include <gtest/gtest.h>

#include "game/HubArea/Toys/ToysManager.h"
#include "tests/play/HubPlay.h"

using namespace HubArea;
using SavedData::SavedDataManager;

namespace {

/// Home with the cactus and one pet that waits beside it.
struct ToysTest : testing::Test {
    void Enter(bool hasCactus) {
        tests::HubPlay::SavedPets().AddAdult(PombitType::Momo);
        if (hasCactus) {
            SavedDataManager::Instance().HubData(HubAreaType::Home).toys.UnlockToy(ToyType::Cactus);
        }
        play.Enter();
        pet = play.Pets().front();
        pet->TryClearIntentions();
        pet->SetPosToNearestWalkableCell({2, 0, 8});
        play.driver.Run(0.2f);
    }
    ~ToysTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    static Toys::ToysManager& Toys() {
        return *engine::World::Instance().SceneRoot().GetInChildren<Toys::ToysManager>();
    }
    static Toys::ToyBase& Toy() { return *Toys().OccupiableObjects().front(); }
    static engine::Vec2 PlaceOf(const TouchableObjectBase& object) {
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(object.GetCenterPosition()));
    }
    void DragPet(engine::Vec2 to) {
        play.driver.Press(play.PlaceOf(*pet));
        play.driver.MoveTo(to, 0.3f);
        play.driver.Release();
        play.driver.Run(1);
    }
    void TapToy() {
        play.driver.Press(PlaceOf(Toy()));
        play.driver.Release();
        play.driver.Run(0.1f);
    }

    const std::filesystem::path folder = tests::HubPlay::MakeFolder();
    tests::HubPlay play{folder};
    CharControllerBase* pet = nullptr;
};

}  // namespace

TEST_F(ToysTest, APetPlaysChargesTheToyAndComesOutAgain) {
    Enter(true);
    DragPet(PlaceOf(Toy()));
    ASSERT_TRUE(Toy().IsOccupiedByChar(*pet));
    EXPECT_TRUE(pet->IsPlacedInOccupiableObject());
    const float energy = SavedDataManager::Instance().HubData().energy.Energy();
    for (int i = 0; i < 8; ++i) {
        TapToy();
    }
    EXPECT_GT(Toy().EnergyHandler().AccumulatedEnergyRatio(), 0.5f);
    EXPECT_GT(SavedDataManager::Instance().HubData().energy.Energy(), energy);

    play.driver.Run(2);
    DragPet({900, 250});
    EXPECT_FALSE(Toy().IsOccupied());
    EXPECT_FALSE(pet->IsPlacedInOccupiableObject());
    EXPECT_EQ(Toy().EnergyHandler().AccumulatedEnergyRatio(), 0);

    DragPet(PlaceOf(Toy()));
    EXPECT_TRUE(Toy().IsOccupiedByChar(*pet)) << "it may come again";
}

TEST_F(ToysTest, AToyComesOutOfItsBoxAndStays) {
    Enter(false);
    ASSERT_EQ(Toys().Gifts().size(), 1);
    play.driver.Press(PlaceOf(*Toys().Gifts().front()));
    play.driver.Release();
    play.driver.Run(3);
    EXPECT_TRUE(Toys().Gifts().empty());
    EXPECT_EQ(Toy().Type(), ToyType::Cactus);
    EXPECT_EQ(SavedDataManager::Instance().HubData().toys.UnlockedToys(), std::vector{ToyType::Cactus});
}
