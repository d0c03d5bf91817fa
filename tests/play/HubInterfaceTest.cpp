#include <gtest/gtest.h>

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "engine/sound/Sound.h"
#include "game/HubArea/UI/UIManager.h"
#include "tests/play/HubPlay.h"

using namespace HubArea;
using Enums::HubTutorials;
using SavedData::SavedDataManager;
using Shared::UIElement;

namespace {

/// Home's interface in the hands of somebody who has had all lessons and today's present.
struct HubInterfaceTest : testing::Test {
    HubInterfaceTest() {
        SavedDataManager& saved = SavedDataManager::Instance();
        for (const auto& lesson : engine::EnumMembers<HubTutorials>()) {
            saved.TutorialData().CompleteTutorial(lesson.value);
            saved.TutorialData().CompleteSpecificHubTutorial(lesson.value);
        }
        saved.PlayerData().SetLastDailyRewardDay(1);
        saved.PlayerData().SetLastDailyRewardDateTime(engine::Time::LocalNow());
        saved.PlayerData().SetCoins(500);
        saved.PlayerData().SetMapEnabled(true);
        saved.HubData().SetCoinsShopEnabled(true);
        saved.CharsData().AddAdult(Enums::PombitType::Momo);
    }
    ~HubInterfaceTest() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    void Enter() {
        play.Enter();
        play.driver.Run(2);
    }
    static UIManager& UI() { return *engine::World::Instance().SceneRoot().GetInChildren<UIManager>(); }

    void ExpectNothingLeftOpen(const std::string& after) {
        play.driver.Run(1);
        EXPECT_FALSE(UI().IsAnyPopupOpen()) << after;
        EXPECT_FALSE(play.driver.Find("Fade")->IsActive()) << after;
        EXPECT_TRUE(UI().Bars().AreBarsEnabled()) << after;
        EXPECT_EQ(engine::Sound::Level(engine::MixerGroup::SFX), fullLevel) << after;
    }

    void ExpectPetsCanBeDragged() {
        constexpr engine::Vec2 WAY{160, 0};
        HubArea::CharControllerBase& pet = *play.Pets().front();
        engine::World::Instance().SceneRoot().GetInChildren<CameraMove>()->MoveCameraToX(
            pet.GetTransform().Position().x);
        play.driver.Run(2);
        std::vector<engine::Vec2> places;
        std::ranges::transform(play.Pets(), std::back_inserter(places),
                               [](const auto* each) { return tests::HubPlay::PlaceOf(*each); });
        const engine::Vec2 start = play.PlaceOf(pet);
        play.driver.Press(start);
        play.driver.MoveTo(start + WAY, 0.3f);
        bool hasMoved = false;  // this one, or another that stands before it
        for (size_t i = 0; i < places.size(); ++i) {
            hasMoved |= play.PlaceOf(*play.Pets()[i]).x > places[i].x + WAY.x / 2;
        }
        EXPECT_TRUE(hasMoved);
        play.driver.Release();
    }

    const std::filesystem::path folder = tests::HubPlay::MakeFolder();
    tests::HubPlay play{folder, tests::HubPlay::Seed()};
    float fullLevel = engine::Sound::Level(engine::MixerGroup::SFX);
};

constexpr UIElement POPUPS[] = {UIElement::ShopPopup,      UIElement::CollectionPopup,
                                UIElement::InventoryPopup, UIElement::DailyRewardsPopup,
                                UIElement::EnergyAdPopup,  UIElement::MaterialAdPopup,
                                UIElement::SkipTimePopup};

}  // namespace

TEST_F(HubInterfaceTest, PopupsLeaveNothingBehindHoweverTheyClose) {
    Enter();
    fullLevel = engine::Sound::Level(engine::MixerGroup::SFX);
    for (const UIElement popup : POPUPS) {
        const std::string name = engine::NameOf(popup);
        ASSERT_TRUE(UI().Popups().TryOpenPopup(popup)) << name;
        play.driver.Run(1);
        EXPECT_TRUE(play.driver.Find("Fade")->IsActive()) << name;
        play.driver.Tap(name + "/CloseButton");
        ExpectNothingLeftOpen(name + " and its close button");

        UI().Popups().TryOpenPopup(popup);
        play.driver.Run(0.2f);
        engine::BackPressed().Raise();
        ExpectNothingLeftOpen(name + " and the back key");

        UI().Popups().TryOpenPopup(popup);
        UI().HideUI();
        UI().ShowUI();
        ExpectNothingLeftOpen(name + " and a hidden interface");
    }
}

