#include <gtest/gtest.h>

#include "engine/app/Screen.h"
#include "engine/base/Random.h"
#include "engine/input/Touches.h"
#include "game/ClawMinigame/Level/LevelFile.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/Enums/ToyType.h"
#include "game/HubArea/UI/UIManager.h"
#include "game/HubArea/View/WorldFade.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "tests/Folder.h"
#include "tests/play/Child.h"
#include "tests/play/HubPlay.h"
#include "tools/playthrough/ClawTurn.h"

using namespace HubArea;
using SavedData::SavedDataManager;
using tests::FindInScene;
using tests::HubPlay;

namespace {

/// In the world or over the interface.
bool IsHandShown() {
    const engine::Object& scene = engine::World::Instance().SceneRoot();
    const auto* hand = scene.GetInChildren<Hint>();
    const auto* interface = scene.GetInChildren<UIManager>();
    return (hand && hand->IsRunning()) || (interface && interface->IsHintVisible());
}

// Another one with a number in SEED.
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

    /// Somebody with a pet and a toy.
    static void KnowAllButHowToMakeEnergy() {
        SavedDataManager& saved = SavedDataManager::Instance();
        for (const auto& [lesson, name] : engine::EnumMembers<HubTutorials>()) {
            if (lesson != HubTutorials::ToyEnergyTutorial) {
                saved.TutorialData().CompleteTutorial(lesson);
                saved.TutorialData().CompleteSpecificHubTutorial(lesson);
            }
        }
        saved.CharsData().AddAdult(PombitType::Momo);
        saved.HubData().toys.UnlockToy(ToyType::Cactus);
    }

    /// From a hand that was seen, not only from what is saved.
    void ExpectToLearn(HubTutorials tutorial, float seconds) {
        bool wasShown = false;
        const auto hasLearned = [&] {
            wasShown |= !HasLearned(tutorial) && IsHandShown();
            return HasLearned(tutorial);
        };
        EXPECT_TRUE(child.PlayUntil(hasLearned, seconds))
            << engine::NameOf(tutorial) << ", while the child is in " << engine::Scenes::Current();
        EXPECT_TRUE(wasShown) << engine::NameOf(tutorial);
    }

    /// Whatever the area is filled with, a capsule won by chance would put later lessons off.
    void LeaveOneCapsuleOutOfReach() {
        tests::WaitForScene(play.driver, "Intro");
        ClawMinigame::LevelFile(HubAreaType::Home)
            .Write({.savedItems = {{.key = "Momo", .position = engine::Vec3(11, -3, 0)}},
                    .initialItemsCount = 1});
    }

    const std::filesystem::path folder = tests::MakeFolder();
    tests::HubPlay play{folder, tests::HubPlay::Seed(), GetParam()};
    tests::Child child{play.driver};
};

}  // namespace

TEST_P(FirstPlayer, GetsFromTheFirstCapsuleToTheFirstMeal) {
    play.hasTutorials = true;
    LeaveOneCapsuleOutOfReach();
    play.Enter();
    ExpectToLearn(HubTutorials::HatchTutorial, 60);
    ExpectToLearn(HubTutorials::MergeBlobTutorial, 60);
    EXPECT_FALSE(HasLearned(HubTutorials::MergeAdultTutorial)) << "nobody has merged grown pets yet";
    ExpectToLearn(HubTutorials::ClawButtonTutorial, 60);

    // What the machine gives at last, and how much energy that has taken.
    SavedDataManager::Instance().HubData().energy.SetEnergy(1);
    Playthrough::PlayClawTurn("Apple*3");
    play.EnterAgain();
    ExpectToLearn(HubTutorials::ToyEnergyTutorial, 120);
    SavedDataManager::Instance().HubData().energy.SetEnergy(1);  // or the claw would come first
    HubPlay::SavedPets().AddBlob(PombitType::Bibi);              // the only pet sits on the toy
    play.EnterAgain();
    ExpectToLearn(HubTutorials::FoodTutorial, 60);

    // The hand points at the claw, which sleeps: a tap on it leads on to a toy, or into the machine when the
    // pets have been quicker.
    SavedDataManager::Instance().HubData().energy.SetEnergy(0);
    const auto goesOn = [] { return engine::Scenes::Current() == "ClawMinigame" || IsHandShown(); };
    EXPECT_TRUE(child.PlayUntil(goesOn, 10));
}

