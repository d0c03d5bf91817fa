/*
 * Plays the game against a telemetry service run by the test itself and checks which events
 * arrive, in what order and with what parameters. Answer plays the service: it hands out the
 * configuration, refuses, ignores or acknowledges uploads, and keeps the records of the
 * acknowledged ones. Tests set the fields that steer it, start the game with PlayOnline and let
 * real time pass with PlayRealSeconds, PlayUntil or Do, because the answers come in real time. The
 * tests at the end need no server and put their questions straight to the rules, the ping ranges
 * and the device types.
 */
#include "engine/content/Json.h"
#include "engine/input/Touches.h"
#include "engine/net/Http.h"
#include "framework/Base/AppConfigData.h"
#include "framework/Base/VarnPulse.h"
#include "framework/Native/InstallTrackerData.h"
#include "framework/Native/JsonText.h"
#include "framework/Native/LocalTools.h"
#include "framework/Native/VarnTools.h"
#include "framework/VarnPulse/BasePackageConnector.h"
#include "framework/VarnPulse/DefaultEventsTracker.h"
#include "framework/VarnPulse/DeviceInfo.h"
#include "framework/VarnPulse/EventQueue.h"
#include "framework/VarnPulse/VarnPulseAdTracker.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"
#include "tests/framework/Device.h"
#include "tests/framework/WebServer.h"

using namespace Varnholt;
using engine::Json;
using testing::ElementsAre;
using testing::IsEmpty;
using tests::WebServer;

namespace {

/// The telemetry service, which remembers every event that it has acknowledged.
struct TelemetryTest : tests::Device {
    // The "value" of every record taken, in order of arrival and over all the starts of a test,
    // since nothing clears it.
    std::vector<Json> received;
    std::vector<std::string> bodies;
    bool isDown = false;  // no answer of use to anything
    int refusals = 0;     // so many uploads will fail
    int silences = 0;     // so many uploads will get no answer
    std::string lie;      // in place of the configuration
    std::string rules = R"("defaultEvents": [
        {"ev": "first_open", "en": true, "mts": -1, "mp": -1, "p": 1}, {"ev": "app_open", "en": true, "mts": -1, "mp": -1, "p": 1}],
        "customEvents": [{"ev": "Gameplay", "en": true, "mts": -1, "mp": 4, "p": 1}])";
    // Declared last, so it is built after the fields that Answer reads and destroyed before them;
    // the server does not outlive what it needs.
    WebServer server{[this](const std::string& request) { return Answer(request); }};

    // The address ends in a slash, as Address() + "events" shows; the setting gets it without.
    TelemetryTest() { SetEndpoint(server.Address().substr(0, server.Address().size() - 1)); }

    void SetEndpoint(const std::string& address) { SetSetting("/telemetry/endpoint", address); }

    std::string Answer(const std::string& request) {
        // The order of the checks decides what a test can break: isDown beats everything, the
        // configuration is answered even while uploads are refused or ignored, and silences are
        // used up before refusals. With silences = 1 and refusals = 1 the first upload gets no
        // answer, the second a 500, and the third is taken.
        if (isDown) {
            return WebServer::Answer("503 Away", "");
        }
        if (request.starts_with("GET /api/v1/config?") && !lie.empty()) {
            return WebServer::Answer("200 OK", lie);
        }
        if (request.starts_with("GET /api/v1/config?")) {
            return WebServer::Answer(
                "200 OK", R"({"trackingEndpoint": ")" + server.Address() +
                              R"(events", "value_schema": "test", "country": "DE", "timestamp": 1800000000000,
                "defaultEventsEnabled": true, "customEventsEnabled": true, "maxSessionLength": 86400, "platformId": 1, )" +
                              rules + "}");
        }
        if (request.starts_with("GET /news")) {  // from now on it answers again
            silences = 0;
            return WebServer::Answer("200 OK", "");
        }
        if (silences > 0) {
            --silences;
            return "";
        }
        if (refusals > 0) {
            --refusals;
            return WebServer::Answer("500 Oh", "");
        }
        // Skips the header and the four characters that end it. An upload is recorded just when it
        // is acknowledged, so a refused or ignored one leaves no trace here.
        bodies.push_back(request.substr(request.find("\r\n\r\n") + 4));
        const Json batch = engine::ParseJson(bodies.back());
        for (const Json& each : batch["records"]) {
            received.push_back(each["value"]);
        }
        return WebServer::Answer("200 OK", "{}");
    }

    std::vector<std::string> Names() const {
        std::vector<std::string> names;
        for (const Json& each : received) {
            names.push_back(each["ev"]);
        }
        return names;
    }

    /// A start of the game with the client in it, in real time, since the service answers in real time.
    static void PlayOnline(const std::function<void()>& run, End end = End::Quit) {
        engine::Network::SetReachable(true);
        Play(
            [&] {
                RegisterVarnPulse();
                for (auto* each : {&Add<VarnTools>, &Add<VarnPulseWrapper>, &Add<DefaultEventsTracker>}) {
                    each();
                }
                run();
            },
            end);
        engine::Network::SetReachable(false);
    }
    template <class Component>
    static void Add() {
        engine::Object::Create("component").Add<Component>();
    }
    // Runs frames of 0.001 s with a real sleep of at least that length before each, so game and
    // server both get on. Running out of patience is not reported; a test that relies on the
    // condition has to check it afterwards.
    static void PlayUntil(const std::function<bool()>& isReached, double patience = 10) {
        using namespace std::chrono;
        const auto end = steady_clock::now() + duration<double>(patience);
        while (!isReached() && steady_clock::now() < end) {
            usleep(1000);
            engine::Frame::Run(0.001f);
        }
    }
    static void PlayRealSeconds(double seconds) {
        // The condition never holds, so the patience becomes the duration.
        PlayUntil([] { return false; }, seconds);
    }
    /// Does something in the game and plays on until the client has heard what became of the news.
    static void Do(const std::string& what, double patience = 10) {
        // Shared, because the answer may come after the patience has run out and Do has returned;
        // a reference to a local would then point to nothing.
        const auto isAnswered = std::make_shared<bool>(false);
        VarnPulse::TrackEvent("Gameplay", what, "", "", {},
                              {engine::FOREVER, [isAnswered](int) { *isAnswered = true; }});
        PlayUntil([&] { return *isAnswered; }, patience);
    }
};

