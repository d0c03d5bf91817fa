/*
 * Slides the bars for coins and materials in and out and checks their heights, texts and colours.
 * Toggle switches the permanent bar on or off, UpdateAndShowBar and the shortage animation put the
 * other one in its place for a while, and afterwards the permanent one returns. Movements take
 * time, so the tests run about 0.6 s before they look.
 */
#include "game/Shared/Interface/Bars/BarsManagerBase.h"

#include "tests/game/Interface/InterfaceStage.h"

using Shared::BarTypes;

namespace {

/// Coins are the permanent bar. Hidden bars hang 90 above the edge, shown ones 84 below it.
class BarsTest : public tests::InterfaceStage {
protected:
    // The template has to be written before it is opened, and the bars hang under the stage's
    // canvas.
    BarsTest() {
        Write(content / "Bars.template.json", R"({
            "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "size": [0, 0] },
            "Shared.BarsManagerBase": { "coinsBar": "coins", "materialsBar": "materials", "hidePosY": 90, "showPosY": -84, "fallbackBar": "Coins" },
            "children": [
              { "name": "coins", "template": "templates/ui/CurrencyBar" },
              { "name": "materials", "template": "templates/ui/CurrencyBar" }
            ] })");
        bars = &engine::Assets::Open<engine::Template>("Bars")->Copy<Shared::BarsManagerBase>(canvas);
        bars->Init(nullptr);
    }

    /// The heights of coins and materials.
    std::string Heights() const {
        const auto height = [this](BarTypes type) {
            const engine::RectTransform& rect = bars->GetCurrencyBar(type).GetRect();
            // A bar that isn't active counts as 0, so one that has slid out reads 0 and not 90.
            return rect.Owner().IsActive() ? std::lround(rect.AnchoredPosition().y) : 0;
        };
        return fmt::format("{} {}", height(BarTypes::Coins), height(BarTypes::Materials));
    }

    const engine::Text& Amount(BarTypes type) const {
        return *bars->GetCurrencyBar(type).Owner().FindChild("amount")->Get<engine::Text>();
    }

    Shared::BarsManagerBase* bars;
};

}  // namespace

TEST_F(BarsTest, OneBarIsSeenAtATimeAndThePermanentOneComesBack) {
    EXPECT_EQ(Heights(), "0 0");
    bars->Toggle(true);
    tests::RunSeconds(0.6f);
    EXPECT_EQ(Heights(), "-84 0");
    // The amount is written as 999 at most, and true puts a plus before it: 1000 becomes +999. The
    // coins make room for the materials.
    bars->UpdateAndShowBar(BarTypes::Materials, 1000, true);
    tests::RunSeconds(0.6f);
    EXPECT_EQ(Heights(), "0 -84");
    EXPECT_EQ(Amount(BarTypes::Materials).Content(), "+999");
    // The coins come back without being asked for, because they are still toggled on.
    bars->HideBar(BarTypes::Materials);
    tests::RunSeconds(0.6f);
    EXPECT_EQ(Heights(), "-84 0");
    bars->Toggle(false);
    // With the bars toggled off the amount is still written, but no bar comes down.
    bars->UpdateAndShowBar(BarTypes::Materials, 999, false);
    tests::RunSeconds(0.6f);
    EXPECT_EQ(Heights(), "0 0");
    EXPECT_EQ(Amount(BarTypes::Materials).Content(), "999");
}

TEST_F(BarsTest, AShortageFlashesRedAndLeavesEverythingAsItWas) {
    bars->Toggle(true);
    tests::RunSeconds(0.6f);
    // Taken before anything flashes, to compare with in the end.
    const engine::Color writing = Amount(BarTypes::Materials).color;
    bars->PlayMaterialsShortageAnimation();
    tests::RunSeconds(0.55f);
    bars->UpdateAndShowBar(BarTypes::Materials, 5, true);  // comes in between
    tests::RunSeconds(0.1f);
    // Starts while the first flash may still have left its mark. If it took the colour of that
    // moment for the usual one, the writing would stay red.
    bars->PlayMaterialsShortageAnimation();
    EXPECT_NE(Amount(BarTypes::Materials).color, writing);
    tests::RunSeconds(1.5f);
    // The update in between asked for the materials, yet the shortage ends with the coins back in
    // place.
    EXPECT_EQ(Heights(), "-84 0");
    EXPECT_EQ(Amount(BarTypes::Materials).color, writing);
    EXPECT_EQ(bars->GetCurrencyBar(BarTypes::Materials).Get<engine::Image>()->color, engine::WHITE);
}

TEST_F(BarsTest, ATapWhileABarSlidesDoesNotHoldItUp) {
    bars->Toggle(true);
    // The slide is still under way at 0.2 s, and 0.7 s in all are enough for it, so the tap may
    // neither stop nor delay it.
    tests::RunSeconds(0.2f);
    Tap(bars->GetCurrencyBar(BarTypes::Coins).Owner());
    tests::RunSeconds(0.5f);
    EXPECT_EQ(Heights(), "-84 0");
}