/// The battery fills up while the lesson still waits.
TEST_P(FirstPlayer, IsNotTaughtToFillAFullBattery) {
    SavedDataManager& saved = SavedDataManager::Instance();
    KnowAllButHowToMakeEnergy();
    play.hasTutorials = true;
    play.Enter();
    play.driver.Run(5);
    saved.HubData().energy.SetEnergy(3);
    play.driver.Run(16);
    EXPECT_FALSE(FindInScene<WorldFade>().IsVisible());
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
    const auto knowsPets = [] {
        return HasLearned(HubTutorials::HatchTutorial) && HasLearned(HubTutorials::MergeBlobTutorial);
    };
    EXPECT_TRUE(child.PlayUntil(knowsPets, 120));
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
     [](SavedData::SavedDataManager& saved) {
         saved.HubData().food.AddFoodToInventory(FoodType::Apple, 3);
         saved.CharsData().AddBlob(PombitType::Bibi);
         saved.HubData().SetCoinsShopEnabled(true);
     },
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
     [](SavedData::SavedDataManager& saved) {
         saved.PlayerData().SetMaterials(60);
         saved.HubData().SetCoinsShopEnabled(true);
     },
     &IsSaved<HubTutorials::HouseUpgradeTutorial>},
    {"HouseUpgradeInJapan", HubTutorials::HouseUpgradeTutorial, HubAreaType::Japan,
     [](SavedData::SavedDataManager& saved) { saved.PlayerData().SetMaterials(70); },
     &IsSaved<HubTutorials::HouseUpgradeTutorial>},
    {"RecurrentMerge", HubTutorials::RecurrentMergeTutorial, HubAreaType::Home,
     [](SavedData::SavedDataManager& saved) { saved.CharsData().AddAdult(PombitType::Momo); },
     [](SavedData::SavedDataManager& saved) { return saved.CharsData().Blobs().At(PombitType::Bibi) == 1; }},
    {"RecurrentToyEnergy", HubTutorials::RecurrentToyEnergyTutorial, HubAreaType::Yard,
     [](SavedData::SavedDataManager& saved) { saved.HubData().energy.SetEnergy(0); },
     [](SavedData::SavedDataManager&) { return FindInScene<Hint>().IsRunning(); }},  // pets also do it alone
    {"MapButton", HubTutorials::MapButtonTutorial, HubAreaType::Home,
     [](SavedData::SavedDataManager& saved) { saved.PlayerData().SetAreaComplete(HubAreaType::Home); },
     &IsSaved<HubTutorials::MapButtonTutorial>},
};

struct Lessons : testing::TestWithParam<LessonCase> {
    ~Lessons() override {
        EXPECT_EQ(engine::LoggedErrors(), 0);
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    const std::filesystem::path folder = tests::MakeFolder();
    tests::HubPlay play{folder, HubPlay::Seed()};
    tests::Child child{play.driver};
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
    if (saved.HubData().IsCoinsShopEnabled()) {  // somebody looks in while the lesson still waits
        play.driver.Run(4);
        play.driver.Tap("ShopButton");
        play.driver.Run(2);
        engine::BackPressed().Raise();
        play.driver.Run(1);
        EXPECT_FALSE(GetParam().isUnderstood(saved));
    }

    bool wasShown = false;
    const auto isUnderstood = [&] {
        wasShown |= IsHandShown();
        return GetParam().isUnderstood(saved);
    };
    EXPECT_TRUE(child.PlayUntil(isUnderstood, 120));
    EXPECT_TRUE(wasShown);
    play.driver.Run(8);
    if (engine::Scenes::Current() == "Map") {  // where its button leads
        return;
    }
    if (FindInScene<UIManager>().IsAnyPopupOpen()) {  // the shop, which it has taught
        engine::BackPressed().Raise();
        play.driver.Run(2);
    }
    EXPECT_FALSE(FindInScene<WorldFade>().IsVisible());
    EXPECT_FALSE(FindInScene<CameraMove>().isLocked);
    EXPECT_EQ(FindInScene<UIManager>().GetUIState(), Shared::UIState::Visible);
}

namespace {

/// Two babies, a cactus, and a player on a phone who has had every lesson but one.
struct MergingLesson : testing::Test {
    ~MergingLesson() override {
        play.driver.Quit();
        std::filesystem::remove_all(folder);
    }

