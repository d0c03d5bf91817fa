#include <gmock/gmock.h>
#include <unistd.h>

#include <filesystem>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "engine/objects/World.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"
#include "game/ClawMinigame/Items/ItemsManager.h"
#include "game/ClawMinigame/Level/LevelFile.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "game/Shared/Scenes/SceneHandlerBase.h"
#include "tools/playthrough/Driver.h"

using ClawMinigame::ClawControllerBase;
using ClawMinigame::ItemBase;
using ClawMinigame::ItemsManager;
using ClawMinigame::ItemType;
using engine::Object;
using engine::Vec2;

namespace {

/// A child that goes for the capsules, and plays as long as there is energy.
class ClawGame : public testing::Test {
protected:
    ~ClawGame() override {
        driver.Quit();
        std::filesystem::remove_all(home);
    }

    void Enter(Enums::HubAreaType area, float energy) {
        WaitFor("Intro");
        saved().PlayerData().SetCurrentArea(area);
        saved().HubData().energy.SetEnergy(energy);
        GoTo(Enums::Scene::ClawMinigame);
    }

    void GoTo(Enums::Scene scene) {
        Root().GetInChildren<Shared::SceneHandlerBase>()->GetSceneLoader().LoadScene(scene, false);
        WaitFor(engine::NameOf(scene));
    }

    void WaitFor(const std::string& scene) {
        const auto isOpen = [&] {
            return engine::Scenes::Current() == scene &&
                   !Shared::TransitionController::Instance().IsOverlayVisible();
        };
        driver.WaitFor(scene, isOpen, 30);
    }

    static SavedData::SavedDataManager& saved() { return SavedData::SavedDataManager::Instance(); }
    static Object& Root() { return engine::World::Instance().SceneRoot(); }
    static ClawControllerBase* Claw() {
        Object* claw = Playthrough::Driver::Find("Claw");
        return claw ? claw->Get<ClawControllerBase>() : nullptr;
    }

    static std::vector<ItemBase*> Items() {
        std::vector<ItemBase*> items;
        for (ItemBase* each :
             Root().GetInChildren<ItemsManager>()->ItemsContainer().Owner().GetAllInChildren<ItemBase>()) {
            if (each->Owner().IsActive() && !each->IsStatic()) {
                items.push_back(each);
            }
        }
        return items;
    }

    static bool IsFree() {
        const ClawControllerBase* claw = Claw();
        return engine::Scenes::Current() == "ClawMinigame" &&
               !Shared::TransitionController::Instance().IsOverlayVisible() && claw &&
               !claw->IsTransitioning() && !claw->IsCollectingItems() &&
               !Root().GetInChildren<ItemsManager>()->IsPlayingRefillAnimation();
    }

    /// Drives over the highest capsule and grabs. False when the game was over before.
    bool PlayTurn() {
        driver.WaitFor(
            "a claw that is free", [] { return IsFree() || engine::Scenes::Current() != "ClawMinigame"; },
            40);
        if (!IsFree()) {
            return false;
        }
        const ItemBase* aim = nullptr;
        for (const ItemBase* each : Root().GetAllInChildren<ItemBase>()) {  // those in the ice, too
            const bool isCapsule = !each->IsStatic() && each->Owner().IsActive() &&
                                   (each->Type() == ItemType::Egg || each->Type() == ItemType::Cloth);
            if (isCapsule && (!aim || each->GetTransform().Position().y > aim->GetTransform().Position().y)) {
                aim = each;
            }
        }
        const float x = aim ? aim->GetTransform().Position().x : 0;
        for (int i = 0; i < 6 && std::abs(Claw()->Position().x - x) > 0.7f; ++i) {
            const Vec2 point(engine::Camera::Main()->WorldToScreen({x, 2, 0}));
            const float width = engine::Camera::Main()->PixelSize().x;
            driver.Press(Vec2(std::clamp(point.x, width * 0.05f, width * 0.95f), point.y));
            driver.Release();
            driver.Run(1.2f);
        }
        const double start = engine::Time::Now();
        driver.Tap("GrabButton");
        driver.WaitFor(
            "the end of the grab",
            [] {
                return IsFree() || engine::Scenes::Current() != "ClawMinigame" ||
                       Shared::TransitionController::Instance().IsOverlayVisible();
            },
            12);
        longestTurn = std::max(longestTurn, engine::Time::Now() - start);
        return true;
    }

    /// Everything lies on something, between the walls, and in nothing else.
    static void ExpectOrder() {
        const std::vector<ItemBase*> items = Items();
        for (size_t i = 0; i < items.size(); ++i) {
            const Vec2 place(items[i]->GetTransform().Position());
            const float radius = items[i]->Radius();
            EXPECT_TRUE(std::abs(place.x) < 12.05f - radius && place.y > -3.9f + radius && place.y < 8)
                << items[i]->Name() << " at " << place.x << ", " << place.y;
            EXPECT_TRUE(items[i]->Collider().IsTouching() || !items[i]->Get<engine::RigidBody>()->IsAsleep())
                << items[i]->Name() << " hangs at " << place.x << ", " << place.y;
            for (size_t j = 0; j < i && items[i]->Get<engine::RigidBody>()->IsAsleep(); ++j) {
                const Vec2 other(items[j]->GetTransform().Position());
                EXPECT_GT(glm::distance(place, other), (radius + items[j]->Radius()) * 0.85f)
                    << items[i]->Name() << " is in " << items[j]->Name();
            }
        }
    }