EventConfig Rule(const char* json) {
    // Wraps the rule into a configuration and returns a copy, as the parsed configuration is a
    // temporary. The rule has to be named "e", or Find has nothing to give.
    return *VarnPulseConfig::Parse(fmt::format(R"({{"defaultEvents": [{}]}})", json)).Find("e");
}

}  // namespace

TEST_F(TelemetryTest, WhatCameUpBeforeTheServiceAnsweredArrivesAtOnceAndInOrder) {
    PlayOnline([] {
        VarnPulse::TrackEvent("Gameplay", "Trading", "say \"a\\b\"\n", "", 7.5);
        PlayRealSeconds(0.5);
        VarnPulse::TrackEvent("Gameplay", "Toys", "", "");
        PlayRealSeconds(0.3);
    });
    ASSERT_THAT(Names(), ElementsAre("Gameplay", "first_open", "app_open", "Gameplay"));
    EXPECT_EQ(bodies.size(), 2u);
    EXPECT_TRUE(
        bodies[0].starts_with(R"({"value_schema": "test","records": [{"value":{"ev":"Gameplay","t":")"));
    // The empty text leaves no key, and the number 7.5 arrives as text.
    EXPECT_EQ(engine::ToText(received[0]["ep"]), R"({"c":"Trading","a":"say \"a\\b\"\n","v":"7.5"})");
    EXPECT_EQ(engine::ToText(received[1]["up"]), R"({"m":"n"})");
    EXPECT_FALSE(received[1].contains("ep"));
    EXPECT_EQ(received[1]["sn"], "1");
    EXPECT_EQ(received[1]["dt"], "desktop");
    EXPECT_EQ(received[1]["it"], "1800000000000") << "the service dates a new installation";
    std::vector<std::string> times;
    for (const Json& each : received) {
        times.push_back(each["t"]);
    }
    EXPECT_TRUE(std::ranges::is_sorted(times));
}

