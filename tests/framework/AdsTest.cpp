/*
 * Plays short games against fake ad networks and checks what AdServices, the analytics helpers and
 * two ad components make of a configuration. A test typically writes the JSON, starts a game,
 * hands its networks to AdServices and lets frames run, since reading the configuration and
 * loading ads takes some. Then it asks for ads by keyword and ends them itself through
 * AdCompleted. Networks are static locals, because the services hold on to their addresses, so a
 * network declared inside a loop keeps its fields from one pass to the next.
 */
#include <set>
#include <sstream>

#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AnalyticsHelper.h"
#include "framework/Base/Ads/InGameAdUnitClickHandler.h"
#include "framework/Base/Ads/PanelAdController.h"
#include "framework/Base/AdsPerMinuteTracker.h"
#include "framework/Base/PrivacySettings.h"
#include "tests/framework/AdNetwork.h"
#include "tests/framework/Device.h"

using namespace Varnholt;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A network that fails for as long as the test wants, and notes when it was asked.
struct FailingNetwork : tests::AdNetwork {
    std::vector<int> secondsOfLoads;
    bool isAnswering = true;

    // Marks the ad as loading, then either reports at once that there is none or leaves it
    // hanging. AdServices sees a quick failure in the first case and a silent network in the
    // second. The result is true in both, so the failure shows in the state of the ad alone.
    bool LoadAd(const std::shared_ptr<AdData>& ad, const AdPreferences&) override {
        secondsOfLoads.push_back(static_cast<int>(std::lround(engine::Time::RealNow())));
        ad->SetStartedLoading();
        if (isAnswering) {
            ad->SetEmpty();
        }
        return true;
    }
};

// PlayWith treats a logged error as a failure, so a test that plays through it also checks that
// its scenario logs none, even where a network throws.
struct AdsTest : tests::Device {
    /// Begins the game with a configuration and waits until it was read.
    template <class Run>
    void PlayWith(const std::string& config, Run run) {
        Write(data / "app_config.json", config);
        Play([&] {
            engine::Time::SetUtcNow(engine::Time::UtcNow());
            run();
            EXPECT_EQ(engine::LoggedErrors(), 0);
        });
    }

    // Pastes the pieces in as raw text. settings and network land behind an existing member, so
    // they begin with a comma, or with the braces that close what is still open. network goes into
    // the settings of network 7, not of 4. ads replaces the whole list of places and brings no
    // outer brackets.
    static std::string ConfigWith(const std::string& settings, const std::string& network = "",
                                  const std::string& ads = R"(
            {"keyword": "watch_ad_button", "ad": [{"type": "video", "enabled": true, "ad_network_id": 7, "key": "a"}]},
            {"keyword": "branch_start_end", "ad": [{"type": "interstitial", "enabled": true, "ad_network_id": 7, "key": "b"}]},
            {"keyword": "start_panel", "ad": [{"type": "static", "enabled": true, "ad_network_id": 7, "key": "c"}]})") {
        // ads_enabled is written before settings, so a test can switch ads off by repeating the
        // key. With "ads_enabled": false the object has the key twice, and the later value counts.
        return R"({"ads": [)" + ads + R"(], "ad_networks": [
            {"ad_network_id": 7, "title": "Seven", "settings": {"enabled": true)" +
               network + R"(}},
            {"ad_network_id": 4, "title": "Four", "settings": {"enabled": true}}],
            "settings": {"ads_enabled": true)" +
               settings + "}}";
    }
};

constexpr const char* BOTH = R"(, "rewarded_ads_enabled": true, "interstitial_ads_enabled": true)";

}  // namespace

