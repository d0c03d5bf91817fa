/*
 * Runs a small but complete interface, a kitchen with popups, bars, buttons, a battery and a fade,
 * and checks how its managers work together. The fixture writes the layout and the offers as
 * content, sets coins and energy, and only then initialises the manager. Tests open popups through
 * it or by tapping, with rewards arriving as notes in place of real goods. Two tests also put a
 * fake ad network behind the ad services and have to keep updating these by hand.
 */
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/Shared/Interface/UIManagerBase.h"

#include "engine/app/Screen.h"
#include "engine/base/Random.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/AppConfig.h"
#include "game/Shared/Interface/Popups/AdPopupBase.h"
#include "tests/framework/AdNetwork.h"
#include "tests/game/Interface/InterfaceStage.h"

using engine::Object;
using Shared::UIElement;
using testing::ElementsAre;

namespace tests {

/// Hands out every reward as a note.
class KitchenUI : public Shared::UIManagerBase {
public:
    FIELDS(KitchenUI, Shared::UIManagerBase)

protected:
    // The note holds the type and the amount, such as "EnergyAdPopup 2", so a reward given twice
    // shows up as two notes.
    void HandleAdPopupReward(UIElement type, bool) override {
        Notes().push_back(fmt::format("{} {}", engine::NameOf(type), *Popups().FindAdPopupReward(type)));
    }
};

}  // namespace tests

namespace {

// A "." refers to the object itself, as all the managers sit on the root beside KitchenUI. Both ad
// popups come from one template and differ only by the replaced type. The fade and the popups are
// siblings, which lets the fade be moved below any of them.
constexpr const char* KITCHEN = R"({
  "name": "Kitchen", "rect": { "anchorMin": [0, 0], "anchorMax": [1, 1], "size": [0, 0] },
  "Tests.KitchenUI": {
    "popupsManager": ".", "buttonsManager": ".", "barsManager": ".", "battery": "battery", "hint": "hint",
    "transparentFade": "fade", "soundsPack": null
  },
  "Shared.PopupsManagerBase": { "popups": ["energy", "materials", "shop"], "defaultRewardsData": "Offers" },
  "Shared.ButtonsManagerBase": { "mainButtons": ["shopButton"] },
  "Shared.BarsManagerBase": { "coinsBar": "coins", "materialsBar": "materialsBar", "hidePosY": 90, "showPosY": -84, "fallbackBar": "Coins" },
  "children": [
    { "name": "shopButton", "template": "templates/ui/YellowRoundButton", "rect": { "position": [-800, 0] } },
    { "name": "coins", "template": "templates/ui/CurrencyBar" },
    { "name": "materialsBar", "template": "templates/ui/CurrencyBar" },
    { "name": "battery", "template": "templates/ui/Battery", "rect": { "position": [900, -600] } },
    { "name": "fade", "template": "templates/ui/Fade" },
    { "name": "shop", "active": false, "rect": { "size": [1000, 800] },
      "Shared.PopupBase": { "type": "ShopPopup", "scalableRect": "shop/window", "closeButton": "shop/window/CloseButton" },
      "children": [{ "name": "window", "template": "templates/ui/Window" }] },
    { "name": "energy", "template": "templates/ui/AdPopup" },
    { "name": "materials", "template": "templates/ui/AdPopup",
      "replace": { "Shared.CurrencyAdPopup.type": "MaterialAdPopup" } },
    { "name": "hint", "template": "templates/ui/Hint" }
  ]
})";

// The energy offer promises 5 for 50 coins, but the reward is cut to the room left in the battery.
constexpr const char* OFFERS = R"({
  "class": "Shared.AdPopupDataHolder",
  "popups": {
    "EnergyAdPopup": { "rewardAmount": 5, "isFallbackEnabled": true, "price": 50, "priceBoost": 25 },
    "MaterialAdPopup": { "rewardAmount": 10, "isFallbackEnabled": true, "price": 20, "priceBoost": 10 }
  }
})";

class UIManagerTest : public tests::InterfaceStage {
protected:
    UIManagerTest() {
        [[maybe_unused]] static const bool isKnown =
            (engine::Types::Register<tests::KitchenUI>("Tests"), true);
        // Both files and the type must be in place before the template is opened, since it names
        // them.
        Write(content / "Kitchen.template.json", KITCHEN);
        Write(content / "Offers.json", OFFERS);
        ui = &engine::Assets::Open<engine::Template>("Kitchen")->Copy<tests::KitchenUI>(canvas);
        Saved().PlayerData().SetCoins(60);
        // With a capacity of 10 this leaves room for 2, and 60 coins pay for one energy offer but
        // not for two.
        Saved().HubData().energy.SetEnergy(8);
        ui->Init(10);
        ui->Bars().Init(nullptr);
        ui->Bars().Toggle(true);
        tests::RunSeconds(1);
    }

    Object& Find(const std::string& name) const { return *ui->Owner().FindChild(name); }

