#include <gmock/gmock.h>

#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "game/Tutorials/DelayedTutorialBase.h"
#include "game/Tutorials/TutorialsManagerBase.h"
#include "tests/engine/Stage.h"
#include "tests/game/SavedGame.h"

using namespace Enums;
using namespace Tutorials;

namespace {

class Host : public engine::Component {
public:
    FIELDS(Host, engine::Component)
};

/// Waits for two seconds. The test decides the rest.
class Lesson : public DelayedTutorialBase {
public:
    Lesson(HubTutorials id, int priority, engine::Component& host)
        : DelayedTutorialBase(priority, host), id(id) {}

    HubTutorials Tutorial() const override { return id; }
    std::vector<HubTutorials> RequiredTutorials() const override { return required; }
    TutorialExecutionType Type() const override { return type; }
    bool CompletedPrematurely() const override { return isPremature; }
    bool CanExecute() override { return isReady; }
    void StartTutorial() override { isShown = true; }
    void CompleteTutorial() override { isShown = false; }
    float WaitTime() const override { return 2; }
    float DelayTime() const override { return 3; }
    bool CanUpdateTimer() const override { return isCalm; }
    float ResetTimeMultiplier() const override { return keptTime; }
    bool CanComplete() override { return isDone; }

    const HubTutorials id;
    std::vector<HubTutorials> required;
    TutorialExecutionType type{};
    bool isReady = true;
    bool isCalm = true;
    float keptTime = 0;
    bool isDone = false;
    bool isPremature = false;
    bool isShown = false;
};

struct TutorialsTest : tests::SavedGame, TutorialsManagerBase<HubTutorials, HubTutorialBase> {
    using SavedGame::Run;

    Lesson& Add(HubTutorials id, int priority) {
        auto lesson = std::make_unique<Lesson>(id, priority, host);
        Lesson& added = *lesson;
        AddPending(std::move(lesson));
        return added;
    }
    static bool IsSaved(HubTutorials id, TutorialExecutionType type = TutorialExecutionType::Normal) {
        return SavedData::SavedDataManager::Instance().TutorialData().IsHubTutorialCompleted(id, type);
    }

    engine::Component& host = engine::Object::Create("host").Add<Host>();
    Lesson& urgent = Add(HubTutorials::ShopUnlock, 1);
    Lesson& food = Add(HubTutorials::FoodTutorial, 5);
};

}  // namespace

TEST_F(TutorialsTest, WaitsShowsAndIsSavedWhenItIsDone) {
    CheckAndTryExecuteTutorial(food.id);
    tests::RunSeconds(1.5f);
    EXPECT_TRUE(IsTutorialCurrentlyActive(food.id));
    EXPECT_FALSE(food.isShown);
    food.isCalm = false;
    tests::RunFrames(1);
    food.isCalm = true;
    tests::RunSeconds(1.9f);
    EXPECT_FALSE(food.isShown) << "it waits anew after every disturbance";
    food.DelayTutorial();
    tests::RunSeconds(1.9f);
    EXPECT_FALSE(food.isShown);
    tests::RunSeconds(0.2f);
    EXPECT_TRUE(food.isShown);

    EXPECT_FALSE(CheckAndTryExecuteTutorial(food.id));
    EXPECT_TRUE(food.isShown);
    food.isDone = true;
    EXPECT_TRUE(CheckAndTryExecuteTutorial(food.id));
    EXPECT_FALSE(food.isShown);
    EXPECT_TRUE(IsTutorialCompleted(food.id));
    EXPECT_FALSE(IsTutorialActive());
    EXPECT_TRUE(IsSaved(food.id));
}

TEST_F(TutorialsTest, AnUrgentOnePushesAWaitingOneAside) {
    CheckAndTryExecuteTutorial(food.id);
    tests::RunSeconds(1);
    CheckAndTryExecuteTutorial(urgent.id);
    EXPECT_TRUE(IsTutorialCurrentlyActive(urgent.id));
    tests::RunSeconds(3);
    EXPECT_TRUE(urgent.isShown);
    EXPECT_FALSE(food.isShown);
    CheckAndTryExecuteTutorial(food.id);
    EXPECT_FALSE(food.IsActive()) << "the screen is taken";

    urgent.isDone = true;
    CheckAndTryExecuteTutorial(urgent.id);
    EXPECT_TRUE(IsTutorialCurrentlyActive(food.id)) << "it comes back by itself";
    tests::RunSeconds(1.5f);
    EXPECT_FALSE(food.isShown) << "and waits from the beginning";
    tests::RunSeconds(0.6f);
    EXPECT_TRUE(food.isShown);
}

TEST_F(TutorialsTest, OneThatGivesUpLeavesTheScreenToOthers) {
    CheckAndTryExecuteTutorial(urgent.id);
    urgent.Clear();
    CheckAndTryExecuteTutorial(food.id);
    EXPECT_TRUE(IsTutorialCurrentlyActive(food.id));
}

TEST_F(TutorialsTest, ComesAfterWhatItRequires) {
    food.required = {HubTutorials::GiftUnboxTutorial, urgent.id};
    CheckAndTryExecuteTutorial(food.id);
    EXPECT_FALSE(food.IsActive());
    ForceCompleteTutorial(urgent.id);
    CheckAndTryExecuteTutorial(food.id);
    EXPECT_TRUE(food.IsActive()) << "what the scene does not have counts as done";
}

TEST_F(TutorialsTest, EachTypeIsSavedInItsOwnWay) {
    urgent.type = TutorialExecutionType::HubSpecific;
    ForceCompleteTutorial(urgent.id);
    EXPECT_TRUE(IsSaved(urgent.id, TutorialExecutionType::HubSpecific));
    SavedData::SavedDataManager::Instance().PlayerData().SetCurrentArea(HubAreaType::Yard);
    EXPECT_FALSE(IsSaved(urgent.id, TutorialExecutionType::HubSpecific));

    Lesson& recurrent = Add(HubTutorials::RecurrentMergeTutorial, 7);
    recurrent.type = TutorialExecutionType::Recurrent;
    ForceCompleteTutorial(recurrent.id);
    EXPECT_TRUE(IsTutorialCompleted(recurrent.id));
    EXPECT_FALSE(IsSaved(recurrent.id));

    food.isPremature = food.isDone = true;
    CheckAndTryExecuteTutorial(food.id);
    EXPECT_TRUE(CheckAndTryExecuteTutorial(food.id));
    EXPECT_FALSE(IsSaved(food.id)) << "it has taught nothing";
}
