/*
 * Plays the claw machine through the driver and checks the heap, the prizes, the audience, the
 * saving and the time it takes to open. Tests enter either an area's own filling or a small
 * handmade level, with a given amount of energy, then drive, grab and compare what is there before
 * and after. What the machine should find on entering, such as power-ups, the screen size or a
 * balance override, has to be set before Enter. Things roll, so places are read from Items() when
 * they are needed and not taken from the level. The tests for all areas share one fixture that
 * takes the area as its parameter.
 */
#include "engine/app/Screen.h"
#include "game/AbTesting/AbTestingManager.h"
#include "game/ClawMinigame/Background/Audience.h"
#include "game/Effects/Trail.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/IAPSavedDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "tests/play/ClawPlay.h"

using engine::Vec2;
using engine::Vec3;
using Enums::HubAreaType;

namespace {

/// What holds for every machine, whatever the player does.
class ClawGame : public tests::ClawPlay {
protected:
    /// Everything lies on something, between the walls, and in nothing else.
    static void ExpectOrder() {
        const std::vector<ItemBase*> items = Items();
        for (size_t i = 0; i < items.size(); ++i) {
            const Vec2 place = items[i]->Position();
            const float radius = items[i]->Radius();
            // The limits are for the centre, so the radius is taken off. With a radius of 0.5 the
            // centre may be up to 11.55 from the middle and must be above -3.4.
            EXPECT_TRUE(std::abs(place.x) < 12.05f - radius && place.y > -3.9f + radius && place.y < 8)
                << items[i]->Name() << " at " << place.x << ", " << place.y;
            // Something that touches nothing may still be falling, which is fine while its body is
            // awake. Asleep and without contact it would hang in the air for good.
            EXPECT_TRUE(items[i]->Collider().IsTouching() || !items[i]->Get<engine::RigidBody>()->IsAsleep())
                << items[i]->Name() << " hangs at " << place.x << ", " << place.y;
            // Starting below i takes each pair once. An item that is still moving is not held
            // against the earlier ones, since it may overlap them for a moment.
            for (size_t j = 0; j < i && items[i]->Get<engine::RigidBody>()->IsAsleep(); ++j) {
                // Some overlap is allowed: two items with a radius of 0.5 have to be more than
                // 0.85 apart, not a full 1.
                EXPECT_GT(glm::distance(place, items[j]->Position()), (radius + items[j]->Radius()) * 0.85f)
                    << items[i]->Name() << " is in " << items[j]->Name();
            }
        }
    }

    static bool IsFillingUp() {
        return Root().GetInChildren<ClawMinigame::ItemsManager>()->IsPlayingRefillAnimation();
    }

    // Capsules, food and clothes count by the piece, coins and materials by their amount. One
    // thing that is worth several coins therefore raises this by more than one.
    static int CountPrizes() {
        const auto& rewards = Saved().RewardsData();
        return static_cast<int>(rewards.clawRewardsBox.Capsules().size() +
                                rewards.clawRewardsBox.Food().size() +
                                rewards.clawRewardsBox.Clothes().size()) +
               rewards.ClawRewardsBoxCoins() + rewards.ClawRewardsBoxMaterials();
    }
};

class ClawGameIn : public ClawGame, public testing::WithParamInterface<HubAreaType> {};

}  // namespace