// Runs one game per row. Videos depend on rewarded_ads_enabled, interstitial and static ads on
// interstitial_ads_enabled. With the full identifier the static panel is all that remains although
// both switches are on. The place called start has no entry in the configuration, so it must be
// missing from the results.
TEST_F(AdsTest, AnAdShowsOnlyWhereTheConfigurationLetsIt) {
    const struct {
        const char* settings;
        const char* identifier;
        std::vector<std::string> shown;
    } cases[] = {
        {BOTH, "com.varnholt.pombits.free", {"watch_ad_button", "branch_start_end", "start_panel"}},
        {R"(, "rewarded_ads_enabled": true)", "com.varnholt.pombits.free", {"watch_ad_button"}},
        {R"(, "interstitial_ads_enabled": true)",
         "com.varnholt.pombits.free",
         {"branch_start_end", "start_panel"}},
        {BOTH, "com.varnholt.pombits.full", {"start_panel"}},
        {R"(, "ads_enabled": false)", "com.varnholt.pombits.free", {}},
    };
    for (const auto& each : cases) {
        SetSetting("/app/identifier", each.identifier);
        PlayWith(ConfigWith(each.settings), [&] {
            static tests::AdNetwork network;
            AdServices::AddService(network);
            PlaySeconds(0.2f);
            std::vector<std::string> shown;
            for (const char* place : {"watch_ad_button", "branch_start_end", "start_panel", "start"}) {
                if (AdServices::CanShowAd(place)) {
                    shown.push_back(place);
                }
            }
            EXPECT_EQ(shown, each.shown) << each.settings << each.identifier;
        });
    }
}

// The interstitial comes first by priority, 1 against 2, but its type is off because
// interstitial_ads_enabled isn't given. ShowAd must go on to the video instead of leaving the
// place empty.
TEST_F(AdsTest, ATypeThatIsSwitchedOffLeavesItsPlaceToAnother) {
    const std::string ads = R"({"keyword": "k", "ad": [
        {"type": "interstitial", "enabled": true, "ad_network_id": 7, "priority": 1, "key": "a"},
        {"type": "video", "enabled": true, "ad_network_id": 7, "priority": 2, "key": "b"}]})";
    PlayWith(ConfigWith(R"(, "rewarded_ads_enabled": true)", "", ads), [] {
        static tests::AdNetwork network;
        AdServices::AddService(network);
        PlaySeconds(0.2f);
        ASSERT_TRUE(AdServices::ShowAd("k"));
        EXPECT_EQ(network.adShowing->type, AdData::TYPE_VIDEO);
    });
}

// allow_no_comp is set for network 7 and missing for 4. With the saved value 0 both units are
// listed; with 1 the unit of network 4 drops out, although that network was added and is enabled.
TEST_F(AdsTest, OlderPlayersSeeOnlyNetworksThatAreMeantForThem) {
    const std::string ads = R"({"keyword": "k", "ad": [
        {"type": "video", "enabled": true, "ad_network_id": 7, "key": "seven"},
        {"type": "video", "enabled": true, "ad_network_id": 4, "key": "four"}]})";
    for (const bool isOlder : {false, true}) {
        PlayWith(ConfigWith(BOTH, R"(, "allow_no_comp": true)", ads), [&] {
            static tests::AdNetwork seven;
            static tests::AdNetwork four(SERVICE_KIDOZ);
            AdServices::AddService(seven);
            AdServices::AddService(four);
            SavedData::SetInt("age_over_kids_protection_limit", isOlder);
            PlaySeconds(0.2f);
            std::vector<std::string> units;
            for (const auto& each : AdServices::UniqueAds()) {
                units.push_back(each->key);
            }
            EXPECT_EQ(units, isOlder ? std::vector<std::string>{"seven"}
                                     : std::vector<std::string>({"seven", "four"}));
        });
    }
}

// Checks both sides of each limit. With first_ad_delay 30 the forced ad is refused after 29
// seconds and allowed after 31. The rewarded ad then starts next_ad_delay 50, so it is refused
// after 49 more seconds and allowed after 51.
TEST_F(AdsTest, ForcedAdsKeepTheirDistance) {
    PlayWith(ConfigWith(std::string(BOTH) + R"(, "first_ad_delay": 30, "next_ad_delay": 50)"), [] {
        static tests::AdNetwork network;
        AdServices::AddService(network);
        const std::string forced = AdLocation::KEYWORD_BRANCH_START_END;
        PlaySeconds(29);
        EXPECT_FALSE(AdServices::CanShowAd(forced));
        PlaySeconds(2);
        EXPECT_TRUE(AdServices::CanShowAd(forced));
        ASSERT_TRUE(AdServices::ShowAd(AdLocation::KEYWORD_WATCH_AD_BUTTON));
        // The fake keeps its ad open until this call. Without it the later refusal could come from
        // the running ad and would prove nothing about the delay.
        network.AdCompleted(true);
        PlaySeconds(49);
        EXPECT_FALSE(AdServices::CanShowAd(forced)) << "any ad holds the next forced one back";
        PlaySeconds(2);
        EXPECT_TRUE(AdServices::CanShowAd(forced));
    });
}