// Another child with a number in SEED.
TEST_F(HubInterfaceTest, AWildChildNeverGetsStuck) {
    Enter();
    fullLevel = engine::Sound::Level(engine::MixerGroup::SFX);
    const std::vector<std::string> things{"ShopButton",
                                          "CollectionButton",
                                          "House",
                                          "VendingMachine",
                                          "FoodTab",
                                          "TradingTab",
                                          "CapsulesTab",
                                          "AllTab",
                                          "HubTab",
                                          "capsule1",
                                          "box1",
                                          "card2",
                                          "day2",
                                          "DailyRewardsButton",
                                          "BagButton",
                                          "MergeBar",
                                          "ShopPopup/CloseButton",
                                          "CollectionPopup/CloseButton",
                                          "InventoryPopup/CloseButton",
                                          "DailyRewardsPopup/CloseButton",
                                          "MaterialAdPopup/CloseButton",
                                          "MaterialAdPopup/buy",
                                          "EnergyAdPopup/CloseButton",
                                          "SkipTimePopup/CloseButton",
                                          "House/Spot0/CharCapsule"};
    int openings = 0;
    UI().Popups().PopupOpening.Subscribe(&UI(), [&](auto...) { ++openings; });
    for (int step = 0; step < 5000; ++step) {
        const std::string& thing =
            things[static_cast<size_t>(engine::Random::Below(static_cast<int>(things.size())))];
        const engine::Object* object = play.driver.Find(thing);
        if (object && object->IsActive() &&
            engine::Screen::SafeArea().Contains(engine::ScreenCentre(*object))) {
            play.driver.Press(thing);
            play.driver.Run(0.02f * static_cast<float>(engine::Random::Below(6)));
            play.driver.Release();
        } else if (engine::Random::Below(8) == 0) {
            play.driver.Press(engine::Vec2(640, 360));
            engine::Touches::CancelAll();
            engine::Application::FocusLost().Raise();
        } else if (engine::Random::Below(8) == 0) {
            UI().Popups().TryOpenPopup(POPUPS[engine::Random::Below(static_cast<int>(std::size(POPUPS)))]);
        } else if (engine::Random::Below(8) == 0 && UI().IsAnyPopupOpen()) {
            engine::BackPressed().Raise();
        }
        play.driver.Run(0.02f * static_cast<float>(engine::Random::Below(10)));
    }
    EXPECT_GT(openings, 100);
    play.driver.Run(6);
    UI().Popups().CloseAllPopups(true);
    ExpectNothingLeftOpen("all of it");
    ExpectPetsCanBeDragged();
}

TEST_F(HubInterfaceTest, TheHandPointsAtTheClawWhenAFullBatteryIsLeftAlone) {
    SavedDataManager::Instance().HubData().energy.SetEnergy(1000);
    Enter();
    EXPECT_FALSE(UI().IsHintVisible());
    play.driver.Tap("CollectionButton");
    play.driver.Run(10);
    EXPECT_FALSE(UI().IsHintVisible()) << "the player is busy";
    play.driver.Tap("CollectionPopup/CloseButton");
    play.driver.Run(6);
    EXPECT_TRUE(UI().IsHintVisible());
    EXPECT_TRUE(UI().Buttons().Claw().IsActivated());
}

TEST_F(HubInterfaceTest, AButtonThatIsUpdatedWhileItBouncesBecomesWholeAgain) {
    Enter();
    const engine::Transform& button = UI().Buttons().Map().GetTransform();
    play.driver.Press("MapButton");
    play.driver.Run(0.3f);
    EXPECT_LT(button.LocalScale().x, 1);
    play.driver.MoveTo({640, 360}, 0.1f);
    play.driver.Release();
    UI().Buttons().UpdateMapButton();
    play.driver.Run(1);
    EXPECT_EQ(button.LocalScale().x, 1);
}

TEST_F(HubInterfaceTest, CoinsFlyIntoTheBarWhichCountsThemExactly) {
    Enter();
    int landed = 0;
    const auto fly = [](UIManager& ui, int* count) -> engine::Routine {
        engine::Routine flight = ui.Bars().GetCoinsSpawnSubroutine(100, 0.45f, {0, 1, 9});
        for (const engine::Wait wait : flight) {
            co_yield wait;
        }
        ++*count;
    };
    UI().StartRoutine(fly(UI(), &landed));
    play.driver.Run(0.7f);
    EXPECT_EQ(landed, 0);
    play.driver.Run(1);
    EXPECT_EQ(landed, 1);
    EXPECT_EQ(play.driver.Find("CoinsBar")->GetInChildren<engine::Text>()->Content(), "600");
}