TEST_F(TelemetryTest, TheFirstStartIsToldOnceInWhicheverRunItArrives) {
    const auto play = [] { PlayOnline([] { PlayRealSeconds(0.4); }, End::Killed); };
    // The first start meets no service, the second gets the configuration but has an upload
    // refused, and both are killed; the third delivers, and the fourth must not tell first_open
    // again.
    isDown = true;
    play();
    isDown = false;
    refusals = 1;
    play();
    EXPECT_THAT(received, IsEmpty());
    PlayOnline([] { PlayRealSeconds(0.4); });
    PlayOnline([] { PlayRealSeconds(0.4); });
    ASSERT_THAT(Names(), ElementsAre("first_open", "app_open", "app_open"));
    // An event keeps the number of the start it belongs to: first_open arrives in the third start
    // and still says 1.
    EXPECT_EQ(received[0]["sn"], "1");
    EXPECT_EQ(received[2]["sn"], "4");
}

TEST_F(TelemetryTest, WhatTheServerCouldNotTakeComesOnceWithTheNextEvent) {
    refusals = 1;
    PlayOnline([] {
        std::vector<int> results;
        PlayRealSeconds(0.4);
        VarnPulse::TrackEvent("Gameplay", "a", "", "", {},
                              {engine::FOREVER, [&](int result) { results.push_back(result); }});
        PlayRealSeconds(0.3);
        VarnPulse::TrackEvent("Gameplay", std::string(100, 'x'), "", "", {},
                              {engine::FOREVER, [&](int result) { results.push_back(result); }});
        PlayRealSeconds(0.3);
        EXPECT_THAT(results, ElementsAre(0, 1));
        EXPECT_EQ(EventQueue::CountWaiting(), 0);
    });
    EXPECT_THAT(Names(), ElementsAre("first_open", "app_open", "Gameplay", "Gameplay"));
    // A text of 100 characters is cut to 80.
    EXPECT_EQ(received[3]["ep"]["c"], std::string(80, 'x'));
}

TEST_F(TelemetryTest, NothingComesTwiceOrIsLostHoweverRunsEnd) {
    std::vector<std::string> expected;
    for (int start = 0; start < 10; ++start) {
        // Even starts find the service down, and their actions are not expected later; of the odd
        // ones, 1 and 7 are killed while 3, 5 and 9 quit. So 1.0 to 1.3, 3.0 to 3.3 and so on must
        // arrive, 20 actions in all.
        isDown = start % 2 == 0;
        refusals = 1;
        const bool isKilled = start % 3 == 1;
        const auto action = [&](int number) { return fmt::format("{}.{}", start, number); };
        PlayOnline(
            [&] {
                for (int i = 0; i < 4; ++i) {
                    Do(action(i), isDown ? 0.05 : 10);
                }
                PlayRealSeconds(0.3);  // the disk needs a moment, too
                VarnPulse::TrackEvent("Gameplay", "under way", "", "");
            },
            isKilled ? End::Killed : End::Quit);
        for (int i = 0; i < 4 && !isDown; ++i) {
            expected.push_back(action(i));
        }
    }
    std::vector<std::string> arrived;
    for (const Json& each : received) {
        // "under way" is left out, because the end of the run may come before or after its upload.
        if (each.contains("ep") && each["ep"]["c"] != "under way") {
            arrived.push_back(each["ep"]["c"]);
        }
    }
    EXPECT_EQ(arrived, expected);
    EXPECT_EQ(std::ranges::count(Names(), "first_open"), 1);
}

TEST_F(TelemetryTest, AServerThatNeverAnswersHoldsNothingUp) {
    silences = 1;
    PlayOnline([] {
        // Gives up after 0.3 s without an answer; "second" has to get through all the same.
        Do("first", 0.3);
        Do("second");
    });
    EXPECT_THAT(Names(), ElementsAre("Gameplay"));
    PlayOnline([] { Do("third"); });
    // What the first start could not deliver, first_open among it, comes with the second.
    EXPECT_THAT(Names(), ElementsAre("Gameplay", "Gameplay", "first_open", "app_open"));
}

