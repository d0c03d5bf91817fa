#include <gtest/gtest.h>

#include "engine/app/Screen.h"
#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "engine/interface/Canvas.h"
#include "game/HubArea/Chars/CapsuleController.h"
#include "game/HubArea/Fade/WorldFade.h"
#include "game/HubArea/UI/Hint.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/Shared/Interface/Hints/HintUI.h"
#include "tests/play/HubPlay.h"
#include "tools/playthrough/ClawTurn.h"

using namespace HubArea;
using SavedData::SavedDataManager;

namespace {

/// Somebody who has never played and can't read. Looks for the hand and does what it does; taps on what an
/// arrow points at; otherwise waits and looks on.
class Child {
public:
    explicit Child(Playthrough::Driver& driver) : driver(driver) {}

    /// Until it is so. False when nothing has come of it for so many seconds.
    bool PlayUntil(const std::function<bool()>& isSo, float seconds) {
        for (const double end = engine::Time::Now() + seconds; engine::Time::Now() < end;) {
            if (isSo()) {
                return true;
            }
            if (auto* popup = engine::World::Instance().Find("DailyRewardsPopup");
                popup && popup->IsActive()) {
                driver.Tap("DailyRewardsPopup/CloseButton");
                driver.Run(1);
            } else if (auto* button = Find<Shared::HintUI>()) {
                Tap(engine::ScreenCentre(button->Owner()));
            } else if (auto* hand = Find<Hint>()) {
                FollowHand(*hand);
            } else if (auto* capsule = FindCapsuleWithArrow()) {
                Tap(PlaceOf(capsule->GetCenterPosition()));
            } else {
                driver.Run(0.5f);
            }
        }
        return isSo();
    }

private:
    static engine::Object& Root() { return engine::World::Instance().SceneRoot(); }

    template <class T>
    static T* Find() {
        T* found = Root().GetInChildren<T>();
        return found && found->IsRunning() ? found : nullptr;
    }
    static CapsuleController* FindCapsuleWithArrow() {
        for (auto* capsule : Root().GetAllInChildren<CapsuleController>()) {
            const engine::Object* arrow =
                capsule->IsRunning() ? capsule->Owner().FindChild("hintArrow") : nullptr;
            if (arrow && arrow->IsActive()) {
                return capsule;
            }
        }
        return nullptr;
    }
    static engine::Vec2 PlaceOf(engine::Vec3 point) {
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(point));
    }

    void Tap(engine::Vec2 point) {
        driver.Press(point);
        driver.Run(0.05f);
        driver.Release();
        driver.Run(0.3f);
    }

    /// It either stays and taps, or slides from one thing to another.
    void FollowHand(const Hint& hand) {
        constexpr float LOOK = 3;
        constexpr float STEP = 0.05f;
        const engine::Ref<const Hint> shown = hand;
        std::vector<engine::Vec2> way;
        for (float time = 0; time < LOOK && shown && shown->IsRunning(); time += STEP) {
            way.push_back(PlaceOf(shown->GetTransform().Position()));
            driver.Run(STEP);
        }
        if (!shown || !shown->IsRunning()) {
            return;
        }
        std::vector<size_t> starts;  // it jumps back and shows the way again
        for (size_t i = 1; i < way.size(); ++i) {
            if (glm::distance(way[i], way[i - 1]) > engine::Screen::Size().x * 0.1f) {
                starts.push_back(i);
            }
        }
        if (starts.size() < 2) {
            return Tap(way.back());
        }
        driver.Press(way[starts[0]]);
        driver.MoveTo(way[starts[1] - 1], 0.5f);
        driver.Release();
        driver.Run(1);
    }

    Playthrough::Driver& driver;
};

struct FirstPlayer : testing::TestWithParam<engine::Vec2> {
    ~FirstPlayer() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    static bool HasLearned(HubTutorials tutorial) {
        return SavedDataManager::Instance().TutorialData().IsHubTutorialCompleted(
            tutorial, TutorialExecutionType::Normal);
    }

    const std::filesystem::path folder = tests::HubPlay::MakeFolder();
    tests::HubPlay play{folder, 1, GetParam()};
    Child child{play.driver};
};

}  // namespace

TEST_P(FirstPlayer, GetsFromTheFirstCapsuleToTheFirstMeal) {
    play.hasTutorials = true;
    play.Enter();
    EXPECT_TRUE(child.PlayUntil([] { return HasLearned(HubTutorials::HatchTutorial); }, 60));
    EXPECT_TRUE(child.PlayUntil([] { return HasLearned(HubTutorials::MergeBlobTutorial); }, 60));
    EXPECT_TRUE(child.PlayUntil([] { return HasLearned(HubTutorials::ClawButtonTutorial); }, 60));

    // What the machine gives at last, and how much energy that has taken.
    SavedDataManager::Instance().HubData().energy.SetEnergy(1);
    Playthrough::PlayClawTurn("Apple*3");
    play.EnterAgain();
    EXPECT_TRUE(child.PlayUntil([] { return HasLearned(HubTutorials::ToyEnergyTutorial); }, 120));
    EXPECT_TRUE(child.PlayUntil([] { return HasLearned(HubTutorials::FoodTutorial); }, 60));
}

