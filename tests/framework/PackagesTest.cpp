/*
 * Registers the real packages with four ad networks configured and checks that, without their
 * libraries, ads end up disabled and the game goes on.
 */
#include "framework/Packages.h"

#include "framework/Base/AdServices.h"
#include "tests/framework/Device.h"

using namespace Varnholt;
using testing::HasSubstr;

struct PackagesTest : tests::Device {};

TEST_F(PackagesTest, NetworksWithoutTheirLibraryLeaveTheGameWithoutAds) {
    std::string ads;
    std::string networks;
    // One video and one network entry for each id, matched by ad_network_id; the comma is left out
    // before the first. Doubled braces come out of fmt as single ones.
    for (const int id : {7, 4, 3, 17}) {
        const char* comma = ads.empty() ? "" : ", ";
        ads += fmt::format(R"({}{{"type": "video", "enabled": true, "ad_network_id": {}, "key": "1"}})",
                           comma, id);
        networks += fmt::format(R"({}{{"ad_network_id": {}, "title": "N{}",
            "settings": {{"enabled": true, "key1": "a", "key2": "b", "key3": "c"}}}})",
                                comma, id, id);
    }
    Write(data / "app_config.json",
          fmt::format(R"({{"ads": [{{"keyword": "watch_ad_button", "ad": [{}]}}], "ad_networks": [{}],
              "settings": {{"ads_enabled": true, "rewarded_ads_enabled": true}}}})",
                      ads, networks));
    Play([] {
        RegisterPackages();
        PlaySeconds(0.2f);
        EXPECT_TRUE(AdServices::IsInitialized());
        // Expected although the configuration switches ads on.
        EXPECT_EQ(AdServices::GetState(), AdServices::State::Disabled)
            << "or coins would buy nothing any more";
        for (const char* library : {"ironSource", "Kidoz", "SuperAwesome", "house-ad"}) {
            EXPECT_THAT(Log(), HasSubstr(fmt::format("There is no {} library in this build", library)));
        }
        // Each absent library is named in the log, but none of them may count as an error.
        EXPECT_EQ(engine::LoggedErrors(), 0);
    });
}