TEST_F(TelemetryTest, AServerThatNeverAnswersLeavesTheNetworkToOthers) {
    silences = 1000;
    PlayOnline([this] {
        PlayUntil(&VarnPulseWrapper::IsInitialized);
        for (int i = 0; i < 200; ++i) {
            VarnPulse::TrackEvent("Gameplay", std::to_string(i), "", "");
            engine::Frame::Run(0.001f);
        }
        const auto news = engine::Http::Send({.address = server.Address() + "news"});
        PlayUntil([&] { return news.GetResult() != engine::Http::Result::Running; }, 1);
        EXPECT_EQ(news.GetResult(), engine::Http::Result::Success);
        // Lets 61 s of game time pass in the largest steps, with hardly any real time, so that a
        // wait for an answer that counts game time runs out. The real 0.3 s after it leave time
        // for the next upload.
        for (float seconds = 0; seconds < 61; seconds += engine::Time::MAXIMUM_FRAME_TIME) {
            engine::Frame::Run(engine::Time::MAXIMUM_FRAME_TIME);
        }
        PlayRealSeconds(0.3);
    });
    // The newest 100 events are kept: of 0 to 199 the older hundred is dropped, and first_open and
    // app_open are gone as well.
    ASSERT_EQ(received.size(), 100u);
    EXPECT_EQ(received.front()["ep"]["c"], "100");
    EXPECT_EQ(received.back()["ep"]["c"], "199");
}

TEST_F(TelemetryTest, AServiceThatMakesNoSenseIsNotListenedTo) {
    // From the top: no JSON, no object, null, wrong types, an endpoint without rules, and an
    // unencrypted endpoint on another host.
    const std::string answers[] = {"<html>",
                                   "[]",
                                   "null",
                                   R"({"trackingEndpoint": 5, "defaultEvents": [7]})",
                                   R"({"trackingEndpoint": ")" + server.Address() + R"("})",
                                   R"({"trackingEndpoint": "http://varnholt.example", "defaultEvents": []})"};
    for (const std::string& answer : answers) {
        lie = answer;
        PlayOnline([] {
            VarnPulse::TrackEvent("Gameplay", "a", "", "");
            // The event waits for the configuration, so a count of 0 shows that the answer was
            // judged and the event given up; from then on nothing may be queued.
            PlayUntil([] { return EventQueue::CountWaiting() == 0; });
            VarnPulse::TrackPageView("b");
            EXPECT_EQ(EventQueue::CountWaiting(), 0);
            EXPECT_EQ(engine::LoggedErrors(), 0);
        });
    }
}

TEST_F(TelemetryTest, ARunTellsItsCourse) {
    rules = R"("defaultEvents": [{"ev": "page_view", "en": true, "mts": -1, "mp": -1, "p": 1},
        {"ev": "gameplay_time", "en": true, "mts": -1, "mp": -1, "p": 1},
        {"ev": "session_start", "en": true, "mts": -1, "mp": -1, "p": 1, "pr": [{"k": "minSessionLength", "v": "8"}]},
        {"ev": "ping", "en": true, "mts": -1, "mp": -1, "p": 1, "pr": [{"k": "0-100", "v": "60"}]}],
        "customEvents": [{"ev": "Gameplay", "en": true, "mts": -1, "mp": 4, "p": 1}])";
    PlayOnline([] {
        PlayUntil(&VarnPulseWrapper::IsInitialized);
        engine::Time::SetUtcNow(engine::DateTime::FromParts(2026, 12, 24));  // time goes by frames now
        const auto press = [] {
            engine::Touches::Down(0, {});
            PlaySeconds(0.1f);
            engine::Touches::Up(0);
            PlaySeconds(0.1f);
        };
        // The first page is told at 0. Two presses of 0.2 s and 12 s of play make 12.4, hence
        // "t":"12" for the map: seconds are cut to whole ones.
        VarnPulse::TrackPageView("menu");
        press();
        press();
        PlaySeconds(12);
        VarnPulse::TrackPageView("map");
        press();
        engine::Application::SetPaused(true);
        engine::Application::SetPaused(false);
        PlaySeconds(180);
        Do("something");
    });
    std::vector<std::string> course;
    // Sorts by the time in the event, since repeated uploads can arrive out of order. The times
    // come as text and are compared as numbers.
    std::ranges::sort(received, {},
                      [](const Json& each) { return std::stoll(each["t"].get<std::string>()); });
    for (const Json& each : received) {
        const std::string event =
            each["ev"].get<std::string>() + (each.contains("ep") ? engine::ToText(each["ep"]) : "");
        // While minutes fly by, a slow server's answer counts as missing, and the event is sent once more.
        if (course.empty() || course.back() != event) {
            course.push_back(event);
        }
    }
    // With a step of 60 in the range 0-100 there are pings at 60 and 120 and no third, although
    // more than 190 s are played.
    EXPECT_THAT(course, ElementsAre(R"(page_view{"l":"menu","t":"0"})", R"(page_view{"l":"map","t":"12"})",
                                    "session_start", R"(gameplay_time{"t":"12","c":"12"})",
                                    R"(ping{"t":"60","c":"60"})", R"(ping{"t":"120","c":"120"})",
                                    R"(Gameplay{"c":"something"})"));
}

