#include "engine/content/Template.h"
#include "engine/interface/Interface.h"
#include "engine/objects/World.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Console/ContentAds.h"
#include "framework/Base/Console/ContentGeneral.h"
#include "framework/Base/Performance/PerformancePopUp.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/Snapshots/GameSnapshotController.h"
#include "framework/Types.h"
#include "framework/VarnAds/VarnAds.h"
#include "tests/framework/AdNetwork.h"
#include "tests/framework/Device.h"

using namespace Varnholt;

namespace {

struct RealContent {
    const std::filesystem::path real = std::filesystem::absolute(engine::ContentFiles::Folder());
};

/// The tabs as testers see them, in a game with one ad network and three A/B tests.
struct ConsoleTabsTest : RealContent, tests::Device {
    tests::AdNetwork network;

    ConsoleTabsTest() {
        for (const char* folder : {"templates", "fonts"}) {
            std::filesystem::create_directory_symlink(real / folder, content / folder);
        }
        Write(
            content / "Switch.template.json",
            R"({ "name": "Switch", "Varnholt.PerformanceSwitch": { "popUpTemplate": "templates/console/PerformancePopUp" } })");
        std::string config = tests::AdNetwork::CONFIG;
        config.insert(config.rfind("\"ads_enabled\""), R"("ab_tests": {"tests": [
            {"test_id": 3, "percentage": 0.125, "enabled_countries": "DE;FR", "variants": [{"variant_id": 7, "parameters": "fast"}]},
            {"test_id": 4, "variants": []},
            {"test_id": 5}]}, )");
        Write(data / "app_config.json", config);
    }

    void PlayWithTabs(const std::function<void()>& run, int errors = 0) {
        Play([&] {
            engine::Interface::Register();
            RegisterTypes();
            AdServices::AddService(network);
            engine::Assets::Open<engine::Template>("Switch")->Copy();
            PlaySeconds(2);
            SavedData::SetString("varn_pulse_pseudo_id_long", "-7");
            SavedData::SetDouble("varn_pulse_percentage", 0.25);
            for (const char* tab :
                 {"AdsTab", "StatsTab", "SDKDebuggingTab", "GeneralTab", "ABTab", "VarnPulseTab"}) {
                engine::Assets::Open<engine::Template>(std::string("templates/console/") + tab)
                    ->Copy()
                    .SetName(tab);
            }
            PlaySeconds(0.1f);
            run();
            EXPECT_EQ(engine::LoggedErrors(), errors) << Log();
        });
    }

    static engine::Object& Find(const std::string& path) {
        engine::Object* found = engine::World::Instance().Find(path);
        return found ? *found : throw std::runtime_error("There is no " + path);
    }
    static std::string TextOf(const engine::Object& object) {
        return object.GetInChildren<engine::Text>()->Content();
    }
    static std::string TextOf(const std::string& path) { return TextOf(Find(path)); }
    static void Press(const std::string& path) {
        Find(path).Get<engine::Button>()->Clicked.Raise();
        PlaySeconds(0.1f);
    }
    static engine::Object& Row(const std::string& tab, size_t index) {
        return *Find(tab + "/view/rows").Children().at(index);
    }
};

}  // namespace

TEST_F(ConsoleTabsTest, TellHowThingsStand) {
    PlayWithTabs([] {
        const struct {
            const char* path;
            const char* text;
        } cases[] = {
            {"AdsTab/view/rows/facts/consent",
             "Age over kids protection limit: False\nConsent to collect data: False"},
            {"AdsTab/view/rows/row/title",
             "Network, type: video, max load attempts: unlimited, loads left: unlimited, next load: 0.00s."},
            {"AdsTab/view/rows/row/state", "Loaded"},
            {"AdsTab/view/rows/row/disable", "Disable"},
            {"StatsTab/view/rows/timeout", "Forced Ads Timeout: Ready To Show"},
            {"StatsTab/view/rows/total", "Total Ads Shown: 0"},
            {"SDKDebuggingTab/view/rows/row/title", "StatsTracker"},
            {"SDKDebuggingTab/view/rows/row/switch", "Disabled"},
            {"GeneralTab/buttons/popUp", "Enable Pop Up"},
            {"GeneralTab/view/rows/speed/field", "1"},
            {"ABTab/view/rows/test/head/title", "Test 3, countries: DE;FR, players: 12.50 %, variants: 1"},
            {"ABTab/buttons/test", "0"},
            {"VarnPulseTab/user/id", "User ID: -7"},  // although no service answers
            {"VarnPulseTab/user/percentage", "0.25"},
        };
        for (const auto& each : cases) {
            EXPECT_EQ(TextOf(each.path), each.text) << each.path;
        }
        const std::shared_ptr<AdData> ad = AdServices::UniqueAds().front();
        ad->state = AdData::State::Empty;
        ad->maxAttempts = ad->attempt = 3;
        PlaySeconds(0.1f);
        EXPECT_EQ(TextOf("AdsTab/view/rows/row/title"),
                  "Network, type: video, max load attempts: 3, loads left: 0, next load: next session.");
    });
}

