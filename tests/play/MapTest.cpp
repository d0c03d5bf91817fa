#include <fmt/format.h>
#include <gtest/gtest.h>

#include <set>

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/input/Touches.h"
#include "game/Map/MapArea.h"
#include "game/Map/MapManager.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "game/Utils/TempDataManager.h"
#include "tests/Folder.h"
#include "tests/play/HubPlay.h"

using Enums::HubAreaType;
using SavedData::SavedDataManager;

namespace {

constexpr engine::Vec2 SEA{640, 660};  // nothing to tap there

/// The map in the hands of somebody who knows Home and the Yard, and has raised a Mossi there.
struct MapTest : testing::Test {
    MapTest() {
        SavedDataManager& saved = SavedDataManager::Instance();
        for (const HubAreaType area : {HubAreaType::Yard, HubAreaType::Home}) {
            saved.PlayerData().SetCurrentArea(area);
            saved.TutorialData().CompleteSpecificHubTutorial(Enums::HubTutorials::AreaUnlock);
        }
        saved.PlayerData().ToggleAreaLock(HubAreaType::Yard, true);
        saved.TutorialData().CompleteTutorial(Enums::MapTutorials::FirstVisitTutorial);
        tests::HubPlay::SavedPets(HubAreaType::Yard).AddAdult(Enums::PombitType::Mossi);
        play.Enter();
        Utils::TempDataManager::Instance().latestUnlockedArea.reset();
        engine::Scenes::Load("Map");
        play.driver.Run(2);
    }
    ~MapTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    static engine::Vec2 PlaceOf(const std::string& thing) {
        const engine::Object* object = Playthrough::Driver::Find(thing);
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(object->GetTransform().Position()));
    }
    static bool IsInTheMiddle(const std::string& area) {
        return std::abs(PlaceOf(area).x - engine::Screen::Size().x / 2) < 1;
    }

    const std::filesystem::path folder = tests::MakeFolder();
    tests::HubPlay play{folder};
};

}  // namespace

TEST_F(MapTest, StaysUnderTheFingerAndThenBringsTheNearestAreaToTheMiddle) {
    const engine::Vec2 before = PlaceOf("MapYard");
    play.driver.Press(SEA);
    play.driver.MoveTo(SEA - engine::Vec2(300, 0), 0.3f);
    EXPECT_NEAR(PlaceOf("MapYard").x, before.x - 300, 2);
    play.driver.Run(1);
    EXPECT_NEAR(PlaceOf("MapYard").x, before.x - 300, 2) << "nothing moves while the finger rests";
    play.driver.MoveTo(SEA - engine::Vec2(560, 0), 0.3f);
    play.driver.Release();
    play.driver.Run(1);
    EXPECT_TRUE(IsInTheMiddle("MapYard"));
}

TEST_F(MapTest, FollowsTheFirstOfTwoFingersOnly) {
    constexpr int SECOND = 7;
    play.driver.Press(SEA);
    engine::Touches::Down(SECOND, {200, 660});
    play.driver.MoveTo(SEA - engine::Vec2(200, 0), 0.2f);
    const engine::Vec2 place = PlaceOf("MapYard");
    engine::Touches::Move(SECOND, {900, 660});
    play.driver.Run(0.1f);
    play.driver.Release();
    play.driver.Run(0.1f);
    play.driver.Press(engine::Vec2(100, 660));
    play.driver.Run(0.1f);
    EXPECT_NEAR(PlaceOf("MapYard").x, place.x, 1);
    play.driver.Release();
    engine::Touches::Up(SECOND);
    play.driver.Run(1);
    EXPECT_TRUE(IsInTheMiddle("MapYard") || IsInTheMiddle("MapHome"));
}

TEST_F(MapTest, OnlyATapLeadsIntoAnAreaAndALostFingerLeavesNoneDead) {
    play.driver.Press("MapHome/pivot/island");
    play.driver.MoveTo(PlaceOf("MapHome/pivot/island") - engine::Vec2(40, 0), 0.1f);
    play.driver.Release();
    play.driver.Run(2);
    EXPECT_EQ(engine::Scenes::Current(), "Map");

    play.driver.Press("MapHome/pivot/island");
    engine::Touches::CancelAll();
    engine::Application::FocusLost().Raise();
    play.driver.Run(1);
    play.driver.Press(SEA);
    play.driver.MoveTo(SEA - engine::Vec2(700, 0), 0.3f);
    play.driver.Release();
    play.driver.Run(1);
    play.driver.Tap("MapYard/pivot/island");
    play.driver.Run(4);
    EXPECT_EQ(engine::Scenes::Current(), "Yard");
}

