/*
 * Checks the energy battery both in the saved game and on the screen. Whole units appear as bars
 * in the row, the fraction fills the gauge in the belly, and the face shows how near the next unit
 * is. The saved number changes at once while the picture follows in animations, so the tests run
 * some seconds before they look. Begin sets the starting point and can be called again on the same
 * battery.
 */
#include "game/Enums/FoodType.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/Shared/Interface/Battery/Battery.h"

#include "tests/game/Interface/InterfaceStage.h"

namespace {

class BatteryTest : public tests::InterfaceStage {
protected:
    // The energy is saved before Init so that the battery starts from it, and two seconds let the
    // picture settle.
    void Begin(float energy, float capacity) {
        Saved().HubData().energy.SetEnergy(energy);
        battery->Init(capacity);
        tests::RunSeconds(2);
    }

    /// The bars that are seen, and how far the gauge is filled.
    std::string Look() const {
        const auto& bars = battery->Owner().FindChild("row")->Children();
        const auto count = std::ranges::count_if(bars, [](const auto& bar) { return bar->IsActive(); });
        const auto* fill = battery->Owner().FindChild("eater/belly/gauge/fill")->Get<engine::Image>();
        // 3.4 units read as "3 0.4".
        return fmt::format("{} {:.1f}", count, fill->fillAmount);
    }

    bool IsFacePlaying(std::string_view movement) const {
        return battery->Owner().FindChild("eater/face")->Get<engine::SkeletonGraphic>()->IsPlaying(movement);
    }

    float Width() const { return engine::RectOf(battery->Owner()).Size().x; }

    Shared::Battery* battery = Place("Battery").Get<Shared::Battery>();
};

}  // namespace

TEST_F(BatteryTest, ShowsAndSavesTheEnergyThatComesAndGoes) {
    struct Case {
        float energy, capacity;
        // Only one action is taken for each case: a charge goes before whole units, and zero in
        // both leaves the battery as Begin made it.
        float charge;
        int added;  // whole units; -1 takes one
        float saved;
        std::string look;
    };
    // 3.9 + 0.2 = 4.1 turns a full gauge into a fourth bar and leaves 0.1. 9.9 + 0.5 stops at the
    // capacity of 10, where the gauge stays full. 12.5 is over the capacity and is neither cut nor
    // raised. With 0.4 there is no whole unit to take, so nothing is lost.
    const Case cases[] = {
        {3.4f, 10, 0, 0, 3.4f, "3 0.4"},       {3.9f, 10, 0.2f, 0, 4.1f, "4 0.1"},
        {9.9f, 10, 0.5f, 0, 10, "10 1.0"},     {10, 10, 0.5f, 0, 10, "10 1.0"},
        {12.5f, 10, 0.4f, 0, 12.5f, "12 1.0"}, {3.4f, 10, 0, 2, 5.4f, "5 0.4"},
        {3.4f, 10, 0, -1, 2.4f, "2 0.4"},      {0.4f, 10, 0, -1, 0.4f, "0 0.4"},
    };
    for (const Case& each : cases) {
        Begin(each.energy, each.capacity);
        if (each.charge > 0) {
            battery->UpdateEnergyProgress(each.charge);
        } else if (each.added > 0) {
            battery->AddEnergyAmount(each.added);
        } else if (each.added < 0) {
            battery->RemoveEnergyBar();
        }
        tests::RunSeconds(2);
        EXPECT_EQ(Look(), each.look) << each.energy;
        EXPECT_FLOAT_EQ(Saved().HubData().energy.Energy(), each.saved);
    }
}

TEST_F(BatteryTest, GrowsWithItsBarsButNeverBeyondItsPlace) {
    Begin(3, 100);
    const float shortest = Width();
    battery->AddEnergyAmount(9);
    tests::RunSeconds(3);
    const float longer = Width();
    // Makes 92 bars in all, far more than fit at the width they had before.
    battery->AddEnergyAmount(80);
    tests::RunSeconds(4);
    EXPECT_GT(longer, shortest);
    EXPECT_LT(Width(), 1101);
    const engine::Object& row = *battery->Owner().FindChild("row");
    const engine::RectTransform& last = engine::RectOf(*row.Children().back());
    // The bar's position is relative to the row, so adding its own right edge gives a value that
    // can be compared with the row's. One unit is left for rounding.
    EXPECT_LE(last.LocalPosition().x + last.LocalRect().Max().x, engine::RectOf(row).LocalRect().Max().x + 1);
}