    void Enter(HubTutorials missingLesson) {
        SavedDataManager& saved = SavedDataManager::Instance();
        for (const auto& [id, name] : engine::EnumMembers<HubTutorials>()) {
            if (id != missingLesson) {
                saved.TutorialData().CompleteTutorial(id);
                saved.TutorialData().CompleteSpecificHubTutorial(id);
            }
        }
        for (int i = 0; i < 2; ++i) {
            saved.CharsData().AddBlob(PombitType::Momo);
        }
        saved.HubData().toys.UnlockToy(ToyType::Cactus);
        play.hasTutorials = true;
        play.Enter();
    }

    void ExpectPetsInTheirPlaces() const {
        ASSERT_EQ(play.Pets().size(), 2);
        for (const CharControllerBase* pet : play.Pets()) {
            EXPECT_NEAR(std::abs(pet->GetTransform().Position().x), 1.4f, 0.01f);
        }
    }

    const std::filesystem::path folder = tests::MakeFolder();
    tests::HubPlay play{folder, HubPlay::Seed(), {844, 390}};
};

}  // namespace

TEST_F(MergingLesson, KeepsItsPetsInTheirPlacesAfterABoxWasOpened) {
    SavedDataManager::Instance().RewardsData().clawRewardsBox.AddFood({FoodType::Apple});
    Enter(HubTutorials::RecurrentMergeTutorial);
    play.driver.WaitFor(
        "the box", [] { return Playthrough::Driver::Find("RewardBox")->IsActive(); }, 10);
    play.driver.Run(2);
    play.driver.Tap("RewardBox");
    play.driver.WaitFor(
        "the hand", [] { return FindInScene<Hint>().IsRunning(); }, 10);
    play.driver.Run(6);
    ExpectPetsInTheirPlaces();
}

TEST_F(MergingLesson, SeesAPetComeBackFromTheCactus) {
    Enter(HubTutorials::MergeBlobTutorial);
    play.driver.Run(4);
    play.driver.Press("MomoBlob1");
    play.driver.MoveTo({60, 200}, 0.5f);  // nobody walks there
    play.driver.Release();
    play.driver.Run(10);
    ExpectPetsInTheirPlaces();
}

TEST_F(MergingLesson, CallsAPetThatWasBornInAToy) {
    HubPlay::SavedPets().AddAdult(PombitType::Momo);
    Enter(HubTutorials::MergeAdultTutorial);
    float x = 0;
    for (CharControllerBase* pet : play.Pets()) {  // where no other stands before it
        pet->SetPosToNearestWalkableCell({x += 2, 0, 8});
    }
    play.driver.Run(0.1f);
    play.driver.Drag("MomoBlob1", "Cactus");
    play.driver.Run(2);
    play.driver.Drag("MomoBlob2", "MomoBlob1");
    play.driver.Run(1);
    ExpectPetsInTheirPlaces();
}

INSTANTIATE_TEST_SUITE_P(Hub, Lessons, testing::ValuesIn(LESSONS),
                         [](const auto& each) { return each.param.name; });

INSTANTIATE_TEST_SUITE_P(OnScreens, FirstPlayer,
                         testing::Values(engine::Vec2(1024, 768), engine::Vec2(2400, 1080)));