TEST_F(AdsTest, ANetworkThatFailsIsAskedLessAndLess) {
    PlayWith(
        ConfigWith(BOTH, R"(, "max_rewarded_video_attempts": 5)",
                   R"({"keyword": "k", "ad": [{"type": "video", "enabled": true, "ad_network_id": 7}]})"),
        [] {
            static FailingNetwork network;
            AdServices::AddService(network);
            PlaySeconds(120);
            // The gaps double: 3, 6, 12 and 24 seconds. A sixth attempt would be due at 45 + 48 =
            // 93, within the 120 seconds played, so its absence shows that
            // max_rewarded_video_attempts ended the row.
            EXPECT_THAT(network.secondsOfLoads, ElementsAre(0, 3, 9, 21, 45));
        });
    PlayWith(
        ConfigWith(BOTH, "",
                   R"({"keyword": "k", "ad": [{"type": "video", "enabled": true, "ad_network_id": 7}]})"),
        [] {
            static FailingNetwork network;
            network.isAnswering = false;
            AdServices::AddService(network);
            PlaySeconds(30);
            // The time of silence comes on top of the doubling wait: 0 + 10 + 3 = 13, then 13 + 10
            // + 6 = 29. The next attempt would be due at 51, after the end.
            EXPECT_THAT(network.secondsOfLoads, ElementsAre(0, 13, 29)) << "10 s of silence are a failure";
        });
}

TEST_F(AdsTest, TheNetworkOfTheTestersHearsWhatTheConfigurationSaysOfIt) {
    // Closes the settings and the entry of network 7, then opens an entry for 100 and leaves its
    // two braces open, because ConfigWith writes the closing ones behind this text.
    const std::string network = R"(}}, {"ad_network_id": 100, "title": "Cards", "settings": {"enabled": true,
        "max_rewarded_video_attempts": 3)";
    const std::string ads = R"({"keyword": "k", "ad": [
        {"type": "video", "enabled": true, "ad_network_id": 100}]})";
    PlayWith(ConfigWith(BOTH, network, ads), [] {
        PlaySeconds(0.2f);
        AdServices::SetupTestAds();
        // The test network joined after the configuration had been read. Going back to
        // LoadingConfig applies it again, which gives the newcomer its title, its attempts and its
        // unit.
        AdServices::SetState(AdServices::State::LoadingConfig);
        PlaySeconds(0.2f);
        ASSERT_EQ(AdServices::UniqueAds().size(), 1u);
        EXPECT_EQ(AdServices::UniqueAds().front()->adService->title, "Cards");
        EXPECT_EQ(AdServices::UniqueAds().front()->maxAttempts, 3);
    });
}

