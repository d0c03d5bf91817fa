/*
 * Sends made-up ad impressions through AnalyticsHelper and reads in the log what two services make
 * of them. A game registers a service, adds its component and plays a few seconds before ads are
 * seen. The configuration written beforehand decides whether the service may report them.
 */
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"
#include "framework/AppAnalytics/AppAnalyticsAdTracker.h"
#include "framework/Base/ImpressionData.h"
#include "framework/DezovovoDiro/SingularWrapper.h"
#include "tests/framework/Device.h"

using namespace Varnholt;
using testing::HasSubstr;
using testing::Not;

namespace {

struct AttributionTest : tests::Device {
    // The counter goes up first, because TrackAdImpressions reports its current value; two calls
    // therefore lead to finished_count=2. The impression is a local, so the pointer is valid just
    // during the call.
    static void SeeAd(const std::string& currency) {
        ImpressionData impression;
        impression.adPlatform = "P";
        impression.currency = currency;
        impression.value = 0.5;
        AnalyticsHelper::IncreaseAdImpressionCounter();
        AnalyticsHelper::TrackAdImpressions("N", "show", nullptr, "video", &impression);
    }
};

}  // namespace

TEST_F(AttributionTest, TheServiceHearsOfOpeningsAndAdsOnceTheConfigurationHasItsKey) {
    const std::pair<const char*, bool> cases[] = {
        {R"({"settings": {"singular_api_key": "k", "singular_api_secret": "s"}})", true},
        {R"({"settings": {"singular_api_key": "k"}})", false},
    };
    for (const auto& [config, hasKeys] : cases) {
        // Empties the saved data, so that the second game counts as a first opening again.
        std::filesystem::remove_all(data);
        std::filesystem::create_directories(data);
        Write(data / "app_config.json", config);
        Play([hasKeys = hasKeys] {
            RegisterSingular();
            engine::Object::Create("attribution").Add<SingularWrapper>();
            PlaySeconds(4);
            SeeAd("USD");
            SeeAd("USD");
            EXPECT_THAT(Log(), Not(HasSubstr("first_open")));
            // first_open is due between 4 and 6 seconds. The ads were seen before that and must be
            // reported all the same.
            PlaySeconds(2);
            if (!hasKeys) {
                EXPECT_THAT(Log(), HasSubstr("Singular: all tracking stopped"));
                EXPECT_THAT(Log(), Not(HasSubstr("ad_finished")));
                EXPECT_THAT(Log(), Not(HasSubstr("ad revenue")));
                return;
            }
            EXPECT_THAT(Log(), HasSubstr("Singular: app_open"));
            EXPECT_THAT(Log(),
                        HasSubstr("Singular: ad_finished ad_network=N ad_type=video finished_count=2"));
            EXPECT_THAT(Log(), HasSubstr("Singular: ad revenue 0.5 USD from P"));
            EXPECT_THAT(Log(), HasSubstr("Singular: ad_finished_24h_2"));
            EXPECT_THAT(Log(), HasSubstr("Singular: first_open"));
            // The first and the last position agree, so the event was logged once.
            EXPECT_EQ(Log().find("first_open"), Log().rfind("first_open"));
        });
    }
}

TEST_F(AttributionTest, AppAnalyticsHearWhatAnAdHasEarnedWhenTheyMay) {
    for (const bool isAllowed : {true, false}) {
        Write(data / "app_config.json",
              isAllowed ? R"({"info": {"country": "DE"}, "settings": {"ga_disabled_countries": "us"}})"
                        : R"({"info": {"country": "DE"}, "settings": {"ga_disabled_countries": "de"}})");
        Play([isAllowed] {
            RegisterAppAnalytics();
            engine::Object::Create("analytics").Add<AnalyticsSdkWrapper>();
            PlaySeconds(2);
            SeeAd("eur");
            SeeAd("XYZ");
            PlaySeconds(0.1f);
            // Lower-case eur is reported as EUR and XYZ as USD, with the value left at 0.5. In the
            // second game the disabled list says de, which matches the country DE despite the
            // case, so neither line may appear.
            for (const char* currency : {"EUR", "USD"}) {
                const std::string event = fmt::format(
                    "ad_impression ad_platform=P ad_source= ad_unit_name= ad_format= currency={} value=0.5",
                    currency);
                EXPECT_EQ(Log().find(event) != std::string::npos, isAllowed) << currency;
            }
        });
    }
}
