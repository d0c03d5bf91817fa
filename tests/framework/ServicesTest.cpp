/*
 * Runs the services around the ads in a played game: the root object, the switches, privacy, ads,
 * analytics and the measuring of frames. A test writes the configuration first, starts the game
 * and lets a few frames pass, since much of the work is done in frames and not in the calls. What
 * came of it is read from states, callbacks, the log or the objects of the scene. Where a test
 * plays more than once, the later runs find the saved data of the earlier ones.
 */
#include "engine/content/FieldReader.h"
#include "engine/content/Scenes.h"
#include "engine/interface/Interface.h"
#include "engine/objects/World.h"
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/FPSTrackerController.h"
#include "framework/Base/Indicators.h"
#include "framework/Base/PrivacyPolicyController.h"
#include "framework/Base/PrivacySettings.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/SceneFPSTracker.h"
#include "framework/Base/TimeUtils.h"
#include "framework/Base/VarnPulseListener.h"
#include "framework/Types.h"
#include "tests/framework/AdNetwork.h"
#include "tests/framework/Device.h"

using namespace Varnholt;
using engine::World;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

struct ServicesTest : tests::Device {
    // Has to be written before Play, as the game takes it up while it starts. Tests that leave it
    // out run without a configuration.
    const std::filesystem::path cachedConfig = data / "app_config.json";
};

}  // namespace

TEST_F(ServicesTest, OneRootLivesThroughAllScenesAndCoversTheGameDuringAds) {
    std::filesystem::create_directories(content / "scenes");
    Write(content / "scenes/Boot.json", R"({ "objects": [ { "name": "holder", "children": [ { "name": "Root",
        "Varnholt.Root": {}, "children": [ { "name": "AdOverlay" } ] } ] } ] })");
    Run([] {
        RegisterTypes();
        // Each load brings another Root below holder. The first one moves to the kept objects and
        // later ones must vanish, which is why holder is empty in the end. The session number 1
        // shows that the start was not repeated.
        for (int i = 0; i < 3; ++i) {
            engine::Scenes::Load("Boot");
            PlaySeconds(0.1f);
        }
        EXPECT_EQ(SavedData::Launch().sessionNumber, 1);
        EXPECT_THAT(SDKDebug::ActivatedServices(), ElementsAre(SDKDebug::ServiceName::StatsTracker));
        EXPECT_EQ(World::Instance().KeptRoot().Children().size(), 1u);
        EXPECT_THAT(World::Instance().Find("holder")->Children(), IsEmpty());

        const engine::Object& overlay = *World::Instance().Find("Root/AdOverlay");
        EXPECT_FALSE(overlay.IsActive());
        // The overlay follows the state in the next frames and not in the call itself, so some
        // have to be played before each look at it.
        AdServices::SetState(AdServices::State::ShowingAd);
        PlaySeconds(0.1f);
        EXPECT_TRUE(overlay.IsActive());
        AdServices::SetState(AdServices::State::Enabled);
        PlaySeconds(0.1f);
        EXPECT_FALSE(overlay.IsActive());
        EXPECT_EQ(engine::LoggedErrors(), 0);
    });
}

TEST_F(ServicesTest, SwitchesStayAsThePlayerLeftThem) {
    Play([] {
        IndicatorController& music = IndicatorManager::GetController(IndicatorType::Music);
        std::vector<bool> heard;
        music.ValueChanged.Subscribe(engine::FOREVER, [&](bool isOn) { heard.push_back(isOn); });
        EXPECT_TRUE(music.IsOn() && music.IsEnabled());
        music.SetOn(false);
        // The second call changes nothing and must not be told to the subscribers, so heard holds
        // a single false.
        music.SetOn(false);
        EXPECT_THAT(heard, ElementsAre(false));
        // The stored value is the reverse of the switch: "1" means that the music is off.
        EXPECT_EQ(SavedData::GetString("VarnIndicator_Music"), "1");
        const IndicatorController& vibration = IndicatorManager::GetController(IndicatorType::Vibration);
        // Being on and being enabled are separate: vibration is switched on here but not enabled.
        EXPECT_TRUE(vibration.IsOn() && !vibration.IsEnabled());
        EXPECT_THROW(IndicatorManager::GetController(static_cast<IndicatorType>(4)), std::out_of_range);
    });
    Play([] {
        EXPECT_FALSE(IndicatorManager::GetController(IndicatorType::Music).IsOn());
        EXPECT_TRUE(IndicatorManager::GetController(IndicatorType::Sounds).IsOn());
    });
}

TEST_F(ServicesTest, APlayerCountsAsAChildUntilSomebodyHasAsked) {
    Play([] {
        // Nobody has asked for the age, so the 3 is not taken: the age stays 1, the player counts
        // as below the limit, and there is no consent. Nothing about the age is saved either.
        PrivacySettings::SetUserAge(3);
        PlaySeconds(0.1f);
        EXPECT_FALSE(PrivacySettings::Current().isAgeOverKidsProtectionLimit);
        EXPECT_FALSE(PrivacySettings::Current().hasConsentToCollectData);
        EXPECT_EQ(PrivacySettings::Current().userAge, 1);
        PrivacySettings::WaitForPrivacySettings(true, true);
        EXPECT_THAT(Log(), Not(HasSubstr("Initialized successfully")));
        EXPECT_FALSE(SavedData::HasKey("age_privacy"));
    });
}