// The broken network is added first, so an exception that escaped from a loop over the networks
// would keep the other one from being called. The other keeps a set, which sorts the names and
// merges the many updates into one entry.
TEST_F(AdsTest, ANetworkThatThrowsStopsNobodyElse) {
    struct Broken : tests::AdNetwork {
        void Update() override { throw std::runtime_error("update"); }
        void OnApplicationPause(bool) override { throw std::runtime_error("pause"); }
        void HidePanelAd(bool) override { throw std::runtime_error("panel"); }
        void HideBannerAd() override { throw std::runtime_error("banner"); }
        void StopShowing() override { throw std::runtime_error("stop"); }
    };
    struct Other : tests::AdNetwork {
        using AdNetwork::AdNetwork;
        std::set<std::string> heard;
        void Update() override { heard.insert("update"); }
        void OnApplicationPause(bool) override { heard.insert("pause"); }
        void HidePanelAd(bool) override { heard.insert("panel"); }
        void HideBannerAd() override { heard.insert("banner"); }
    };
    PlayWith(ConfigWith(BOTH), [] {
        static Broken broken;
        static Other other(SERVICE_KIDOZ);
        AdServices::AddService(broken);
        AdServices::AddService(other);
        PlaySeconds(0.2f);
        AdServices::OnApplicationPause(true);
        AdServices::HidePanelAd(false);
        AdServices::HideBannerAd();
        EXPECT_THAT(other.heard, ElementsAre("banner", "panel", "pause", "update"));
        int answers = 0;
        ASSERT_TRUE(AdServices::ShowAd(AdLocation::KEYWORD_WATCH_AD_BUTTON,
                                       {engine::FOREVER, [&](bool) { ++answers; }}));
        // Loading the configuration again has to end the running ad. Even if StopShowing throws on
        // the way, the listener must hear of the end exactly once, or the game would wait for its
        // answer.
        AdServices::SetState(AdServices::State::LoadingConfig);
        EXPECT_EQ(answers, 1);
    });
}

// Follows a surface from creation to removal. Within Add, before another frame runs, the network
// hears of the surface and an ad is shown on it, so the unit must have been loaded earlier.
// AdServices stays Enabled, since such an ad doesn't interrupt the game.
TEST_F(AdsTest, ASurfaceInTheGameShowsAnAdWhileTheGameGoesOn) {
    struct Network : tests::AdNetwork {
        std::vector<InGameAdUnit*> surfaces;
        void OnAddInGameAdUnit(InGameAdUnit& unit) override { surfaces.push_back(&unit); }
        void OnRemoveInGameAdUnit(InGameAdUnit& unit) override { std::erase(surfaces, &unit); }
        bool ShowInGameAd(const std::shared_ptr<AdData>&, const AdShowParameters& wanted) override {
            wanted.inGameAdUnit->SetShowing(*this);
            return true;
        }
    };
    const std::string ads = R"({"keyword": "in_game", "ad": [
        {"type": "in_game", "enabled": true, "ad_network_id": 7}]})";
    PlayWith(ConfigWith(BOTH, "", ads), [] {
        static Network network;
        AdServices::AddService(network);
        PlaySeconds(0.2f);
        engine::Object& billboard = engine::Object::Create("billboard");
        auto& surface = billboard.Add<InGameAdUnit>();
        EXPECT_THAT(network.surfaces, ElementsAre(&surface));
        EXPECT_EQ(surface.ActiveService(), &network);
        EXPECT_FALSE(surface.Show()) << "it shows one";
        EXPECT_EQ(AdServices::GetState(), AdServices::State::Enabled);

        int taps = 0;
        surface.InteractEvent.Subscribe(engine::FOREVER, [&](InGameAdUnit&) { ++taps; });
        auto& handler = engine::Object::Create("picture", &billboard).Add<InGameAdUnitClickHandler>();
        engine::PointerEvent tap;
        handler.OnPointerClick(tap);
        EXPECT_EQ(taps, 1);
        surface.SetHandleClick(false);
        EXPECT_FALSE(handler.IsEnabled()) << "what lies behind gets the taps";

        billboard.SetActive(false);
        EXPECT_THAT(network.surfaces, IsEmpty());
        EXPECT_EQ(surface.CurrentState(), InGameAdUnit::State::Disabled);
    });
}