TEST_F(BatteryTest, WhatComesWhileItIsHiddenIsEatenBarAfterBarWhenItIsBack) {
    Begin(0.2f, 3);
    battery->AddEnergyAmount(2);
    battery->Owner().SetActive(false);  // a celebration begins in the same frame
    // Saved while hidden: 0.2 + 2 + 0.3 = 2.5. None of it may depend on an animation, as those
    // don't run to their end here.
    battery->UpdateEnergyProgress(0.3f);
    tests::RunSeconds(2);
    EXPECT_FLOAT_EQ(Saved().HubData().energy.Energy(), 2.5f);
    battery->Owner().SetActive(true);
    tests::RunSeconds(0.1f);
    // Neither bar has been eaten yet, and the 0.3 for the gauge waits behind them, so it still
    // shows 0.2.
    EXPECT_EQ(Look(), "0 0.2");
    tests::RunSeconds(Shared::Battery::TIME_TO_FIRST_BAR);
    EXPECT_EQ(Look(), "1 0.2");
    tests::RunSeconds(2);
    EXPECT_EQ(Look(), "2 0.5");
}

TEST_F(BatteryTest, TheNextUnitGrowsBesideTheLast) {
    const engine::Object& next = *battery->Owner().FindChild("next");
    const auto* fill = next.FindChild("fill")->Get<engine::Image>();
    Begin(0.9f, 3);
    battery->UpdateEnergyProgress(0.5f);
    tests::RunSeconds(1);
    // 0.9 + 0.5 = 1.4, so 0.4 of the next unit has grown.
    EXPECT_NEAR(fill->fillAmount, 0.4f, 0.01f);
    const engine::Object& bar = *battery->Owner().FindChild("row")->Children().front();
    EXPECT_GT(engine::RectOf(next).WorldCentre().x, engine::RectOf(bar).WorldCentre().x);
    // 1.4 + 2 would be 3.4, but the battery ends at 3.
    battery->UpdateEnergyProgress(2);
    tests::RunSeconds(1);
    EXPECT_EQ(fill->fillAmount, 0) << "there is no room for more";
    // With capacity left and 0.9 of a unit grown, the right edge of the next unit must still lie
    // within the battery.
    Begin(3.9f, 100);
    EXPECT_LT(engine::RectOf(next).WorldCentre().x + engine::RectOf(next).Size().x / 2,
              engine::RectOf(battery->Owner()).WorldCentre().x + Width() / 2);
}

TEST_F(BatteryTest, WhoLivesInItTellsHowNearTheNextTurnIs) {
    struct Case {
        float energy, charge;
        const char *atOnce, *afterwards;
    };
    // The face goes by the fraction after charging: 0.15 keeps it hungry, 0.3 makes it cheerful,
    // 0.6 chubby and 0.85 bursting. 0.9 + 0.2 = 1.1 completes a unit, so it burps and is hungry
    // again at 0.1. 2.9 + 0.2 is cut to 3, which is full.
    const Case cases[] = {{0.1f, 0.05f, "Hungry", "Hungry"},    {0.2f, 0.1f, "GetsCheerful", "Cheerful"},
                          {0.4f, 0.2f, "GetsChubby", "Chubby"}, {0.7f, 0.15f, "GetsBursting", "Bursting"},
                          {0.9f, 0.2f, "Burps", "Hungry"},      {2.9f, 0.2f, "GetsFull", "Full"}};
    const engine::Transform& belly = battery->Owner().FindChild("eater/belly")->GetTransform();
    for (const Case& each : cases) {
        Begin(each.energy, 3);
        battery->UpdateEnergyProgress(each.charge);
        // Looked at before any time passes, so the movement has to start within the call above.
        EXPECT_TRUE(IsFacePlaying(each.atOnce)) << each.energy;
        tests::RunSeconds(0.3f);
        // Caught in the middle of the movement, since the belly would be back at its usual size
        // later.
        EXPECT_NE(belly.LocalScale().y, 1) << "its gauge goes along";
        tests::RunSeconds(3);
        EXPECT_TRUE(IsFacePlaying(each.afterwards)) << each.energy;
    }
}

TEST_F(BatteryTest, EnergyOfAMealIsSavedAtOnceAndSeenWhenTheDessertIsEaten) {
    Begin(0.9f, 3);
    // Has to be served before the energy arrives, for it is the dessert that holds the picture
    // back.
    battery->ServeDessert(Enums::FoodType::Apple);
    battery->UpdateEnergyProgress(0.3f);
    // 0.9 + 0.3 = 1.2 is saved before a single frame has run, so leaving the game during the meal
    // loses nothing.
    EXPECT_FLOAT_EQ(Saved().HubData().energy.Energy(), 1.2f);
    tests::RunSeconds(0.8f);
    battery->ServeDessert(Enums::FoodType::Apple);  // to the next pet, which holds nothing up
    EXPECT_EQ(Look(), "0 0.9");
    // Now 1.3 s after the first dessert, but only 0.5 s after the second. If the second had begun
    // the wait anew, the burp would not have come yet.
    tests::RunSeconds(0.5f);
    EXPECT_TRUE(IsFacePlaying("Burps"));
    tests::RunSeconds(2);
    EXPECT_EQ(Look(), "1 0.2");
}