TEST_F(ConsoleTabsTest, ChangeWhatATesterWants) {
    PlayWithTabs([this] {
        Press("AdsTab/view/rows/row/disable");
        EXPECT_EQ(network.GetState(), AdService::State::Disabled);
        Press("AdsTab/view/rows/row/disable");
        Press("AdsTab/view/rows/row/state");
        EXPECT_EQ(network.GetState(), AdService::State::ShowingAd);
        Press("AdsTab/view/rows/row/disable");  // ends it
        EXPECT_EQ(network.GetState(), AdService::State::Enabled);

        ASSERT_TRUE(AdServices::ShowAd(AdLocation::KEYWORD_WATCH_AD_BUTTON));
        const std::shared_ptr<AdData> next = AdServices::UniqueAds().front();
        next->SetLoaded();
        Press("AdsTab/view/rows/row/state");
        EXPECT_EQ(next->state, AdData::State::Loaded) << "its end would pay for the film that is on";

        Press("SDKDebuggingTab/view/rows/row/switch");
        EXPECT_EQ(TextOf("SDKDebuggingTab/view/rows/row/switch"), "Enabled");
        EXPECT_TRUE(SDKDebug::IsServiceInTestMode(SDKDebug::ServiceName::StatsTracker));

        Press("ABTab/view/rows/test/head/expand");
        Press("ABTab/view/rows/test/variants/row/assign");
        EXPECT_EQ(TextOf("ABTab/buttons/test") + "/" + TextOf("ABTab/buttons/variant"), "3/7");
        EXPECT_EQ(ABTesting::Current().variantParameters, "fast");
        // Without variants there is still the test itself; without even a list there is nothing to assign.
        EXPECT_TRUE(Row("ABTab", 1).FindChild("head/assign")->IsActive());
        EXPECT_FALSE(Row("ABTab", 2).FindChild("head/assign")->IsActive());

        auto& speed = *Find("GeneralTab/view/rows/speed/field").Get<engine::TextField>();
        for (const auto& [typed, scale] : std::initializer_list<std::pair<const char*, float>>{
                 {"2", 2}, {"abc", 2}, {"nan", 2}, {"", 2}, {"10", 5}, {"0.1", 0.25f}}) {
            speed.Ended.Raise(typed);
            EXPECT_EQ(engine::Time::Scale(), scale) << typed;
        }
        Press("GeneralTab/view/rows/speed/faster");
        EXPECT_EQ(speed.Content(), "0.50");
    });
    PlayWithTabs([] { EXPECT_EQ(ABTesting::Current().variantId, 7); });
}

TEST_F(ConsoleTabsTest, SnapshotsAreSortedAndTheirServiceWantsALogin) {
    Write(content / "Online.template.json",
          R"({ "template": "templates/console/SavedDataTab", "name": "Online",
               "Varnholt.ContentSavedData": { "storageType": "Online" } })");
    const auto useTabs = [] {
        for (const char* name : {"b", "C", "a"}) {
            GameSnapshotController::CreateSnapshot(name, SnapshotStorageType::Local);
        }
        engine::Assets::Open<engine::Template>("templates/console/SavedDataTab")->Copy().SetName("Local");
        Press("Local/buttons/sortBy");
        Press("Local/buttons/sortBy/options/Name");
        EXPECT_EQ(TextOf("Local/buttons/sortBy"), "Name");
        EXPECT_TRUE(TextOf(Row("Local", 0)).ends_with(" C"));
        Press("Local/buttons/order/options/ASC");
        EXPECT_TRUE(TextOf(Row("Local", 0)).ends_with(" a"));

        engine::Assets::Open<engine::Template>("Online")->Copy();
        Press("Online/login/panel/login");
        EXPECT_EQ(TextOf("Online/login/panel/info"), "Username/password cannot be empty.");
        Find("Online/login/panel/user").Get<engine::TextField>()->SetText("tester");
        Find("Online/login/panel/password").Get<engine::TextField>()->SetText("secret");
        Press("Online/login/panel/login");
        EXPECT_EQ(TextOf("Online/login/panel/info"), "Failed communicating with server.");
        EXPECT_EQ(TextOf("Online/info"), "Failed communicating with server.");
    };
    PlayWithTabs(useTabs, 1);  // the log tells of the connection too
}