TEST_F(MapTest, AQuickTapMaySlipOnAFineScreen) {
    engine::Screen::SetSize({2560, 1600});
    play.driver.Run(0.1f);
    play.driver.Press("MapHome/pivot/island");
    play.driver.MoveTo(PlaceOf("MapHome/pivot/island") + engine::Vec2(48, 0), 0.05f);
    play.driver.Release();
    play.driver.Run(4);
    EXPECT_EQ(engine::Scenes::Current(), "Home");
}

TEST_F(MapTest, WhoTapsTwiceOnALockStillSeesWhatItWaitsFor) {
    for (const char* part : {"MapBeach/lock/button", "MapBeach/lock/button/bubble/picture"}) {
        tests::FindInScene<Map::MapManager>().MoveCameraToArea(HubAreaType::Beach, true);
        play.driver.Run(1);
        const engine::Vec2 place = PlaceOf(part);
        for (int i = 0; i < 2; ++i) {  // the second time, the Yard lies there
            play.driver.Press(place);
            play.driver.Run(0.05f);
            play.driver.Release();
            play.driver.Run(0.15f);
        }
        play.driver.Run(2.5f);
        ASSERT_EQ(engine::Scenes::Current(), "Map");
        EXPECT_TRUE(IsInTheMiddle("MapYard")) << part;
    }
}

TEST_F(MapTest, StandsStillUnderAFingerAtTheLastAreaOfAWideScreen) {
    engine::Screen::SetSize({2400, 1080});
    tests::FindInScene<Map::MapManager>().MoveCameraToArea(HubAreaType::Japan, true);
    play.driver.Run(1);
    const engine::Vec2 place = PlaceOf("MapJapan");
    play.driver.Press(engine::Vec2(1200, 990));
    play.driver.Run(0.3f);
    EXPECT_NEAR(PlaceOf("MapJapan").x, place.x, 1);
}

TEST_F(MapTest, WhoWaitsOnASleepingIslandHasAnotherJokeAtEachVisit) {
    const char* const somebody = "MapBeach/pivot/scenery/asleep/friends/fifth";
    std::set<std::string> jokes;
    auto& map = tests::FindInScene<Map::MapManager>();
    for (int visit = 0; visit < 2; ++visit) {
        map.MoveCameraToArea(HubAreaType::Beach, true);
        play.driver.Run(1);
        auto& skeleton = *Playthrough::Driver::Find(somebody)->Get<engine::SkeletonRenderer>();
        EXPECT_FALSE(skeleton.IsPlaying("StaysUp"));
        jokes.insert(skeleton.Animations().Current(0)->animation->Name());
        map.MoveCameraToArea(HubAreaType::Home, true);
        play.driver.Run(4);
    }
    EXPECT_EQ(jokes.size(), 2);
}

TEST_F(MapTest, ANeighbourIsSeenOnAnyScreenWithWhoCallsFromThere) {
    constexpr float HALF_PET = 0.8f;
    for (const engine::Vec2 size : {engine::Vec2(1024, 768), {1280, 720}, {2400, 1000}}) {
        engine::Screen::SetSize(size);
        play.driver.Run(0.1f);
        tests::FindInScene<Map::MapManager>().MoveCameraToArea(HubAreaType::Yard, true);
        play.driver.Run(1);
        const engine::Camera& eye = *engine::Camera::Main();
        const float edge = eye.ScreenToWorld({size, 0}).x;
        const auto& caller = *Playthrough::Driver::Find("MapBeach/pivot/scenery/asleep/friends/first");
        const auto& island = *Playthrough::Driver::Find("MapBeach/pivot/island");
        EXPECT_LT(caller.GetTransform().Position().x + HALF_PET, edge) << size.x;
        EXPECT_LT(island.Get<engine::SpriteRenderer>()->WorldBounds().min.x + 2, edge) << size.x;
    }
}

TEST_F(MapTest, ALockShowsWhoIsMissing) {
    const auto isShadow = [](int pet) {
        const std::string picture = fmt::format("MapBeach/lock/button/bubble/picture/pet{}", pet);
        return Playthrough::Driver::Find(picture)->Get<engine::SkeletonGraphic>()->fill.a > 0;
    };
    EXPECT_FALSE(isShadow(0));
    EXPECT_TRUE(isShadow(1));
}