    /// The element that lies directly over the fade; none while there is no fade.
    std::string BroughtOut() const {
        const Object& fade = Find("fade");
        // Children further back in the list are drawn over earlier ones, so the next sibling is
        // the one brought out. While the fade is active, something must follow it.
        return fade.IsActive() ? ui->Owner().Children()[static_cast<size_t>(fade.SiblingIndex()) + 1]->Name()
                               : "none";
    }

    tests::KitchenUI* ui;
};

}  // namespace

TEST_F(UIManagerTest, TheFadeLiesBelowTheUppermostPopupAndGoesWithTheLast) {
    ui->ShowHint(engine::RectOf(Find("shopButton")));
    ui->Popups().TryOpenPopup(UIElement::ShopPopup);
    // Opening a popup also takes the hint away.
    EXPECT_FALSE(ui->IsHintVisible());
    EXPECT_TRUE(ui->TryOpenEnergyPopup());
    // A popup that is already open cannot be opened again.
    EXPECT_FALSE(ui->TryOpenEnergyPopup());
    tests::RunSeconds(1);
    EXPECT_EQ(BroughtOut(), "energy");
    Tap(Find("energy/window/CloseButton"));
    // Checked right after the tap: the fade moves below the shop at once, while the energy popup
    // is still closing.
    EXPECT_EQ(BroughtOut(), "shop");
    tests::RunSeconds(1);
    EXPECT_FALSE(ui->Popups().IsPopupOpened(UIElement::EnergyAdPopup));
    Tap(Find("shop/window/CloseButton"));
    // Opened while the shop is closing. The end of that closing must not take away the fade that
    // the new popup needs.
    ui->Popups().TryOpenPopup(UIElement::MaterialAdPopup);
    tests::RunSeconds(1);
    EXPECT_EQ(BroughtOut(), "materials");
    ui->HideUI();
    // After HideUI no popup opens any more, and the one that was open goes together with the fade.
    EXPECT_FALSE(ui->Popups().TryOpenPopup(UIElement::ShopPopup));
    tests::RunSeconds(1);
    EXPECT_EQ(BroughtOut(), "none");
}

TEST_F(UIManagerTest, TheFadeLeavesARowOfButtonsAsItIs) {
    Object& row = Object::Create("row", &ui->Owner(), std::make_unique<engine::RectTransform>());
    row.Add<engine::LayoutGroup>();
    engine::Object& claw = Place("YellowRoundButton", {0, 0}, &row);
    engine::Object& map = Place("YellowRoundButton", {0, 0}, &row);
    tests::RunFrames(1);
    const engine::Vec2 place = engine::ScreenCentre(claw);
    // If the map were brought out by changing the order or the members of the row, the layout
    // group would arrange it anew and the claw would move.
    Find("fade").Get<Shared::TransparentFade>()->Show(map, 0.5f);
    tests::RunSeconds(1);
    EXPECT_EQ(engine::ScreenCentre(claw), place);
}

TEST_F(UIManagerTest, SellsARewardOnceForAllFingersAndNeverForMoreThanThePlayerHas) {
    ASSERT_TRUE(ui->TryOpenEnergyPopup());
    tests::RunSeconds(0.6f);
    Tap(Find("energy/window/buy"));
    // The popup ignores the tap this soon after opening, so no coins are spent.
    EXPECT_EQ(Saved().PlayerData().Coins(), 60) << "nobody can have read the offer yet";
    tests::RunSeconds(1);
    // The energy is 8 of 10, so 2 are offered instead of the 5 in the data.
    EXPECT_EQ(Find("energy/window/ribbon/title").Get<engine::Text>()->Content(), "Get 2");
    const engine::Vec2 buy = engine::ScreenCentre(Find("energy/window/buy"));
    // Both fingers go down within one frame and up within one frame, the hardest case for selling
    // just once.
    for (const int finger : {0, 1}) {
        engine::Touches::Down(finger, buy);
    }
    tests::RunFrames(1);
    for (const int finger : {0, 1}) {
        engine::Touches::Up(finger);
    }
    tests::RunSeconds(1);
    EXPECT_THAT(tests::TakeNotes(), ElementsAre("EnergyAdPopup 2"));
    // One sale: 60 - 50 = 10.
    EXPECT_EQ(Saved().PlayerData().Coins(), 10);
    // The 10 coins left cannot pay the price of 50 again.
    EXPECT_FALSE(ui->TryOpenEnergyPopup());
}