// ad_priorities puts network 7 first although its unit has priority 2 and that of network 4 has 1.
// The preference holds for the first ad of the game. After that the priorities of the units
// decide, so 4 wins twice in a row.
TEST_F(AdsTest, TheFirstChoiceIsThatOfTheConfiguration) {
    const std::string ads = R"({"keyword": "k", "ad": [
        {"type": "video", "enabled": true, "ad_network_id": 7, "priority": 2, "key": "seven"},
        {"type": "video", "enabled": true, "ad_network_id": 4, "priority": 1, "key": "four"}]})";
    PlayWith(ConfigWith(std::string(BOTH) + R"(, "ad_priorities": [{"type": "video", "ad_networks": [7]}])",
                        "", ads),
             [] {
                 static tests::AdNetwork seven;
                 static tests::AdNetwork four(SERVICE_KIDOZ);
                 AdServices::AddService(seven);
                 AdServices::AddService(four);
                 std::vector<std::string> shown;
                 AdServices::AdEnded().Subscribe(
                     engine::FOREVER,
                     [&](const std::string& network, const std::string&, bool) { shown.push_back(network); });
                 PlaySeconds(0.2f);
                 for (int i = 0; i < 3; ++i) {
                     ASSERT_TRUE(AdServices::ShowAd("k"));
                     // The loop doesn't track which network is showing, so it ends the ad on both.
                     // The idle one must not raise AdEnded, or the list would have more than three
                     // names.
                     seven.AdCompleted(true);
                     four.AdCompleted(true);
                     // A shown unit is empty and needs frames to load again. Without them network
                     // 4 would win the second turn for lack of another ad, not by priority.
                     PlaySeconds(0.2f);
                 }
                 EXPECT_THAT(shown, ElementsAre("Seven", "Four", "Four"));
             });
}

// The network reports an unfinished ad both times, so the time alone decides: 8 seconds earn
// nothing, 12 do. That fits the default adRewardTime of 10 that AppConfigTest expects.
TEST_F(AdsTest, WhoWatchesForLongEnoughHasEarnedTheReward) {
    PlayWith(ConfigWith(BOTH), [] {
        static tests::AdNetwork network;
        AdServices::AddService(network);
        PlaySeconds(0.2f);
        for (const auto& [seconds, isRewarded] : {std::pair(8.0f, false), std::pair(12.0f, true)}) {
            // Empty until the listener is called. An empty optional equals neither true nor false,
            // so a missing answer fails the comparison too.
            std::optional<bool> answer;
            ASSERT_TRUE(
                AdServices::ShowAd(AdLocation::KEYWORD_WATCH_AD_BUTTON,
                                   {engine::FOREVER, [&](bool isCompleted) { answer = isCompleted; }}));
            engine::Time::Advance(seconds);  // a real ad stops the frames
            network.AdCompleted(false);
            PlaySeconds(0.2f);
            EXPECT_EQ(answer, isRewarded) << seconds;
        }
    });
}

TEST_F(AdsTest, AnalyticsHearOfEachImpressionThatIsForThem) {
    struct Tracker : AdTracker {
        explicit Tracker(Trackers bit) : bit(bit) {}
        Trackers GetTracker() const override { return bit; }
        void TrackAdImpressionEvent(const std::string& network, const std::string& type,
                                    const std::string& count, const std::string& keyword,
                                    const ImpressionData*) override {
            heard.push_back(network + " " + type + " " + count + " " + keyword);
        }
        void TrackAdDayImpressionEvents(int day, const std::string&, const std::string&,
                                        const std::string&) override {
            days.push_back(day);
        }
        const Trackers bit;
        std::vector<std::string> heard;
        std::vector<int> days;
    };
    PlayWith(ConfigWith(BOTH), [] {
        static Tracker telemetry(AdTracker::VarnPulse);
        static Tracker attribution(AdTracker::Singular);
        static tests::AdNetwork network;
        AnalyticsHelper::AddTracker(telemetry);
        AnalyticsHelper::AddTracker(attribution);
        int impressions = 0;
        AdServices::AdImpression().Subscribe(engine::FOREVER, [&] { ++impressions; });
        network.title = "N";
        AdLocation place;
        place.keyword = "k";
        network.TrackEvent(AdService::EVENT_SHOW, &place, AdData::TYPE_VIDEO, nullptr, true);
        network.TrackEvent(AdService::EVENT_SHOW, nullptr, AdData::TYPE_PANEL, nullptr, true);
        network.TrackEvent(AdService::EVENT_LOADED, &place, AdData::TYPE_VIDEO, nullptr, true);
        // Addressed to one tracker by its bit, so telemetry must not hear of it. Its count is 2
        // because the number isn't kept separately for each type of ad.
        AnalyticsHelper::TrackAdImpressions("N", AdService::EVENT_SHOW, &place, AdData::TYPE_INTERSTITIAL,
                                            nullptr, AdTracker::Singular);
        EXPECT_THAT(telemetry.heard, ElementsAre("N video 1 k"));
        EXPECT_THAT(attribution.heard, ElementsAre("N video 1 k", "N interstitial 2 k"));
        EXPECT_THAT(telemetry.days, ElementsAre(0));
        EXPECT_EQ(impressions, 2);
        EXPECT_EQ(AdServices::Shown().total, 1);
    });
}

