/*
 * Starts games against served, cached and embedded configurations and checks which one AppConfig
 * ends up with. A good answer from a mirror is stored and serves later plays. Without a network
 * the cached copy is tried, then the embedded one, and if neither can be read, loading fails and
 * is tried again. Tests prepare files and mirrors before the game starts, let frames run, and then
 * look at the settings and at the log, which begins anew with each play.
 */
#include "framework/Base/AppConfig.h"

#include "framework/Base/ABTesting.h"
#include "framework/Base/SavedData.h"
#include "tests/framework/Device.h"
#include "tests/framework/WebServer.h"

namespace AppConfig = Varnholt::AppConfig;
namespace ABTesting = Varnholt::ABTesting;
using testing::HasSubstr;
using testing::Not;
using tests::WebServer;

namespace {

// Puts several odd cases into one good answer: next_ad_delay twice, where the last value 33
// counts; text for the number first_ad_delay, which becomes 0; an unknown setting; and an id whose
// angle brackets the XML copy must escape.
constexpr const char* GOOD = R"({"info":{"bundle_id":"from the web","production_app_id":"<7>","country":"DE"},
    "settings":{"rewarded_ads_enabled":true,"next_ad_delay":32,"next_ad_delay":33,"first_ad_delay":"soon","unknown":{"a":[1]}}})";

struct AppConfigTest : tests::Device {
    const std::filesystem::path cached = data / "app_config.json";

    void SetMirrors(const std::vector<std::string>& mirrors) const {
        SetSetting("/configuration/mirrors", mirrors);
    }

    // Switches the network off again afterwards, so that a plain Play that follows is offline and
    // has to use the cached copy.
    static void PlayOnline(const std::function<void()>& run) {
        engine::Network::SetReachable(true);
        Play(run);
        engine::Network::SetReachable(false);
    }

    /// Plays in real time until a configuration is applied, since a server answers in real time.
    static void WaitForConfig() {
        // A round sleeps 1 ms and plays 1 ms. The 2000 rounds are about 2 seconds of game time,
        // far from the 30 after which a mirror is given up.
        for (int i = 0; i < 2000 && AppConfig::GetState() != AppConfig::State::Loaded; ++i) {
            usleep(1000);
            engine::Frame::Run(0.001f);
        }
        PlaySeconds(0.1f);
    }

    static int CountInLog(const std::string& text) {
        int count = 0;
        for (size_t at = Log().find(text); at != std::string::npos; at = Log().find(text, at + 1)) {
            ++count;
        }
        return count;
    }
};

}  // namespace

TEST_F(AppConfigTest, WithoutNetworkAndCachedCopyTheEmbeddedOneIsUsedAtOnce) {
    SetMirrors({"http://127.0.0.1:1/", "http://127.0.0.1:1/"});
    const auto check = [] {
        PlaySeconds(0.1f);
        EXPECT_EQ(AppConfig::GetState(), AppConfig::State::Loaded);
        EXPECT_TRUE(AppConfig::IsUsingEmbeddedConfig());
        EXPECT_EQ(AppConfig::Info().country, "XX");
        EXPECT_TRUE(AppConfig::Settings().rewardedAdsEnabled);
        EXPECT_EQ(CountInLog("Config loaded: "), 1);
        EXPECT_EQ(CountInLog("Config loaded from: embedded"), 1);
    };
    Play(check);
    Write(cached, "{broken");
    Play(check);
}

TEST_F(AppConfigTest, AsksTheNextMirrorAndKeepsOnlyAGoodAnswer) {
    std::string asked;
    const WebServer server([&](const std::string& request) {
        asked = request;
        // Mirror 1 sends readable JSON with an error status, mirror 2 a good status with JSON that
        // breaks off. Both the status and the text must therefore be checked before an answer is
        // kept.
        return request.starts_with("GET /1/")   ? WebServer::Answer("500 Oh", R"({"error":1})")
               : request.starts_with("GET /2/") ? WebServer::Answer("200 OK", R"({"settings":)")
                                                : WebServer::Answer("200 OK", GOOD);
    });
    SetMirrors({"http://varnholt.example/", server.Address() + "1/", server.Address() + "2/",
                server.Address() + "3/"});
    PlayOnline([&] {
        WaitForConfig();
        EXPECT_THAT(Log(), HasSubstr("Config loaded from: " + server.Address() + "3/"));
        EXPECT_THAT(Log(), Not(HasSubstr("varnholt.example"))) << "anybody could answer there";
        EXPECT_EQ(AppConfig::Settings().nextAdDelay, 33);
        EXPECT_EQ(AppConfig::Settings().firstAdDelay, 0);
        EXPECT_EQ(AppConfig::Settings().adRewardTime, 10);
        EXPECT_EQ(AppConfig::ProductionAppId(), "<7>");
    });
    EXPECT_THAT(asked, HasSubstr("GET /3/com.varnholt.pombits.free.android.json?lang="));
    EXPECT_THAT(asked, Not(HasSubstr("production_app_id")));
    EXPECT_EQ(Read(cached), GOOD);
    EXPECT_THAT(Read(data / "app_config.xml"), HasSubstr("<production_app_id>&lt;7&gt;</production_app_id>"));
    Play([] {
        PlaySeconds(0.1f);
        EXPECT_EQ(AppConfig::Info().bundleId, "from the web");
        EXPECT_THAT(Log(), HasSubstr("Config loaded from: cached"));
    });
}

