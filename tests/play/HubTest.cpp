#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/content/Scenes.h"
#include "engine/input/Touches.h"
#include "engine/objects/World.h"
#include "game/HubArea/CameraMove.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "tools/playthrough/Driver.h"

using namespace Enums;
using engine::Vec2;
using engine::Vec3;
using HubArea::CharControllerBase;

namespace {

/// Plays in the hub with the pets that a test wants.
struct HubPlay : testing::Test {
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("hub" + std::to_string(getpid()));
    Playthrough::Driver driver{{.dataFolder = folder}};
    SavedData::CharsSavedDataManagerBase* chars = nullptr;

    HubPlay() {
        driver.WaitFor(
            "the title", [] { return IsOpen("Intro"); }, 20);
        chars = &SavedData::SavedDataManager::Instance().CharsData();
    }
    ~HubPlay() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        driver.Quit();
        std::filesystem::remove_all(folder);
    }

    static bool IsOpen(const std::string& scene) {
        return engine::Scenes::Current() == scene &&
               !Shared::TransitionController::Instance().IsOverlayVisible();
    }

    void Own(PombitType kind, CharType form, int count) {
        for (int i = 0; i < count; ++i) {
            form == CharType::Adult ? chars->AddAdult(kind) : chars->AddBlob(kind);
        }
    }
    void GoHome() {
        driver.Tap("PlayButton");
        driver.WaitFor(
            "Home", [] { return IsOpen("Home"); }, 20);
    }

    template <class T>
    static T& Part() {
        return *engine::World::Instance().SceneRoot().GetInChildren<T>();
    }
    static const std::vector<CharControllerBase*>& Pets() {
        return Part<HubArea::PombitsManager>().Pombits();
    }
    static Vec2 OnScreen(Vec3 place) { return Part<HubArea::CameraMove>().GetCamera().WorldToScreen(place); }
    static Vec2 OnScreen(const CharControllerBase& pet) { return OnScreen(pet.GetCenterPosition()); }

    /// Stands the pets side by side before the camera, where each can be reached.
    static void LineUp() {
        float x = Part<HubArea::CameraMove>().GetCameraPos().x - 5;
        for (CharControllerBase* pet : Pets()) {
            pet->TryClearIntentions();
            pet->SetPosToNearestWalkableCell({x += 3, 0, 8});
        }
    }
    void Drag(const CharControllerBase& pet, Vec2 to) {
        driver.Press(OnScreen(pet));
        driver.MoveTo(to, 0.3f);
        driver.Release();
    }
};

}  // namespace

TEST_F(HubPlay, APetFollowsTheFingerAndLandsOnTheFloor) {
    Own(PombitType::Momo, CharType::Adult, 1);
    GoHome();
    driver.Run(1);
    LineUp();
    CharControllerBase& pet = *Pets()[0];
    driver.Press(OnScreen(pet));
    driver.MoveTo({640, 300}, 0.3f);
    EXPECT_EQ(pet.CurrentState(), HubArea::CharState::Drag);
    EXPECT_NEAR(OnScreen(pet).x, 640, 30);
    const auto& grid = Part<HubArea::GridSystem>();
    for (const float y : {0.0f, 720.0f}) {  // the front and the back of the room
        driver.MoveTo({640, y}, 0.3f);
        EXPECT_GE(pet.GetTransform().Position().z, grid.MinMoveZ());
        EXPECT_LE(pet.GetTransform().Position().z, grid.MaxMoveZ());
    }
    // The view scrolls at its edge, as far as the room goes.
    driver.MoveTo({1279, 300}, 0.3f);
    driver.Run(10);
    EXPECT_GT(Part<HubArea::CameraMove>().GetCameraPos().x, 15);
    EXPECT_EQ(pet.GetTransform().Position().x, grid.GetGridCells().CurrentGrid().maxMoveX);
    driver.MoveTo({700, 300}, 0.3f);
    driver.Release();
    driver.Run(1);
    EXPECT_EQ(pet.GetTransform().Position().y, 0);
    EXPECT_NE(pet.CurrentState(), HubArea::CharState::Drag);
}

TEST_F(HubPlay, TwoBabiesBecomeAGrownPetAndChargeTheBattery) {
    Own(PombitType::Momo, CharType::Blob, 2);
    GoHome();
    driver.Run(1);
    LineUp();
    Drag(*Pets()[0], OnScreen(*Pets()[1]));
    // A second grab of what is being merged holds nothing.
    driver.Press(OnScreen(*Pets()[0]));
    driver.Run(0.1f);
    driver.Release();
    driver.Run(3);
    ASSERT_EQ(Pets().size(), 1);
    EXPECT_EQ(Pets()[0]->GetCharType(), CharType::Adult);
    EXPECT_EQ(chars->Blobs().Get(PombitType::Momo), 0);
    EXPECT_EQ(chars->Adults().Get(PombitType::Momo), 1);
    EXPECT_FLOAT_EQ(SavedData::SavedDataManager::Instance().HubData().energy.Energy(), 0.075f);
}

TEST_F(HubPlay, APetDroppedOnAStrangerMakesFriends) {
    Own(PombitType::Momo, CharType::Adult, 1);
    Own(PombitType::Bibi, CharType::Adult, 1);
    GoHome();
    driver.Run(1);
    LineUp();
    Drag(*Pets()[0], OnScreen(*Pets()[1]));
    EXPECT_NE(Pets()[0]->GetCurrentIntention(), HubArea::IntentionType::None);
    driver.WaitFor(
        "both are free", [] { return Pets()[0]->IsCharacterFree() && Pets()[1]->IsCharacterFree(); }, 30);
    EXPECT_EQ(Pets().size(), 2);
}

TEST_F(HubPlay, LeavingWithAPetInTheHandLosesNothing) {
    Own(PombitType::Momo, CharType::Blob, 1);
    GoHome();
    LineUp();
    driver.Press(OnScreen(*Pets()[0]));
    driver.MoveTo({640, 300}, 0.1f);
    engine::BackPressed().Raise();
    driver.WaitFor(
        "the title", [] { return IsOpen("Intro"); }, 20);
    driver.Release();
    GoHome();
    EXPECT_EQ(Pets().size(), 1);
}
