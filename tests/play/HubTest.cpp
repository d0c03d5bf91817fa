#include <gtest/gtest.h>

#include "engine/input/Touches.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "tests/play/HubPlay.h"

using namespace HubArea;
using tests::HubPlay;

namespace {

/// A finger in Home, with the pets that a test wants.
struct HubTest : testing::Test {
    ~HubTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    /// Pets stand side by side before the camera, where each can be reached.
    void EnterAndLineUp() {
        play.Enter();
        play.driver.Run(1);
        float x = -5;
        for (CharControllerBase* pet : HubPlay::Pets()) {
            pet->TryClearIntentions();
            pet->SetPosToNearestWalkableCell({x += 3, 0, 8});
        }
    }
    static CharControllerBase& Pet(size_t number) { return *HubPlay::Pets().at(number); }
    void Drag(const CharControllerBase& pet, const CharControllerBase& to) {
        play.driver.Press(HubPlay::PlaceOf(pet));
        play.driver.MoveTo(HubPlay::PlaceOf(to), 0.3f);
        play.driver.Release();
    }

    const std::filesystem::path folder = HubPlay::MakeFolder();
    HubPlay play{folder};
    SavedData::CharsSavedDataManagerBase& saved = HubPlay::SavedPets();
};

}  // namespace

TEST_F(HubTest, APetFollowsTheFingerAndLandsOnTheFloor) {
    saved.AddAdult(PombitType::Momo);
    EnterAndLineUp();
    const CharControllerBase& pet = Pet(0);
    const auto place = [&] { return pet.GetTransform().Position(); };
    const GridBounds& floor = pet.Services().gridSystem.GetGridCells().CurrentGrid();

    play.driver.Press(HubPlay::PlaceOf(pet));
    play.driver.MoveTo({640, 300}, 0.3f);
    EXPECT_EQ(pet.CurrentState(), CharState::Drag);
    EXPECT_NEAR(HubPlay::PlaceOf(pet).x, 640, 1);
    play.driver.MoveTo({640, 0}, 0.3f);
    EXPECT_EQ(place().z, floor.minMoveZ);
    play.driver.MoveTo({300, 720}, 0.3f);
    EXPECT_EQ(place().z, floor.maxMoveZ);

    // At the edge of the screen the view moves on, as far as the room goes.
    play.driver.MoveTo({1279, 300}, 0.3f);
    play.driver.Run(10);
    EXPECT_GT(engine::Camera::Main()->GetTransform().Position().x, 15);
    EXPECT_EQ(place().x, floor.maxMoveX);

    play.driver.MoveTo({700, 300}, 0.3f);
    play.driver.Release();
    play.driver.Run(1);
    EXPECT_EQ(place().y, 0);
    EXPECT_NE(pet.CurrentState(), CharState::Drag);
}

TEST_F(HubTest, TwoBabiesBecomeAGrownPetAndChargeTheBattery) {
    saved.AddBlob(PombitType::Momo);
    saved.AddBlob(PombitType::Momo);
    EnterAndLineUp();
    Drag(Pet(0), Pet(1));
    play.driver.Run(3);
    ASSERT_EQ(HubPlay::Pets().size(), 1);
    EXPECT_EQ(Pet(0).GetCharType(), CharType::Adult);
    EXPECT_EQ(saved.Blobs().Get(PombitType::Momo), 0);
    EXPECT_EQ(saved.Adults().Get(PombitType::Momo), 1);
    EXPECT_FLOAT_EQ(SavedData::SavedDataManager::Instance().HubData().energy.Energy(), 0.075f);
}

TEST_F(HubTest, APetThatIsDroppedOnAStrangerMakesFriends) {
    saved.AddAdult(PombitType::Momo);
    saved.AddAdult(PombitType::Bibi);
    EnterAndLineUp();
    Drag(Pet(0), Pet(1));
    EXPECT_NE(Pet(0).GetCurrentIntention(), IntentionType::None);
    play.driver.WaitFor(
        "the end", [] { return Pet(0).IsCharacterFree() && Pet(1).IsCharacterFree(); }, 30);
    EXPECT_EQ(HubPlay::Pets().size(), 2);
}

TEST_F(HubTest, LeavingWithAPetInTheHandLosesNothing) {
    saved.AddBlob(PombitType::Momo);
    EnterAndLineUp();
    play.driver.Press(HubPlay::PlaceOf(Pet(0)));
    play.driver.MoveTo({640, 300}, 0.1f);
    engine::BackPressed().Raise();
    play.driver.Run(3);
    play.driver.Release();
    play.Enter();
    EXPECT_EQ(HubPlay::Pets().size(), 1);
}