// A mirror gets 30 seconds of game time. The second one hasn't been asked at 29 seconds but has at
// 31, and at 61 both have run out, which leaves the embedded copy.
TEST_F(AppConfigTest, LeavesAMirrorThatDoesNotAnswerAfterHalfAMinute) {
    const WebServer server([](const std::string&) { return ""; });
    SetMirrors({server.Address() + "1/", server.Address() + "2/"});
    PlayOnline([] {
        PlaySeconds(29);
        EXPECT_THAT(Log(), Not(HasSubstr("/2/")));
        PlaySeconds(2);
        EXPECT_THAT(Log(), HasSubstr("/2/"));
        PlaySeconds(30);
        EXPECT_TRUE(AppConfig::IsUsingEmbeddedConfig());
    });
}

// Breaks the cached and the embedded copy alike. An array or a lone string is valid JSON but is
// refused too, because the root must be an object.
TEST_F(AppConfigTest, BeginsAgainWhenNothingCouldBeRead) {
    SetMirrors({"http://127.0.0.1:1/"});
    for (const char* broken : {"", "{broken", "[]", "\"text\"", "{\"a\":\xFF}"}) {
        Write(cached, broken);
        Write(content / "resources/app_config.android.json", broken);
        Play([] {
            PlaySeconds(1);
            EXPECT_EQ(AppConfig::GetState(), AppConfig::State::Failed);
            EXPECT_EQ(CountInLog("Failed to initialize AppConfig"), 2);
            PlaySeconds(30);
            EXPECT_EQ(CountInLog("Config failed to load"), 2);
        });
    }
}

// Here the root is an object in each case, so the copy is accepted, and what doesn't fit inside it
// leaves the defaults in place. Arrays nested 100,000 deep would exhaust the stack of a reader
// that recurses without a limit.
TEST_F(AppConfigTest, OddAnswersDoNoHarm) {
    std::string deep =
        R"({"settings":{"ab_tests":)" + std::string(100'000, '[') + std::string(100'000, ']') + "}}";
    for (const std::string& odd :
         {std::string("{}"), deep, std::string(R"({"info":7,"ads":{"a":1},"settings":[]})"),
          std::string(R"({"settings":{"ab_tests":{"tests":[{"test_id":"x"},null]}}})")}) {
        Write(cached, odd);
        Play([] {
            PlaySeconds(0.1f);
            EXPECT_EQ(AppConfig::GetState(), AppConfig::State::Loaded);
            EXPECT_FALSE(AppConfig::IsUsingEmbeddedConfig());
            EXPECT_EQ(AppConfig::Settings().unscaledDeltaTimeCap, 5);
        });
    }
}

TEST_F(AppConfigTest, KnowsWhoseApplicationItIs) {
    using Varnholt::Account;
    using Varnholt::AccountOf;
    SetSetting("/accounts/list/3/applications", {"com.varnholt.other"});
    Run([] {
        EXPECT_EQ(AccountOf("com.corvessa.pets"), Account::Corvessa);
        EXPECT_EQ(AccountOf("com.varnholt.other"), Account::Halvanta);
        EXPECT_EQ(AccountOf("org.other"), Account::Varnholt);
    });
}

// Test 1 has no variants and test 2 falls under the general list, US, which lacks FR, so test 3 is
// taken. That choice is saved: test 9, open to all countries, changes nothing in the two later
// plays.
TEST_F(AppConfigTest, TheTestOfAPlayerStaysWhateverTheConfigurationSaysLater) {
    const auto withTests = [](const std::string& tests) {
        return R"({"info":{"country":"FR"},"settings":{"ab_tests":{"enabled_countries":"US","tests":[)" +
               tests + "]}}}";
    };
    Write(cached,
          withTests(R"({"test_id":1,"percentage":1,"enabled_countries":"fr;DE"},{"test_id":2,"percentage":1},
        {"test_id":3,"percentage":1,"enabled_countries":"DE;FR","variants":[{"variant_id":4,"parameters":"[\"a\\\"b\"]"}]})"));
    const auto check = [] {
        PlaySeconds(0.1f);
        EXPECT_EQ(ABTesting::GetState(), ABTesting::State::Enabled);
        EXPECT_EQ(ABTesting::Current().testId, 3);
        EXPECT_EQ(ABTesting::Current().variantId, 4);
        // The parameters stay text. Just the outer JSON string is decoded, so the escaped quote
        // inside the array keeps its backslash.
        EXPECT_EQ(ABTesting::Current().variantParameters, R"(["a\"b"])");
    };
    Play(check);
    Write(
        cached,
        withTests(R"({"test_id":9,"percentage":1,"enabled_countries":"ALL","variants":[{"variant_id":1}]})"));
    Play(check);
    Play(check);
}

TEST_F(AppConfigTest, ATestWithoutVariantsIsNone) {
    Write(cached,
          R"({"settings":{"ab_tests":{"tests":[{"test_id":1,"percentage":1,"enabled_countries":"ALL"}]}}})");
    Play([] {
        PlaySeconds(0.1f);
        EXPECT_EQ(ABTesting::GetState(), ABTesting::State::Disabled);
        EXPECT_FALSE(Varnholt::SavedData::HasKey("ab_test_id"));
    });
}