TEST_F(ConsoleTabsTest, TheHouseAdsAreAsTestersWantThem) {
    struct Library : VarnAdsLibrary {
        std::string calls;

        Answer Call(const std::string& method, const Arguments& arguments) override {
            calls += method;
            for (const Argument& each : arguments) {
                std::visit([this](const auto& value) { calls += fmt::format(" {}", value); }, each);
            }
            calls += "; ";
            return method == "getFilters" ? Answer{"cats", "dogs"} : Answer();
        }
    };
    PlayWithTabs([] {
        static Library library;
        VarnAdsLibrary::SetImplementation(library);
        Find("Varnholt").Add<VarnAds>();
        VarnAds::Connect();
        VarnAds::Init();
        engine::Assets::Open<engine::Template>("templates/console/VarnAdsTab")->Copy().SetName("HouseAds");
        PlaySeconds(0.1f);
        EXPECT_EQ(TextOf("HouseAds/filters"), "cats\ndogs\n");

        library.calls.clear();
        Press("HouseAds/cappings/game");
        EXPECT_TRUE(Find("HouseAds/cappings/game/box/tick").IsActive());
        Press("HouseAds/cappings/game");
        EXPECT_FALSE(Find("HouseAds/cappings/game/box/tick").IsActive());
        Press("HouseAds/cached/playable");
        Press("HouseAds/filter/add");
        EXPECT_EQ(TextOf("HouseAds/message"), "Ad Filter cannot be empty.");
        Find("HouseAds/filter/input").Get<engine::TextField>()->SetText("birds");
        Press("HouseAds/filter/add");
        EXPECT_EQ(TextOf("HouseAds/message"), "Successfully added filter.");
        Press("HouseAds/campaign/clear");
        EXPECT_EQ(library.calls,
                  "setGameCappingState true; setGameCappingState false; showCachedPlayable; getFilters; "
                  "addFilter birds; getFilters; setTargetAdCampaign ; getTargetAdCampaign; ");
    });
}

TEST_F(ConsoleTabsTest, ThePerformancePopUpComesAgainWhileItIsLeftOn) {
    SetSetting("/console/unlockDigest", "of some code");
    PlayWithTabs([] {
        Press("GeneralTab/buttons/popUp");
        PlaySeconds(2);
        EXPECT_EQ(TextOf("PerformancePopUp/panel/frames").substr(0, 5), "FPS: ");
        EXPECT_THAT(TextOf("PerformancePopUp/panel/memory"),
                    testing::MatchesRegex("Memory: [ 0-9]+ MB / [ 0-9]+ MB \\([ 0-9][0-9]\\.[0-9] %\\)"));
        EXPECT_EQ(Find("PerformancePopUp/panel/frames/marker").Get<engine::Image>()->color,
                  (engine::Color{0, 1, 0, 1}));
        const float height = engine::RectOf(Find("PerformancePopUp/panel")).Size().y;
        Press("PerformancePopUp/panel/expand");
        EXPECT_GT(engine::RectOf(Find("PerformancePopUp/panel")).Size().y, height + 200);
        // A fifth of the way into the middle band, which lies on one of 30 and is itself 30 high.
        const auto& line = *Find("PerformancePopUp/panel/frames").GetInChildren<UILineRenderer>();
        EXPECT_NEAR(line.HeightOf(18), 36, 0.01f);
    });
    SetSetting("/console/unlockDigest", "");
    PlayWithTabs([] {
        EXPECT_EQ(engine::World::Instance().Find("PerformancePopUp"), nullptr) << "nobody could end it";
    });
    SetSetting("/console/unlockDigest", "of some code");
    PlayWithTabs([] {
        EXPECT_TRUE(Find("PerformancePopUp").IsActive());
        Press("GeneralTab/buttons/popUp");
        EXPECT_FALSE(Find("PerformancePopUp").IsActive());
    });
    PlayWithTabs([] { EXPECT_EQ(engine::World::Instance().Find("PerformancePopUp"), nullptr); });
}