    static int CountPrizes() {
        const auto& rewards = saved().RewardsData();
        return static_cast<int>(rewards.clawRewardsBox.Capsules().size() +
                                rewards.clawRewardsBox.Food().size() +
                                rewards.clawRewardsBox.Clothes().size()) +
               rewards.ClawRewardsBoxCoins() + rewards.ClawRewardsBoxMaterials();
    }

    double longestTurn = 0;
    const std::filesystem::path home =
        std::filesystem::temp_directory_path() / ("claw" + std::to_string(getpid()));
    Playthrough::Driver driver{{.dataFolder = home}};
};

class ClawGameIn : public ClawGame, public testing::WithParamInterface<Enums::HubAreaType> {};

}  // namespace

TEST_P(ClawGameIn, IsInOrderAfterManyTurns) {
    constexpr int TURNS = 12;
    Enter(GetParam(), TURNS + 1);
    driver.Run(7);
    ExpectOrder();
    const size_t itemsAtStart = Items().size();
    for (int i = 0; i < TURNS; ++i) {
        ASSERT_TRUE(PlayTurn());
        driver.Run(2);
        ExpectOrder();
    }
    // With so many turns left the game is hard: a capsule comes alone, and now and then nothing does.
    EXPECT_GE(CountPrizes(), TURNS * 3 / 4);
    EXPECT_LT(Items().size(), itemsAtStart);
    EXPECT_LT(longestTurn, 10);
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

INSTANTIATE_TEST_SUITE_P(Areas, ClawGameIn,
                         testing::Values(Enums::HubAreaType::Home, Enums::HubAreaType::Yard,
                                         Enums::HubAreaType::Beach, Enums::HubAreaType::Japan),
                         [](const auto& area) { return engine::NameOf(area.param); });

TEST_F(ClawGame, AFillingThatStillFallsInIsSavedWhereItWillLie) {
    Enter(Enums::HubAreaType::Home, 3);
    driver.Run(2);
    ASSERT_TRUE(Root().GetInChildren<ItemsManager>()->IsPlayingRefillAnimation());
    const size_t count = Items().size();
    GoTo(Enums::Scene::Intro);
    GoTo(Enums::Scene::ClawMinigame);
    driver.Run(2);
    EXPECT_FALSE(Root().GetInChildren<ItemsManager>()->IsPlayingRefillAnimation());
    EXPECT_EQ(Items().size(), count);
    ExpectOrder();
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_F(ClawGame, ABalanceWithoutALevelOfItsOwnPlaysTheUsualOne) {
    using AbTesting::AbTest;
    AbTesting::AbTestingManager::SetDebugTestOverride(AbTest::Balance, true, 77);
    Enter(Enums::HubAreaType::Home, 3);
    EXPECT_GT(Items().size(), 100u);
    AbTesting::AbTestingManager::SetDebugTestOverride(AbTest::Balance, false, 0);
}

TEST_F(ClawGame, IceKeepsACapsuleBetweenTheWallsUntilThreeGrabsHaveBrokenIt) {
    WaitFor("Intro");
    ClawMinigame::LevelFile(Enums::HubAreaType::Home)
        .Write({.savedItems = {{.key = "Momo", .position = engine::Vec3(11.9f, -3.2f, 0)},
                               {.key = "Momo", .position = engine::Vec3(0, -3.2f, 0)}},
                .savedObstacles = {{.key = "IceBlock", .position = engine::Vec3(11, -3.2f, 0)}},
                .initialItemsCount = 2});
    Enter(Enums::HubAreaType::Home, 9);
    engine::Ref<ItemBase> capsule;
    const auto isFrozen = [](const ItemBase* each) {
        return each->IsAffectedByObstacle(ClawMinigame::ObstacleType::IceBlock);
    };
    for (ItemBase* each : Root().GetAllInChildren<ItemBase>()) {
        capsule = isFrozen(each) ? each : capsule.Get();
    }
    ASSERT_TRUE(capsule);
    EXPECT_LE(capsule->Position().x, 12.01f - capsule->Radius());
    for (int grab = 0; grab < 3; ++grab) {
        EXPECT_TRUE(isFrozen(capsule.Get())) << "before grab " << grab;
        while (Claw()->Position().x < 9) {
            Claw()->MoveToPosition({10, 0, 0});
            driver.Run(1);
        }
        driver.Tap("GrabButton");
        driver.Run(4);
    }
    EXPECT_FALSE(isFrozen(capsule.Get()));
    EXPECT_TRUE(PlayTurn());
    EXPECT_EQ(saved().RewardsData().clawRewardsBox.Capsules().size(), 1u);
}