TEST_P(ClawGameIn, IsInOrderAfterManyTurns) {
    constexpr int TURNS = 12;
    // One more than the turns, so that the last turn played here doesn't use up the energy.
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
    // The bound of three quarters asks for 9 prizes in 12 turns. This one also fails if the
    // machine was filled anew in between.
    EXPECT_LT(Items().size(), itemsAtStart);
    EXPECT_LT(longestTurn, 10);
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_P(ClawGameIn, EachPowerUpWinsSomethingInANewFilling) {
    using Enums::ClawType;
    GoToTitle();
    for (const ClawType type :
         {ClawType::RainbowVacuum, ClawType::Magnet, ClawType::BigClaws, ClawType::BalloonShooter}) {
        // Stored before the machine is entered, so that the buttons for them have something to
        // offer.
        Saved().StoreData().AddClawPowerUp(type, 1);
    }
    Enter(GetParam(), 1);
    driver.WaitFor("the first filling", &IsFree, 10);
    // Each at a place where nobody has been before.
    for (const auto& [type, x] :
         {std::pair(ClawType::RainbowVacuum, -8), std::pair(ClawType::BalloonShooter, -4),
          std::pair(ClawType::Magnet, 3), std::pair(ClawType::BigClaws, 8)}) {
        driver.Tap(engine::NameOf(type) + "Button");
        // Being free is not enough: just after the tap the former claw may still be there and
        // free, so the type is asked for too.
        driver.WaitFor(
            "the claw", [type = type] { return IsFree() && Claw().Type() == type; }, 5);
        DriveTo(static_cast<float>(x));
        // Counted after the drive and right before the grab, so that what the earlier claws won
        // doesn't help this one.
        const int before = CountPrizes();
        Grab();
        EXPECT_GT(CountPrizes(), before) << engine::NameOf(type) << " wins nothing";
    }
}

INSTANTIATE_TEST_SUITE_P(Areas, ClawGameIn,
                         testing::Values(HubAreaType::Home, HubAreaType::Yard, HubAreaType::Beach,
                                         HubAreaType::Japan),
                         [](const auto& area) { return engine::NameOf(area.param); });

TEST_F(ClawGame, AFillingThatStillFallsInIsSavedWhereItWillLie) {
    Enter(HubAreaType::Home, 3);
    driver.Run(2);
    // The test is worth something only if it leaves in the middle of the filling. Should the
    // filling ever take less than two seconds, this stops it here.
    ASSERT_TRUE(IsFillingUp());
    const size_t count = Items().size();
    GoTo(Enums::Scene::Intro);
    GoTo(Enums::Scene::ClawMinigame);
    driver.Run(2);
    // The same number of things without a new animation shows that the saved filling was taken up,
    // and ExpectOrder that it was saved with places where things can lie.
    EXPECT_FALSE(IsFillingUp());
    EXPECT_EQ(Items().size(), count);
    ExpectOrder();
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_F(ClawGame, CrystalsThatAreSomebodyAreFoundAgainAtTheNextVisit) {
    const auto findFellows = [] {  // from left to right
        std::map<float, std::string> fellows;
        for (const ItemBase* each : Items()) {
            auto* figure = each->Owner().GetInChildren<engine::SkeletonRenderer>();
            if (each->Type() == ClawMinigame::ItemType::Material && figure) {
                // The map sorts by x, which gives the order from left to right whatever the order
                // of Items(). Two figures at exactly the same x would become one.
                fellows[each->Position().x] = figure->GetSkeleton().GetSkin()->Name();
            }
        }
        std::vector<std::string> names;
        std::ranges::transform(fellows, std::back_inserter(names),
                               [](const auto& each) { return each.second; });
        return names;
    };
    Enter(HubAreaType::Home, 3);
    driver.WaitFor("the first filling", &IsFree, 10);
    const auto before = findFellows();
    // Without this, two empty lists would be equal and the comparison at the end would prove
    // nothing.
    EXPECT_GE(before.size(), 5u);
    GoTo(Enums::Scene::Home);
    GoTo(Enums::Scene::ClawMinigame);
    driver.WaitFor("a claw that is free", &IsFree, 10);
    EXPECT_EQ(findFellows(), before);
}

TEST_F(ClawGame, OpensInLessThanThreeSecondsAndNothingFallsAnyMore) {
    constexpr float SEEN = 0.1f;
    constexpr float OWN_SIZE = 0.6f;
    Enter(HubAreaType::Home, 3);
    driver.WaitFor("the first filling", &IsFree, 10);
    // The first round watches the new heap, then leaves and comes back with the clock running. The
    // second round watches the heap that was loaded again.
    for (const bool isFirstVisit : {true, false}) {
        std::vector<Vec2> places;
        std::ranges::transform(Items(), std::back_inserter(places), &ItemBase::Position);
        driver.Run(1);
        int slips = 0;  // into a gap, as happens in a heap
        for (size_t i = 0; i < places.size(); ++i) {
            // Places are compared by index, which holds as long as nothing is added, removed or
            // reordered during the second of waiting.
            const float way = glm::distance(places[i], Items()[i]->Position());
            EXPECT_LT(way, OWN_SIZE) << Items()[i]->Name();
            // Up to 0.1 is not noticed. A way of 0.3 counts as one slip, of which five are
            // allowed, and 0.6 or more fails by itself above.
            slips += way > SEEN ? 1 : 0;
        }
        EXPECT_LT(slips, 6) << "before the player's eyes, in a " << (isFirstVisit ? "new" : "known")
                            << " heap";
        if (isFirstVisit) {
            GoTo(Enums::Scene::Home);
            const double start = engine::Time::Now();
            GoTo(Enums::Scene::ClawMinigame);
            driver.WaitFor("a claw that is free", &IsFree, 10);
            EXPECT_LT(engine::Time::Now() - start, 3);
        }
    }
}

TEST_F(ClawGame, ABalanceWithoutALevelOfItsOwnPlaysTheUsualOne) {
    using AbTesting::AbTest;
    AbTesting::AbTestingManager::SetDebugTestOverride(AbTest::Balance, true, 77);
    Enter(HubAreaType::Home, 3);
    EXPECT_GT(Items().size(), 100u);
    // The override is static and would reach into later tests. EXPECT_GT doesn't end the test, so
    // this is reached even if the count is wrong.
    AbTesting::AbTestingManager::SetDebugTestOverride(AbTest::Balance, false, 0);
}

TEST_F(ClawGame, WhoComesWithoutEnergyPlaysOneTurnAndGoesHome) {
    std::string log;
    const engine::Tracked listener;
    // Subscribed before Enter, because the line looked for is written while entering. The text is
    // declared before the listener and so outlives it.
    engine::LogWritten().Subscribe(&listener, [&](const engine::LogLine& line) { log += line.text; });
    Enter({.savedItems = {{.key = "Momo", .position = Vec3(5, -3, 0)}}}, 0);
    EXPECT_THAT(log, testing::HasSubstr("Restored 1 energy bar. "));
    EXPECT_EQ(Energy(), 1);
    Grab();
    WaitFor("Home");  // on the first day nobody is offered energy
    EXPECT_EQ(Energy(), 0);
}

TEST_F(ClawGame, TheLastCapsuleBringsANewFillingAndTheBasketStaysFull) {
    Enter({.savedItems = {{.key = "Momo", .position = Vec3(0, -3, 0)}}}, 9);
    const engine::Object& basket = *Playthrough::Driver::Find("InventoryButton");
    EXPECT_FALSE(basket.FindChild("first")->IsActive());
    // The claw may miss, so it tries until the capsule is in the box. The assertion ends the loop
    // when no turn can be played, which would otherwise go on for ever.
    while (Saved().RewardsData().clawRewardsBox.Capsules().empty()) {
        ASSERT_TRUE(PlayTurn());
    }
    EXPECT_LT(longestTurn, 4);
    // The level began with a single capsule, so more than 100 items can only come from a new
    // filling.
    driver.WaitFor(
        "a new filling", [] { return IsFree() && Items().size() > 100; }, 30);
    EXPECT_EQ(Saved().HubData().ClawMinigameRefills(), 1);
    EXPECT_TRUE(Playthrough::Driver::Find("InventoryButton")->FindChild("first")->IsActive());
}

TEST_F(ClawGame, APrizeFliesIntoTheBasket) {
    // The second capsule lies far to the side and stays behind, so that the machine isn't empty
    // after the catch and doesn't fill up again.
    Enter({.savedItems = {{.key = "Coin", .position = Vec3(0, -3, 0)},
                          {.key = "Momo", .position = Vec3(9, -3, 0)}}},
          3);
    Grab();
    const engine::Object& star = Root().GetInChildren<Effects::Trail>()->Owner();
    driver.WaitFor(
        "its flight", [&] { return star.IsActive(); }, 2);
    Vec3 place(0);
    while (star.IsActive()) {
        // Read before each step, so that after the loop it holds the last place at which the star
        // was still to be seen.
        place = star.GetTransform().Position();
        driver.Run(0);
    }
    // The star moves in the world and the button's point is on the screen, so the place is
    // converted before the distance is taken.
    const Vec2 seen(engine::Camera::Main()->WorldToScreen(place));
    EXPECT_LT(glm::distance(seen, Playthrough::Driver::PointOf("InventoryButton")), 60);
}

TEST_F(ClawGame, ACapsuleIsInTheBasketWhenItHasArrived) {
    Enter({.savedItems = {{.key = "Momo", .position = Vec3(0, -3, 0)},
                          {.key = "Momo", .position = Vec3(9, -3, 0)}}},
          3);
    Grab();
    const engine::Object& admired = *Playthrough::Driver::Find("Prizes/first");
    const engine::Object& inBasket = *Playthrough::Driver::Find("InventoryButton/first");
    ASSERT_TRUE(admired.IsActive());
    while (admired.IsActive()) {
        // Asked at each step: while the capsule is being admired it must not lie in the basket
        // too. Right after the loop it has to be there, without a gap.
        ASSERT_FALSE(inBasket.IsActive());
        driver.Run(0);
    }
    EXPECT_TRUE(inBasket.IsActive());
}

TEST_F(ClawGame, TheAudienceFeelsWithThePlayer) {
    using ClawMinigame::Mood;
    Enter({.savedItems = {{.key = "Coin", .position = Vec3(0, -3, 0)},
                          {.key = "Koko", .position = Vec3(-5, -3, 0)},
                          {.key = "Momo", .position = Vec3(9, -3, 0)}}},
          9);
    const engine::Object& audience = Root().GetInChildren<ClawMinigame::Audience>()->Owner();
    // The whole audience has to play the animation at the same moment; one figure that lags behind
    // keeps it waiting, for up to six seconds.
    const auto waitForAll = [&](Mood mood) {
        driver.WaitFor(
            engine::NameOf(mood),
            [&] {
                return std::ranges::all_of(
                    audience.GetAllInChildren<engine::SkeletonRenderer>(),
                    [mood](auto* each) { return each->IsPlaying(engine::NameOf(mood)); });
            },
            6);
    };
    for (const Mood mood : {Mood::Nothing, Mood::SmallCatch, Mood::Treasure, Mood::Catch}) {
        driver.WaitFor("a free claw", &IsFree, 10);
        // 4.5 is the gap between the coin at 0 and the capsule at 9, so nothing is caught. After
        // that the front item is the next in the level's order, as long as each turn takes the one
        // before: Coin, Koko, Momo for the moods in the list.
        DriveTo(mood == Mood::Nothing ? 4.5f : Items().front()->Position().x);  // things may have rolled
        // Back to watching first, so that the mood seen after the tap belongs to this turn and not
        // to the last.
        waitForAll(Mood::Watch);
        driver.Tap("GrabButton");
        waitForAll(Mood::Suspense);
        waitForAll(mood);
    }
    EXPECT_EQ(engine::LoggedErrors(), 0);
}

TEST_F(ClawGame, TheAudienceCheersForWhatABangBrings) {
    Enter({.savedItems = {{.key = "Coin", .position = Vec3(0, -3, 0)},
                          {.key = "PinkSlime", .position = Vec3(5, -3, 0)},
                          {.key = "Momo", .position = Vec3(9, -3, 0)}}},
          3);
    auto& audience = *Root().GetInChildren<ClawMinigame::Audience>();
    const auto notice = [&audience](ClawMinigame::ItemType type) {
        // Kept in a variable, since the iterator that find returns points into it. The type must
        // be in the machine, or the end would be dereferenced.
        const std::vector<ItemBase*> items = Items();
        audience.Notice(**std::ranges::find(items, type, &ItemBase::Type));
    };
    // The audience is called directly, without a grab, to fix the order: the coin is noticed
    // before SeeWhatComes and the balloon after it, and the mood must still be that of a small
    // catch.
    audience.HoldBreath();
    notice(ClawMinigame::ItemType::Coin);
    audience.SeeWhatComes();
    notice(ClawMinigame::ItemType::Balloon);
    audience.SeeWhatWasWon(true);
    driver.Run(1);
    EXPECT_TRUE(Playthrough::Driver::Find("audience/middle")
                    ->Get<engine::SkeletonRenderer>()
                    ->IsPlaying(engine::NameOf(ClawMinigame::Mood::SmallCatch)));
}

TEST_F(ClawGame, PrizesAtBothWallsAreReachedOnAnyScreen) {
    constexpr float WALL = 12;
    Level level{.savedItems = {{.key = "Momo", .position = Vec3(0, -3, 0)}}};
    for (const float x : {11.6f, 11.0f, 10.4f, 9.8f, 9.2f}) {
        // Five coins on each side, mirrored, so that both walls are tried with the same heap.
        level.savedItems.push_back({.key = "Coin", .position = Vec3(-x, -2.5f, 0)});
        level.savedItems.push_back({.key = "Coin", .position = Vec3(x, -2.5f, 0)});
    }
    for (const Vec2 size : {Vec2(1024, 768), Vec2(1680, 720)}) {
        // The size changes at the title, so that the machine is opened with the new screen.
        GoToTitle();
        engine::Screen::SetSize(size);
        Enter(level, 9);
        for (const float side : {-1.0f, 1.0f}) {
            DriveTo(side * WALL);
            const float left = engine::Camera::Main()->ScreenToWorld({0, 0, 0}).x;
            const float right = engine::Camera::Main()->ScreenToWorld({size.x, 0, 0}).x;
            // Either the view ends at the walls, or it is wider than the machine and then has to
            // be centred. From -13 to 13 passes, from -14 to 10 does not.
            EXPECT_TRUE((left > -WALL - 0.1f && right < WALL + 0.1f) || std::abs(left + right) < 0.1f)
                << left << " to " << right;
            // They have rolled off the cushion.
            const std::vector<ItemBase*> items = Items();
            // Multiplying by the side makes one search do for both walls: at side -1 an x of -11
            // becomes 11, so the leftmost item is the greatest.
            const ItemBase* last = std::ranges::max(
                items, {}, [side](const ItemBase* each) { return side * each->Position().x; });
            DriveTo(last->Position().x);
            Grab();
            EXPECT_LT(Items().size(), items.size()) << size.x << ", side " << side;
        }
    }
}
