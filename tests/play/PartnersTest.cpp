#include <gmock/gmock.h>

#include <set>

#include "engine/files/DataFiles.h"
#include "engine/files/Workers.h"
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/AssetDelivery/AssetPacks.h"
#include "framework/Base/SavedData.h"
#include "framework/Ironsource/IronSourceSdk.h"
#include "framework/Native/LocalTools.h"
#include "framework/Native/VarnTools.h"
#include "framework/SuperAwesome/SuperAwesomeSdk.h"
#include "framework/VarnAds/VarnAdsLibrary.h"
#include "game/Enums/PombitType.h"
#include "tests/Folder.h"
#include "tests/play/HubPlay.h"

using namespace Varnholt;

namespace {

[[noreturn]] void Fail() {
    static int count = 0;
    if (++count % 2 == 0) {
        throw std::runtime_error("broken");
    }
    throw "broken";  // libraries throw anything
}

/// Each pack can be had when it is asked for again.
struct Packs : AssetPacks {
    std::set<std::string> asked;

    void Retrieve(const std::string& name, engine::Callback<void(bool)> whenDone) override {
        if (asked.insert(name).second) {
            Fail();
        }
        AssetPacks::Retrieve(name, whenDone);
    }
};

struct Tools : LocalTools {
    void SetPlatformName(const std::string&) override { Fail(); }
    void SetProductionAppId(const std::string&) override { Fail(); }
    int GetTotalAvailableMemory() const override { Fail(); }
    void RequestDeviceId() override { Fail(); }
    void RequestInstallReferer() override { Fail(); }
    void RemoveInstallTrackerOlderThan(int64_t) override { Fail(); }
};

struct Analytics : AnalyticsSdk {
    std::vector<std::string> offered;

    void CheckDependencies(engine::Callback<void(const std::string&)> answer) override {
        engine::Workers::PostToMainThread({engine::FOREVER, [answer] { answer("Available"); }});
        Fail();
    }
    void SetCollectionEnabled(bool) override { Fail(); }
    void LogEvent(const std::string& name, const std::vector<AnalyticsParameter>&) override {
        offered.push_back(name);
        Fail();
    }
};

struct HouseAds : VarnAdsLibrary {
    Answer Call(const std::string&, const Arguments&) override { throw "broken"; }
};

struct SuperAwesome : SuperAwesomeSdk {
    int loads = 0;

    void Init() override {}
    void SetUp(const std::string&, bool) override {}
    void SetVideosCloseable(bool) override {}
    void Load(const std::string&, int) override {
        ++loads;
        Fail();
    }
    bool HasAd(const std::string&, int) override { Fail(); }
    void Play(const std::string&, int) override { Fail(); }
};

struct IronSource : IronSourceSdk {
    int loads = 0;

    void SetConsent(bool) override {}
    void SetMetaData(const std::string&, const std::string&) override {}
    void SetSegment(const IronSourceSegment&) override {}
    void Init(const std::string&) override {
        IronSourceNotice notice;
        notice.event = IronSourceEvent::Initialized;
        Tell(notice);
    }
    void ValidateIntegration() override {}
    void LaunchTestSuite() override {}
    void CreateAd(const std::string&, const std::string&) override {}
    bool IsReady(const std::string&) override {
        ++loads;
        Fail();
    }
    void Load(const std::string&) override { Fail(); }
    void Show(const std::string&, const std::string&) override { Fail(); }
    void LoadBanner(const IronSourceBanner&) override { Fail(); }
    void ShowBanner() override { Fail(); }
    void HideBanner() override { Fail(); }
};

constexpr const char* CONFIG = R"({
    "info": {"country": "DE"},
    "ads": [{"keyword": "watch_ad_button", "ad": [
        {"type": "video", "enabled": true, "ad_network_id": 3, "key": "1"},
        {"type": "video", "enabled": true, "ad_network_id": 7, "key": "1"}]}],
    "ad_networks": [
        {"ad_network_id": 17, "title": "House ads", "settings": {"enabled": true}},
        {"ad_network_id": 3, "title": "SuperAwesome", "settings": {"enabled": true, "key1": "app"}},
        {"ad_network_id": 7, "title": "ironSource", "settings": {"enabled": true, "key1": "app"}}],
    "settings": {"ads_enabled": true, "rewarded_ads_enabled": true, "ga_disabled_countries": "us"}
})";

}  // namespace

TEST(PartnersTest, AGameWhoseLibrariesThrowReachesHomeWithItsPets) {
    static Packs packs;
    static Tools tools;
    static Analytics analytics;
    static HouseAds houseAds;
    static SuperAwesome superAwesome;
    static IronSource ironSource;
    AssetPacks::SetImplementation(packs);
    NativeTools::SetImplementation(tools);
    AnalyticsSdk::SetImplementation(analytics);
    VarnAdsLibrary::SetImplementation(houseAds);
    SuperAwesomeSdk::SetImplementation(superAwesome);
    IronSourceSdk::SetImplementation(ironSource);

    const std::filesystem::path home = tests::MakeFolder();
    engine::DataFiles::Write(home / "data/app_config.json", CONFIG);
    tests::HubPlay play(home);
    AnalyticsSdkWrapper::LogEvent("first");
    AnalyticsSdkWrapper::LogEvent("second");
    tests::WaitForScene(play.driver, "Intro");
    tests::HubPlay::SavedPets().AddBlob(Enums::PombitType::Momo);
    play.Enter();
    EXPECT_EQ(tests::HubPlay::Pets().size(), 1);

    // Somebody has played for half an hour.
    Varnholt::SavedData::Save({{"player_id", "tester"},
                               {"session_num", "1"},
                               {"total_play_time", "1800"},
                               {"first_launch_timestamp", "1"},
                               {"first_launch_version_code", "1"}});
    play.driver.Run(1);
    EXPECT_THAT(analytics.offered, testing::ElementsAre("first", "second", "ads_in_30_mins"));
    EXPECT_THAT(superAwesome.loads, testing::AllOf(testing::Gt(0), testing::Lt(5)));
    EXPECT_THAT(ironSource.loads, testing::AllOf(testing::Gt(0), testing::Lt(5)));

    int answers = 0;
    VarnTools::Instance().ReceivedDeviceAppSetId.Subscribe(engine::FOREVER, [&](auto&) { ++answers; });
    VarnTools::Instance().ReceivedInstallReferer.Subscribe(engine::FOREVER, [&](auto&) { ++answers; });
    VarnTools::Instance().RequestDeviceId();
    VarnTools::Instance().RequestInstallReferer();
    EXPECT_EQ(answers, 2) << "the telemetry waits for both";

    play.driver.Quit();
    std::filesystem::remove_all(home);
}