TEST_F(UIManagerTest, RewardsOnlyWhoWatchesTheAdToItsEnd) {
    // Static, so that the network outlives the test's body, as the ad services do.
    static tests::AdNetwork network;
    // The configuration has to be written before AppConfig::Init reads it.
    Write(data / "app_config.json", tests::AdNetwork::CONFIG);
    Varnholt::AdServices::AddService(network);
    Varnholt::AppConfig::Init();
    Varnholt::AdServices::Init();
    const auto update = [] {
        Varnholt::AppConfig::Update();
        Varnholt::AdServices::Update();
    };
    // Configuration and ad arrive over several updates, so the test waits until the button could
    // show one.
    while (!Varnholt::AdServices::CanShowAd(Varnholt::AdLocation::KEYWORD_WATCH_AD_BUTTON)) {
        update();
    }
    ASSERT_TRUE(ui->TryOpenEnergyPopup());
    tests::RunSeconds(1);
    // The broken-off ad comes first. It must leave the popup open, which the second round checks
    // at its start, and give nothing, so a single note remains at the end.
    for (const bool isCompleted : {false, true}) {
        EXPECT_TRUE(ui->Popups().IsPopupOpened(UIElement::EnergyAdPopup));
        Tap(Find("energy/window/watch"));
        ASSERT_EQ(network.GetState(), Varnholt::AdService::State::ShowingAd);
        network.AdCompleted(isCompleted);
        update();  // tells the popup
        update();  // and has the next one ready
        tests::RunSeconds(1);
    }
    EXPECT_THAT(tests::TakeNotes(), ElementsAre("EnergyAdPopup 2"));
    EXPECT_FALSE(ui->Popups().IsPopupOpened(UIElement::EnergyAdPopup));
}

TEST_F(UIManagerTest, APriceSignCanAskAgainAndAgain) {
    static tests::AdNetwork network;
    std::string config = tests::AdNetwork::CONFIG;
    // Replaces the first "true", four letters long, in a copy of the configuration. If there were
    // none, replace would throw.
    config.replace(config.find("true"), 4, "false");  // no film for any reward
    Write(data / "app_config.json", config);
    Varnholt::AdServices::AddService(network);
    Varnholt::AppConfig::Init();
    Varnholt::AdServices::Init();
    while (Varnholt::AdServices::GetState() != Varnholt::AdServices::State::Enabled) {
        Varnholt::AppConfig::Update();
        Varnholt::AdServices::Update();
    }
    const auto& popup = *ui->Popups().FindPopup<Shared::AdPopupBase>(UIElement::EnergyAdPopup);
    // Asking for the price must work without an ad and must not log an error by itself, as a price
    // sign may ask in every frame.
    EXPECT_EQ(popup.FindPrice(), 50);
    EXPECT_EQ(engine::LoggedErrors(), 0) << "the studio hears of it when somebody wants the film";
}

TEST_F(UIManagerTest, AChildWhoTapsWildlyNeverGetsStuck) {
    // One tap opens two popups at once, the energy popup above the shop, which puts the order of
    // opening and closing under strain.
    Find("shopButton").Get<Shared::BaseUIButton>()->Clicked.Subscribe(ui, [this] {
        ui->Popups().TryOpenPopup(UIElement::ShopPopup);
        ui->TryOpenEnergyPopup();
    });
    int openings = 0;
    // Counted to prove later that the random taps really opened popups.
    ui->Popups().PopupOpening.Subscribe(ui, [&](auto...) { ++openings; });
    const auto somewhere = [] {
        return engine::Vec2(engine::Random::Unit(), engine::Random::Unit()) * engine::Screen::Size();
    };
    for (int i = 0; i < 5000; ++i) {
        const int finger = engine::Random::Below(3);
        const char* const favourites[] = {"shopButton", "shop/window/CloseButton",
                                          "energy/window/CloseButton", "coins"};
        const Object& target = Find(favourites[engine::Random::Below(4)]);
        // About half of the taps aim at a button, but only if it is active; the others land
        // anywhere on the screen.
        const bool isAimed = engine::Random::CoinToss() && target.IsActive();
        // Lifted first, so that a finger never goes down twice in a row.
        engine::Touches::Up(finger);
        engine::Touches::Down(finger, isAimed ? engine::ScreenCentre(target) : somewhere());
        // From 0 to 7 frames pass. With 0 the next touch falls into the same frame as this one.
        tests::RunFrames(engine::Random::Below(8));
    }
    for (const int finger : {0, 1, 2}) {
        engine::Touches::Up(finger);
    }
    tests::RunSeconds(2);
    // The energy popup comes first because it lies above the shop when a tap has opened both.
    for (const char* popup : {"energy", "shop"}) {
        if (Find(popup).IsActive()) {
            Tap(Find(popup + std::string("/window/CloseButton")));
            tests::RunSeconds(1);
        }
    }
    EXPECT_GT(openings, 100);
    EXPECT_EQ(BroughtOut(), "none");
    // With all fingers lifted, no button may still believe that it is pressed, or it would block
    // the others.
    EXPECT_FALSE(ui->Buttons().IsPressingAnyButton());
    Tap(Find("shopButton"));
    // The interface still answers an ordinary tap after all this.
    EXPECT_TRUE(ui->Popups().IsPopupOpened(UIElement::ShopPopup));
    EXPECT_EQ(engine::LoggedErrors(), 0);
}