TEST_F(TelemetryTest, EachEventHasItsParameters) {
    rules = R"("defaultEvents": [)";
    for (const char* each : {"fps_location", "ad_load", "ad_click", "ad_misconfiguration",
                             "crosspromo_install", "ad_impression", "ad_revenue"}) {
        rules += fmt::format(R"({{"ev": "{}", "en": true, "mts": -1, "mp": -1, "p": 1}}, )", each);
    }
    // The loop leaves a comma behind its last rule; the empty object fills the place after it, as
    // JSON allows no trailing comma.
    rules += R"({}], "customEvents": [{"ev": "Gameplay", "en": true, "mts": -1, "mp": 4, "p": 1}])";
    PlayOnline([] {
        PlayUntil(&VarnPulseWrapper::IsInitialized);
        VarnPulseListener& told = VarnPulseListener::Instance();
        told.TrackLocationFPS("Home", 60);
        told.TrackAdLoaded(900, false, "no ad", 2, "Kidoz", "video");
        told.TrackAdClick("Kidoz", "", "video", "start");
        // Two ads, of which the second keeps campaign 0: hence "ta":"2" and "acd":"7;0;" below.
        std::vector<AppConfigAd> ads(2);
        ads[0].campaignId = 7;
        told.TrackAdMisconfiguration("start", ads);
        // The first text is split at the semicolons: com.other becomes "sa", 1002003 "sv" and 4
        // "sabid"; the closing 0 does not show up in the event.
        told.TrackInstall({"com.other;1002003;4;0", "say \"a\"", "banner", "com.this", 1700000000});
        ImpressionData impression;
        impression.adSource = "exchange";
        impression.currency = "EUR";
        impression.value = 0.0125;
        VarnPulseAdTracker().TrackAdImpressionEvent("Kidoz", "video", "3", "start", nullptr);
        VarnPulseAdTracker().TrackAdRevenueEvent("Kidoz", "video", "3", "start", impression);
        Do("last");
    });
    std::vector<std::string> events;
    for (const Json& each : received) {
        events.push_back(each["ev"].get<std::string>() + engine::ToText(each["ep"]));
    }
    EXPECT_THAT(
        events,
        testing::UnorderedElementsAre(
            R"(fps_location{"n":"Home","f":"60"})",
            R"(ad_load{"t":"900","s":"0","e":"no ad","a":"2","n":"Kidoz","f":"video"})",
            R"(ad_click{"n":"Kidoz","f":"video","l":"start"})",
            R"(ad_misconfiguration{"l":"start","ta":"2","acd":"7;0;"})",
            R"(crosspromo_install{"t":"1700000000","k":"banner","sa":"com.other","ta":"com.this","r":"say \"a\"","sabid":"4","sv":"1002003"})",
            R"(ad_impression{"n":"Kidoz","f":"video","i":"0","t":"3","st":"0","tt":"0","l":"start"})",
            R"(ad_revenue{"n":"Kidoz","s":"exchange","f":"video","i":"0","t":"3","st":"0","tt":"0","l":"start","r":"0.0125","c":"EUR"})",
            R"(Gameplay{"c":"last"})"));
}

