#include "engine/content/Json.h"
#include "framework/Base/VarnPulse.h"
#include "framework/Native/VarnTools.h"
#include "framework/VarnPulse/BasePackageConnector.h"
#include "framework/VarnPulse/DefaultEvents.h"
#include "framework/VarnPulse/DefaultEventsTracker.h"
#include "framework/VarnPulse/DeviceInfo.h"
#include "framework/VarnPulse/EventQueue.h"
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
    std::vector<Json> received;
    std::vector<std::string> bodies;
    bool isDown = false;  // no answer of use to anything
    int refusals = 0;     // so many uploads will fail
    std::string rules = R"("defaultEvents": [
        {"ev": "first_open", "en": true, "mts": -1, "mp": -1, "p": 1}, {"ev": "app_open", "en": true, "mts": -1, "mp": -1, "p": 1}],
        "customEvents": [{"ev": "Gameplay", "en": true, "mts": -1, "mp": 4, "p": 1}])";
    WebServer server{[this](const std::string& request) { return Answer(request); }};

    TelemetryTest() { SetEndpoint(server.Address().substr(0, server.Address().size() - 1)); }

    void SetEndpoint(const std::string& address) {
        Json settings = engine::ParseJson(Read(content / "settings.json"));
        settings["telemetry"]["endpoint"] = address;
        Write(content / "settings.json", settings.dump());
    }

    std::string Answer(const std::string& request) {
        if (isDown) {
            return WebServer::Answer("503 Away", "");
        }
        if (request.starts_with("GET /api/v1/config?")) {
            return WebServer::Answer(
                "200 OK", R"({"trackingEndpoint": ")" + server.Address() +
                              R"(events", "value_schema": "test", "country": "DE", "timestamp": 1800000000000,
                "defaultEventsEnabled": true, "customEventsEnabled": true, "maxSessionLength": 86400, "platformId": 1, )" +
                              rules + "}");
        }
        if (refusals > 0) {
            --refusals;
            return WebServer::Answer("500 Oh", "");
        }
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
    static void PlayRealSeconds(double seconds) {
        for (const double end = engine::Time::SinceStart() + seconds; engine::Time::SinceStart() < end;) {
            usleep(1000);
            engine::Frame::Run(0.001f);
        }
    }
};

EventConfig Rule(const char* json) {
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
    isDown = true;
    play();
    isDown = false;
    refusals = 1;
    play();
    EXPECT_THAT(received, IsEmpty());
    PlayOnline([] { PlayRealSeconds(0.4); });
    PlayOnline([] { PlayRealSeconds(0.4); });
    ASSERT_THAT(Names(), ElementsAre("first_open", "app_open", "app_open"));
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
    EXPECT_EQ(received[3]["ep"]["c"], std::string(80, 'x'));
}

TEST_F(TelemetryTest, WithoutASafeAddressNothingIsAskedOrKept) {
    for (const char* address : {"", "http://varnholt.example", "http://127.0.0.1@varnholt.example"}) {
        SetEndpoint(address);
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
        rule.SetThrottlingParameters(10, 3);
        int sent = 0;
        for (double now = 0; sent < 10 && rule.CheckEvent(0, 0) == SendResult::Success; now += pause) {
            rule.UpdateStats(now, now);
            ++sent;
        }
        return std::pair(sent, rule.CheckEvent(0, 0));
    };
    EXPECT_EQ(countSent(4), std::pair(3, SendResult::FailedThrottleLimitsReached));
    EXPECT_EQ(countSent(11), std::pair(10, SendResult::Success));
}

TEST(Telemetry, PingsComeInTheStepsOfTheirRange) {
    const EventConfig ping =
        Rule(R"({"ev": "e", "pr": [{"k": "no range", "v": "5"}, {"k": "0-600", "v": "60"},
        {"k": "600-3600", "v": "300"}]})");
    for (const auto& [seconds, step] : std::initializer_list<std::pair<double, std::optional<int>>>{
             {30, std::nullopt}, {100, 60}, {1000, 300}, {5000, std::nullopt}}) {
        EXPECT_EQ(GetPingRange(ping, seconds), step) << seconds;
    }
}

TEST(Telemetry, ALargeScreenInTheHandIsATablet) {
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