/// Somebody smaller has had the phone first, and has touched everything.
TEST_P(FirstPlayer, GetsThereAfterAWildStart) {
    play.hasTutorials = true;
    play.Enter();
    const auto anywhere = [] {
        return engine::Vec2(engine::Random::Unit(), engine::Random::Unit()) * engine::Screen::Size();
    };
    for (int i = 0; i < 150; ++i) {
        play.driver.Press(anywhere());
        play.driver.MoveTo(anywhere(), engine::Random::Between(0, 0.5f));
        play.driver.Release();
        play.driver.Run(engine::Random::Between(0, 0.6f));
    }
    play.EnterAgain();
    EXPECT_TRUE(child.PlayUntil([] { return HasLearned(HubTutorials::HatchTutorial); }, 60));
    EXPECT_TRUE(child.PlayUntil([] { return HasLearned(HubTutorials::MergeBlobTutorial); }, 60));
}

namespace {

/// What a player has that calls for a lesson, and how one sees that it was understood.
struct LessonCase {
    const char* name;
    HubTutorials lesson;
    HubAreaType area;
    void (*prepare)(SavedData::SavedDataManager&);
    bool (*isUnderstood)(SavedData::SavedDataManager&);
};

template <HubTutorials LESSON, TutorialExecutionType TYPE = TutorialExecutionType::Normal>
bool IsSaved(SavedData::SavedDataManager& saved) {
    return saved.TutorialData().IsHubTutorialCompleted(LESSON, TYPE);
}

const LessonCase LESSONS[]{
    {"ToyEnergy", HubTutorials::ToyEnergyTutorial, HubAreaType::Home, [](SavedData::SavedDataManager&) {},
     &IsSaved<HubTutorials::ToyEnergyTutorial>},
    {"Food", HubTutorials::FoodTutorial, HubAreaType::Home,
     [](SavedData::SavedDataManager& saved) { saved.HubData().food.AddFoodToInventory(FoodType::Apple, 3); },
     &IsSaved<HubTutorials::FoodTutorial>},
    {"MergeAdult", HubTutorials::MergeAdultTutorial, HubAreaType::Home,
     [](SavedData::SavedDataManager& saved) { saved.CharsData().AddAdult(PombitType::Momo); },
     &IsSaved<HubTutorials::MergeAdultTutorial>},
    {"GiftUnbox", HubTutorials::GiftUnboxTutorial, HubAreaType::Home,
     [](SavedData::SavedDataManager& saved) { saved.PlayerData().SetMaterials(15); },
     [](SavedData::SavedDataManager& saved) { return saved.HubData().toys.UnlockedToys().size() == 2; }},
    {"Shop", HubTutorials::ShopUnlock, HubAreaType::Yard,
     [](SavedData::SavedDataManager& saved) { saved.PlayerData().SetCoins(100); },
     &IsSaved<HubTutorials::ShopUnlock, TutorialExecutionType::HubSpecific>},
    {"HouseUpgrade", HubTutorials::HouseUpgradeTutorial, HubAreaType::Yard,
     [](SavedData::SavedDataManager& saved) { saved.PlayerData().SetMaterials(60); },
     &IsSaved<HubTutorials::HouseUpgradeTutorial>},
};

struct Lessons : testing::TestWithParam<LessonCase> {
    ~Lessons() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    template <class T>
    static T& Get() {
        return *engine::World::Instance().SceneRoot().GetInChildren<T>();
    }

    const std::filesystem::path folder = tests::HubPlay::MakeFolder();
    tests::HubPlay play{folder};
    Child child{play.driver};
};

}  // namespace

TEST_P(Lessons, AreUnderstoodAndLeaveTheScreenFree) {
    SavedDataManager& saved = SavedDataManager::Instance();
    saved.PlayerData().SetCurrentArea(GetParam().area);
    for (const auto& [id, name] : engine::EnumMembers<HubTutorials>()) {
        if (id == GetParam().lesson) {
            continue;
        }
        saved.TutorialData().CompleteTutorial(id);
        saved.TutorialData().CompleteSpecificHubTutorial(id);
    }
    const PombitType kind = SavedData::AreaPombits(GetParam().area).front();
    saved.CharsData().AddAdult(kind);
    saved.HubData().toys.UnlockToy(GetParam().area == HubAreaType::Home ? ToyType::Cactus : ToyType::Spinner);
    GetParam().prepare(saved);
    play.hasTutorials = true;
    play.Enter(GetParam().area);

    EXPECT_TRUE(child.PlayUntil([&] { return GetParam().isUnderstood(saved); }, 120));
    play.driver.Run(8);
    if (Get<UIManager>().IsAnyPopupOpen()) {  // the shop, which it has taught
        engine::BackPressed().Raise();
        play.driver.Run(2);
    }
    EXPECT_FALSE(Get<WorldFade>().IsVisible());
    EXPECT_FALSE(Get<CameraMove>().isLocked);
    EXPECT_EQ(Get<UIManager>().GetUIState(), Shared::UIState::Visible);
}

INSTANTIATE_TEST_SUITE_P(Hub, Lessons, testing::ValuesIn(LESSONS),
                         [](const auto& each) { return each.param.name; });

INSTANTIATE_TEST_SUITE_P(OnScreens, FirstPlayer,
                         testing::Values(engine::Vec2(1024, 768), engine::Vec2(2400, 1080)));