TEST_F(TelemetryTest, APauseCountsAsTime) {
    PlayOnline([] {
        Do("before");
        // No frame runs during this sleep, so time added up from frames would miss it; the last
        // two events must still lie at least 600 ms apart.
        usleep(600'000);
        Do("after");
    });
    const auto time = [this](size_t index) { return std::stoll(received[index]["t"].get<std::string>()); };
    EXPECT_GE(time(received.size() - 1) - time(received.size() - 2), 600);
}

TEST_F(TelemetryTest, OfTooManyEarlyEventsTheNewestArrive) {
    PlayOnline([] {
        for (int i = 0; i < 150; ++i) {
            VarnPulse::TrackEvent("Gameplay", std::to_string(i), "", "");
        }
        Do("150");
    });
    ASSERT_EQ(received.size(), 100u);
    // Numbers 0 to 150 and the two start events make 153; the oldest 53 are dropped, so 53 is the
    // first one left.
    EXPECT_EQ(received[0]["ep"]["c"], "53") << "the first start and the start came at the end";
}

TEST_F(TelemetryTest, WhateverALinkToTheGameSaysStaysText) {
    // Answers the request for the referrer at once with percent-encoded text that holds quotes, a
    // backslash, a line break and a closing brace. %FF is not valid UTF-8 and arrives as U+FFFD.
    struct Tools : LocalTools {
        void RequestInstallReferer() override {
            VarnTools::OnNativeEvent(JsonText::Write(NativeEvent{
                NativeEvent::INSTALL_REFERER, "utm_source=shop&utm_campaign=%22a%5Cb%22%0A%22%7D%2C%FF"}));
        }
    };
    refusals = 1;  // so that the first event comes from the saved data
    for (const End end : {End::Killed, End::Quit}) {
        PlayOnline(
            [] {
                static Tools tools;
                NativeTools::SetImplementation(tools);
                // In the second start the coins must be 7: the hostile text came in during the
                // first one and must not have damaged the saved data.
                EXPECT_EQ(SavedData::GetInt("coins"), SavedData::Launch().isFirstRun ? 0 : 7);
                SavedData::SetInt("coins", 7);
                PlayUntil(&VarnPulseWrapper::IsInitialized);
                PlayRealSeconds(0.2);
            },
            end);
    }
    ASSERT_THAT(Names(), ElementsAre("first_open", "app_open"));
    for (const Json& each : received) {
        EXPECT_EQ(each["istn"], "\"a\\b\"\n\"},\uFFFD");
        EXPECT_EQ(each["ists"], "shop");
    }
}

TEST_F(TelemetryTest, ANewPlayerIsSomebodyElse) {
    PlayOnline([] {
        Do("old");
        // Empties the store in the midst of a run and begins anew as a first start: first_open
        // comes again, under another uid.
        SavedData::Clear();
        SavedData::Init(true);
        Do("new");
    });
    ASSERT_THAT(Names(), ElementsAre("Gameplay", "first_open", "app_open", "first_open", "Gameplay"));
    EXPECT_NE(received[0]["uid"], received[3]["uid"]);
    EXPECT_EQ(received[3]["uid"], received[4]["uid"]);
}

TEST_F(TelemetryTest, WithoutASafeAddressOrInACopyNothingIsAskedOrKept) {
    const std::string good = server.Address().substr(0, server.Address().size() - 1);
    // No address; an unencrypted one on another host; one where the loopback address is merely the
    // user name before the @ and the real host follows; and the good address under another app
    // identifier.
    const std::pair<std::string, const char*> cases[] = {
        {"", "com.varnholt.pombits.free"},
        {"http://varnholt.example", "com.varnholt.pombits.free"},
        {"http://127.0.0.1@varnholt.example", "com.varnholt.pombits.free"},
        {good, "org.other.pets"},  // a copy under another name
    };
    for (const auto& [address, identifier] : cases) {
        SetEndpoint(address);
        SetSetting("/app/identifier", identifier);
        PlayOnline([] {
            VarnPulse::TrackEvent("Gameplay", "a", "", "");
            PlayRealSeconds(0.1);
            VarnPulse::TrackPageView("b");
            EXPECT_EQ(EventQueue::CountWaiting(), 0);
            EXPECT_FALSE(VarnPulseWrapper::IsInitialized());
        });
    }
    EXPECT_THAT(received, IsEmpty());
}

TEST(Telemetry, ARuleTellsWhichEventsAreWanted) {
    // Limits of -1 mean none. A share of 0.3 still admits the player at 0.3, while 0.29 does not;
    // two parameters pass mp 2 but not mp 1; and a rule without "en" is disabled.
    const struct {
        const char* rule;
        std::vector<SendResult>
            results;  // of three events with two parameters, from a player who stands at 0.3
    } cases[] = {
        {R"({"ev": "e", "en": true, "mts": -1, "mp": -1, "p": 0.3})",
         {SendResult::Success, SendResult::Success, SendResult::Success}},
        {R"({"ev": "e", "en": true, "mts": 2, "mp": 2, "p": 1})",
         {SendResult::Success, SendResult::Success, SendResult::FailedEventTrackLimitsReached}},
        {R"({"ev": "e", "en": true, "mts": 0, "mp": -1, "p": 1})",
         std::vector(3, SendResult::FailedEventTrackLimitsReached)},
        {R"({"ev": "e", "mts": -1, "mp": -1, "p": 1})", std::vector(3, SendResult::FailedEventDisabled)},
        {R"({"ev": "e", "en": true, "mts": -1, "mp": -1, "p": 0.29})",
         std::vector(3, SendResult::FailedEventPercentage)},
        {R"({"ev": "e", "en": true, "mts": -1, "mp": 1, "p": 1})",
         std::vector(3, SendResult::FailedParameterCountExceeded)},
    };
    for (const auto& each : cases) {
        EventConfig rule = Rule(each.rule);
        std::vector<SendResult> results;
        for (int i = 0; i < 3; ++i) {
            results.push_back(rule.CheckEvent(0.3, 2));
            if (results.back() == SendResult::Success) {
                rule.UpdateStats(i, i);
            }
        }
        EXPECT_EQ(results, each.results) << each.rule;
    }
}

TEST(Telemetry, TooManyEventsWithinTheWindowBanTheRest) {
    const auto countSent = [](double pause) {
        EventConfig rule = Rule(R"({"ev": "e", "en": true, "mts": -1, "mp": -1, "p": 1})");
        // Three events within 10 are the limit. With a pause of 4 they fall on 0, 4 and 8 and the
        // next is refused; with 11 no two share a window and all ten pass.
        rule.SetThrottlingParameters(10, 3);
        int sent = 0;
        for (double now = 0; sent < 10 && rule.CheckEvent(0, 0) == SendResult::Success; now += pause) {
            rule.UpdateStats(now, now);
            ++sent;
        }
        // Asked once more, to tell a ban from the end of the ten.
        return std::pair(sent, rule.CheckEvent(0, 0));
    };
    EXPECT_EQ(countSent(4), std::pair(3, SendResult::FailedThrottleLimitsReached));
    EXPECT_EQ(countSent(11), std::pair(10, SendResult::Success));
}

TEST(Telemetry, PingsComeInTheStepsOfTheirRange) {
    // A key that is no range is passed over. 100 lies in 0-600 and gets 60, 1000 in 600-3600 and
    // gets 300, 5000 in neither; 30 lies in the first range but before its first step.
    const EventConfig ping =
        Rule(R"({"ev": "e", "pr": [{"k": "no range", "v": "5"}, {"k": "0-600", "v": "60"},
        {"k": "600-3600", "v": "300"}]})");
    for (const auto& [seconds, step] : std::initializer_list<std::pair<double, std::optional<int>>>{
             {30, std::nullopt}, {100, 60}, {1000, 300}, {5000, std::nullopt}}) {
        EXPECT_EQ(GetPingRange(ping, seconds), step) << seconds;
    }
}

TEST(Telemetry, ALargeScreenInTheHandIsATablet) {
    // The diagonal measures about 7.1 inches at 320 dots per inch and about 4.7 at 480, so the
    // limit for a tablet lies between them. A density of -1 makes a phone, and the SDK in the
    // model name beats the size.
    const engine::Vec2 screen{1920, 1200};
    const std::pair<DeviceFacts, DeviceType> cases[] = {
        {{"Pad", screen, 320, true}, DeviceType::tablet},
        {{"Pad", screen, 480, true}, DeviceType::phone},
        {{"Pad", screen, 320, false}, DeviceType::phone},
        {{"Pad", screen, -1, true}, DeviceType::phone},
        {{"Some SDK built for x86", screen, 320, true}, DeviceType::desktop},
    };
    for (const auto& [facts, type] : cases) {
        EXPECT_EQ(DeviceTypeOf(facts), type) << facts.model << facts.dotsPerInch;
    }
}