// Play time adds up over runs. The first passes 30, 60 and 120 minutes; the second brings 125 up
// to 305 and so passes 300. Earlier milestones aren't told again, and the ad counts still include
// the first run.
TEST_F(AdsTest, MilestonesOfPlayTimeTellTheAdsOfAllRunsOnce) {
    Write(data / "app_config.json",
          R"({"info": {"country": "DE"}, "settings": {"ga_disabled_countries": "us"}})");
    const auto playMinutes = [](int minutes) {
        for (int i = 0; i < minutes * 60 / engine::Time::MAXIMUM_FRAME_TIME; ++i) {
            engine::Frame::Run(engine::Time::MAXIMUM_FRAME_TIME);
        }
    };
    const struct {
        int minutes;
        const char* adType;
        std::vector<std::string> told;
        const char* saved;
    } runs[] = {
        {125,
         AdData::TYPE_VIDEO,
         {"30_mins rewardedWatched=1 interstitialWatched=0",
          "60_mins rewardedWatched=1 interstitialWatched=0",
          "120_mins rewardedWatched=1 interstitialWatched=0"},
         "1|120|0|1|0"},
        {180,
         AdData::TYPE_INTERSTITIAL_VIDEO,
         {"300_mins rewardedWatched=1 interstitialWatched=1"},
         "1|300|1|1|0"},
    };
    for (const auto& each : runs) {
        Play([&] {
            engine::Object::Create("analytics").Add<AnalyticsSdkWrapper>();
            AdServices::CountShownAd(each.adType);
            playMinutes(each.minutes);
            std::vector<std::string> told;
            std::istringstream lines(Log());
            for (std::string line; std::getline(lines, line);) {
                // Cuts the event out of the log line: ads_in_ has 7 characters, and whatever
                // follows the last space is dropped. What remains starts with the milestone, such
                // as 30_mins, and ends with the interstitial count.
                if (const size_t start = line.find("ads_in_"); start != std::string::npos) {
                    told.push_back(line.substr(start + 7, line.rfind(' ') - start - 7));
                }
            }
            EXPECT_EQ(told, each.told);
            AdsPerMinuteTracker::OnApplicationQuit();
            EXPECT_EQ(SavedData::GetJSON("AdsPerMinute"), each.saved);
        });
    }
}

// The panel exists before there is a network, so it has to wait instead of giving up. Once a
// network is added and the configuration applied again, it shows by itself. Destroying its object
// hides the ad within the call.
TEST_F(AdsTest, APanelWaitsForItsAdAndGoesWithItsScene) {
    PlayWith(ConfigWith(BOTH), [] {
        auto& panel = engine::Object::Create("panel").Add<PanelAdController>();
        PlaySeconds(0.1f);
        EXPECT_EQ(panel.GetState(), PanelAdController::State::Waiting);
        struct Network : tests::AdNetwork {
            bool isPanelHidden = false;
            void HidePanelAd(bool) override { isPanelHidden = true; }
        };
        static Network network;
        AdServices::AddService(network);
        AdServices::SetState(AdServices::State::LoadingConfig);
        PlaySeconds(0.2f);
        EXPECT_EQ(panel.GetState(), PanelAdController::State::Showing);
        EXPECT_FALSE(network.isPanelHidden);
        panel.Owner().DestroyNow();
        EXPECT_TRUE(network.isPanelHidden);
    });
}