TEST_F(ServicesTest, AConsentScreenHoldsTheAdsBackUntilItHasItsAnswers) {
    Play([] {
        // Must come before the first frames, or the ads would not wait. They stay in
        // WaitingForPrivacySettings until both answers are given, collected and unlocked.
        PrivacySettings::WaitForPrivacySettings(true, true);
        PlaySeconds(0.1f);
        EXPECT_EQ(AdServices::GetState(), AdServices::State::WaitingForPrivacySettings);
        PrivacySettings::SetAgeOverKidsProtectionLimit(true);
        PrivacySettings::SetDataCollectionConsent(true);
        PrivacySettings::PrivacySettingsCollected();
        PrivacySettings::UnlockPrivacyInit();
        PlaySeconds(0.1f);
        EXPECT_EQ(AdServices::GetState(),
                  AdServices::State::Disabled);  // without any network to show ads from
    });
    // What was answered wins over what a later configuration forces.
    Write(cachedConfig, R"({"settings":{"override_privacy_comp":true,"override_age_settings":true}})");
    // This start gives no answers of its own and does not wait for any. It relies on those which
    // the first run has saved.
    Play([] {
        PlaySeconds(0.1f);
        EXPECT_TRUE(PrivacySettings::Current().isAgeOverKidsProtectionLimit);
        EXPECT_TRUE(PrivacySettings::Current().hasConsentToCollectData);
    });
}

TEST_F(ServicesTest, WhoeverWaitsForAnAdIsToldOnceHoweverItEnds) {
    Write(cachedConfig, tests::AdNetwork::CONFIG);
    Play([] {
        // Static, so that the network lives as long as the process and no service is left with a
        // dead reference.
        static tests::AdNetwork network;
        AdServices::AddService(network);
        PlaySeconds(0.1f);
        std::vector<bool> answers;
        const AdServices::OnAdFinished whenFinished{
            engine::FOREVER, [&](bool isCompleted) { answers.push_back(isCompleted); }};
        const std::string place = AdLocation::KEYWORD_WATCH_AD_BUTTON;
        // There is no ad for this place, so the result is false and the callback is not called.
        // The empty list further down confirms that, also for the second ShowAd while one is
        // showing.
        EXPECT_FALSE(AdServices::ShowAd("elsewhere", whenFinished));

        ASSERT_TRUE(AdServices::ShowAd(place, whenFinished));
        EXPECT_FALSE(AdServices::ShowAd(place, whenFinished)) << "one is showing";
        // Five seconds without news are no reason to give up. The answer comes only after the
        // network has reported the end and a frame has passed.
        PlaySeconds(5);
        EXPECT_THAT(answers, IsEmpty());
        network.AdCompleted(true);
        PlaySeconds(0.1f);
        EXPECT_THAT(answers, ElementsAre(true));

        ASSERT_TRUE(AdServices::ShowAd(place, whenFinished));
        // After a minute the waiting ends with an unpaid answer. The report that arrives later
        // must not add a third one, or the player would be told twice about one ad.
        PlaySeconds(61);
        EXPECT_THAT(answers, ElementsAre(true, false));
        network.AdCompleted(true);  // its end comes late
        PlaySeconds(0.1f);
        EXPECT_THAT(answers, ElementsAre(true, false));

        ASSERT_TRUE(AdServices::ShowAd(place, whenFinished));
        // Leaving the ad by a change of state answers at once, before any frame. A few frames
        // later the configuration is loaded again and the same place can show an ad.
        AdServices::SetState(AdServices::State::LoadingConfig);  // a tester begins anew
        EXPECT_THAT(answers, ElementsAre(true, false, false));
        PlaySeconds(0.1f);
        EXPECT_TRUE(AdServices::CanShowAd(place));

        // When the network fails to begin, ShowAd says so by its result. The state must go back to
        // Enabled, since staying in ShowingAd would block later ads.
        network.isBroken = true;
        EXPECT_FALSE(AdServices::ShowAd(place, whenFinished));
        EXPECT_EQ(AdServices::GetState(), AdServices::State::Enabled);
        EXPECT_EQ(engine::LoggedErrors(), 0);
    });
}

TEST_F(ServicesTest, ShowsThePrivacyPolicyOfItsCompany) {
    SetSetting("/accounts/list/0/privacyPolicy", "https://varnholt/policy");
    Play([] {
        PlaySeconds(0.1f);
        EXPECT_EQ(PrivacyPolicyController::GetPrivacyPolicyURL(), "https://varnholt/policy");
        bool isShown = false;
        // With a handler set, Show calls it directly, so no frame is needed before the check.
        PrivacyPolicyController::SetCustomPrivacyPolicyHandler({engine::FOREVER, [&] { isShown = true; }});
        PrivacyPolicyController::Show();
        EXPECT_TRUE(isShown);
    });
    // The setting from the first run is still there, but the link in the configuration goes before
    // it.
    Write(cachedConfig, R"({"settings":{"privacy_policy_link":"https://other/policy"}})");
    Play([] {
        PlaySeconds(0.1f);
        EXPECT_EQ(PrivacyPolicyController::GetPrivacyPolicyURL(), "https://other/policy");
    });
}

TEST_F(ServicesTest, EventsWaitForTheConfigurationAndItsPermission) {
    // Events are allowed only if there is a list and the country is not in it. Upper and lower
    // case do not matter: DE is found in us;de. Without a list the events stay forbidden, as the
    // third case shows.
    const std::pair<const char*, bool> cases[] = {
        {R"({"info":{"country":"DE"},"settings":{"ga_disabled_countries":"us;fr"}})", true},
        {R"({"info":{"country":"DE"},"settings":{"ga_disabled_countries":"us;de"}})", false},
        {R"({"info":{"country":"DE"},"settings":{}})", false},
    };
    for (const auto& [config, isAllowed] : cases) {
        Write(cachedConfig, config);
        Play([isAllowed = isAllowed] {
            // Sent before the component exists and before the configuration is known. The event
            // has to be kept until then, and is logged or dropped according to the permission.
            AnalyticsSdkWrapper::TrackAdImpressionEvent("network", "video", "20");
            engine::Object::Create("analytics").Add<AnalyticsSdkWrapper>();
            PlaySeconds(2);
            AnalyticsSdkWrapper::TrackAdFirst24hImpressions(0, "15");
            AnalyticsSdkWrapper::TrackAdFirst24hImpressions(1, "15");
            PlaySeconds(0.1f);
            EXPECT_EQ(Log().find("ad_finished ad_network=network ad_type=video finished_count=20") !=
                          std::string::npos,
                      isAllowed);
            EXPECT_EQ(Log().find("ad_finished_20") != std::string::npos, isAllowed);
            EXPECT_EQ(Log().find("ad_finished_24h_15") != std::string::npos, isAllowed);
            // Two calls were made with 15, but the event may be in the log once at most. If it is
            // not allowed, both searches find nothing and are equal as well.
            EXPECT_EQ(Log().find("ad_finished_24h_15"), Log().rfind("ad_finished_24h_15"));
        });
    }
}

TEST_F(ServicesTest, CountsTheFramesOfEachMinute) {
    Play([] {
        std::vector<int> heard;
        FPSTrackerController::FpsTracked().Subscribe(
            engine::FOREVER, [&](int64_t minutes, int total, int last) {
                heard.insert(heard.end(), {static_cast<int>(minutes), total, last});
            });
        // A little more than a minute, so that the first minute is complete. The three numbers are
        // the minute 1 and the rates 60 and 60, from 60 frames in each second.
        PlaySeconds(60.1f);
        EXPECT_THAT(heard, ElementsAre(1, 60, 60));
        // A single frame of 7 seconds counts as 5 at most, so a long stop does not make things
        // jump by its full length.
        engine::Time::Advance(7);
        EXPECT_EQ(TimeUtils::UnscaledDeltaTime(), 5);
    });
}

TEST_F(ServicesTest, TheFrameRateOfAPlaceIsToldOnceAndNotWhileSomebodyTests) {
    struct Listener : VarnPulseListener {
        std::vector<std::string> told;
        void TrackLocationFPS(const std::string& place, int fps) override {
            told.push_back(fmt::format("{} {}", place, fps));
        }
    };
    // Plays the scene for 26 seconds in all. With the console open the measured rate is on the
    // screen after 16 seconds and gone after 26; with it closed it is seen at neither time.
    const auto measure = [this](bool isTesting, const std::vector<std::string>& told) {
        Play([&] {
            static Listener listener;
            VarnPulseListener::SetImplementation(listener);
            SDKDebug::SetConsoleOpen(isTesting);
            RegisterTypes();
            engine::Interface::Register();
            engine::Scenes::Load("Yard");
            PlaySeconds(16);
            EXPECT_EQ(World::Instance().Find("FrameRate/MeasuredFps") != nullptr, isTesting);
            PlaySeconds(10);
            EXPECT_EQ(World::Instance().Find("FrameRate/MeasuredFps"), nullptr);
            EXPECT_EQ(listener.told, told);
        });
    };
    std::filesystem::create_directories(content / "scenes");
    std::filesystem::create_directories(content / "templates/console");
    // The name " Default " does not reach the listener: the place is told as Yard, the name of the
    // scene.
    Write(content / "scenes/Yard.json", R"({ "objects": [
        { "name": "FrameRate", "Varnholt.SceneFPSTracker": { "locationName": " Default " } } ] })");
    Write(content / "templates/console/MeasuredFps.template.json",
          R"({ "name": "MeasuredFps", "rect": {}, "Text": {} })");
    // The order matters, as the runs share the saved data. The run with the console open tells
    // nothing and does not use up the one report, so the second run still sends Yard 60. The third
    // is silent because the place has been told.
    measure(true, {});
    measure(false, {"Yard 60"});
    measure(false, {});
}
