/*
 * Tests the ironSource ad service against a fake library that logs what it is asked and speaks up
 * when a test tells it to. A test gives PlayNetwork the keys and a scenario; in it, Tell passes
 * notices to the wrapper, and the log is then compared as one string, so the order of calls counts
 * as much as the calls. Library and wrapper are function-local statics and carry their state from
 * case to case. The scenarios send Initialized and play a tenth of a second before they check
 * anything.
 */
#include "framework/Ironsource/IronSourceWrapper.h"

#include <set>

#include "tests/framework/PartnerTest.h"

using namespace Varnholt;

namespace {

struct IronSourceTest : tests::PartnerTest {
    struct Library : IronSourceSdk {
        // Types announced as loaded and not shown since. Being a set, it takes a second "Loaded
        // video" without any change.
        std::set<std::string> ready;

        void SetConsent(bool hasConsent) override { Hear(fmt::format("consent={}", hasConsent)); }
        void SetMetaData(const std::string& key, const std::string& value) override {
            Hear(key + "=" + value);
        }
        void SetSegment(const IronSourceSegment& segment) override {
            for (const auto& [key, value] : segment.custom) {
                Hear(key + "=" + value);
            }
        }
        void Init(const std::string& appKey) override { Hear("init " + appKey); }
        // The overrides with empty bodies leave no trace in the log, so a call to them can't fail
        // a comparison.
        void ValidateIntegration() override {}
        void LaunchTestSuite() override {}
        void CreateAd(const std::string& type, const std::string& unit) override {
            Hear("create " + type + " " + unit);
        }
        bool IsReady(const std::string& type) override { return ready.contains(type); }
        void Load(const std::string& type) override { Hear("load " + type); }
        void Show(const std::string& type, const std::string& place) override {
            // Showing uses the ad up: IsReady answers false until the next Loaded notice for this
            // type.
            ready.erase(type);
            Hear("show " + type + " at " + place);
        }
        void LoadBanner(const IronSourceBanner& banner) override { Hear("load banner " + banner.unit); }
        void ShowBanner() override { Hear("show banner"); }
        void HideBanner() override {}
    };

    static Library& TheLibrary() {
        static Library library;
        return library;
    }

    static AdService& Network() {
        static IronSourceWrapper network;
        // Set again at each call, and after the wrapper has been built, so the wrapper's
        // constructor can't count on this library being in place.
        IronSourceSdk::SetImplementation(TheLibrary());
        return network;
    }

    // "Loaded video", as the library would say it.
    static void Tell(const std::string& notice) {
        // "Loaded video" splits at 6 into "Loaded" and "video". "Impression" has no space, so the
        // whole word names the event and the type stays empty.
        const size_t space = notice.find(' ');
        IronSourceNotice told;
        told.event = engine::EnumFromName<IronSourceEvent>(notice.substr(0, space)).value();
        told.adType = space == std::string::npos ? "" : notice.substr(space + 1);
        // Set whatever the event is, yet only stories with an Impression notice expect "seen for
        // 0.25"; the others expect a plain "video seen" or nothing.
        told.impression.revenue = 0.25;
        if (told.event == IronSourceEvent::Loaded) {
            // Marked before the notice goes out, so that IsReady already answers true if it is
            // asked while the notice is handled.
            TheLibrary().ready.insert(told.adType);
        } else if (told.event == IronSourceEvent::LoadFailed) {
            told.errorCode = 509;
        }
        IronSourceSdk::Tell(told);
    }

    // A piece of a JSON object, hence the leading comma. The plus signs make the two sets of keys
    // tell apart in the log: "init app" or "init app+".
    static constexpr const char* KEYS = R"(, "key1": "app", "key2": "pauses", "key3": "films",
        "key1_no_comp": "app+", "key2_no_comp": "pauses+", "key3_no_comp": "films+")";
};

}  // namespace

TEST_F(IronSourceTest, EachShowingEndsOnceWhateverTheLibraryTells) {
    // In each story a showing brings at most one PAID or unpaid, however many notices follow. A
    // video closed without Rewarded is unpaid after "play 2" but PAID after "watch 12". With no
    // notice at all, "play 6" ends in PAID, and the late Closed adds nothing. After "leave"
    // neither word is expected, though the video finishes and the next one is loaded.
    const Case cases[] = {
        {"Loaded video;show film;Displayed video;Impression;Rewarded video;Clicked video;Closed video",
         "video is there; show video at film; video seen for 0.25; video clicked; video finished at film; "
         "PAID; load video"},
        {"Loaded video;show film;Displayed video;Closed video;play 2",
         "video is there; show video at film; video finished at film; unpaid; load video; video seen"},
        {"Loaded video;show film;Displayed video;watch 12;Closed video",
         "video is there; show video at film; video seen; video finished at film; PAID; load video"},
        {"Loaded interstitial;show pause;Displayed interstitial;Impression;Closed interstitial",
         "interstitial is there; show interstitial at pause; interstitial seen for 0.25; "
         "interstitial finished at pause; PAID; load interstitial"},
        // twice, late, of another ad, never
        {"Loaded video;Loaded video;show film;Closed interstitial;Rewarded video;Impression;Impression;"
         "Closed video;Closed video;Rewarded video;DisplayFailed video",
         "video is there; show video at film; video seen for 0.25; video finished at film; PAID; load video"},
        {"Loaded video;show film;play 6;Closed video",
         "video is there; show video at film; PAID; load video"},
        {"Loaded video;show film;DisplayFailed video;DisplayFailed video;play 4",
         "video is there; show video at film; unpaid; load video"},
        {"LoadFailed video;LoadFailed video;play 4", "video failed: failedToLoad_code_509; load video"},
        {"Loaded video;show film;leave;Rewarded video;Closed video",
         "video is there; show video at film; video finished at film; load video"},
        {"play 14", "load video; load interstitial"},
    };
    for (const Case& each : cases) {
        PlayNetwork(SERVICE_IRONSOURCE, Network, KEYS, [&] {
            Tell("Initialized");
            PlaySeconds(0.1f);
            EXPECT_EQ(PlayStory(each.story, Tell), each.heard) << each.story;
        });
    }
}

TEST_F(IronSourceTest, TheLibraryLearnsWhoPlaysBeforeItStarts) {
    // The younger player gets the plain keys and a content rating; for the older one the rating is
    // left out entirely, not sent with another value. Since newUser also goes from 1 to 0 between
    // the cases, don't swap them without checking it.
    const struct {
        bool isOlder;
        const char* heard;
    } cases[] = {
        {false,
         "consent=false; do_not_sell=true; is_child_directed=true; is_deviceid_optout=true; "
         "Google_Family_Self_Certified_SDKS=true; AdMob_TFCD=true; AdMob_TFUA=true; Chartboost_Coppa=true; "
         "AppLovin_AgeRestrictedUser=true; AdMob_MaxContentRating=MAX_AD_CONTENT_RATING_G; "
         "UnityAds_coppa=true; Vungle_coppa=true; Pangle_COPPA=1; InMobi_AgeRestricted=true; "
         "META_Mixed_Audience=false; newUser=1; under3SessionsUser=1; init app; "
         "create interstitial pauses; create video films; load video; load interstitial"},
        {true,
         "consent=false; do_not_sell=true; is_child_directed=false; is_deviceid_optout=true; "
         "Google_Family_Self_Certified_SDKS=false; AdMob_TFCD=false; AdMob_TFUA=false; "
         "Chartboost_Coppa=false; AppLovin_AgeRestrictedUser=false; UnityAds_coppa=false; "
         "Vungle_coppa=false; Pangle_COPPA=0; InMobi_AgeRestricted=false; META_Mixed_Audience=true; "
         "newUser=0; under3SessionsUser=1; init app+; "
         "create interstitial pauses+; create video films+; load video; load interstitial"},
    };
    for (const auto& each : cases) {
        // Has to be set before PlayNetwork, because the age settings are expected ahead of "init".
        isPlayerOlder = each.isOlder;
        PlayNetwork(SERVICE_IRONSOURCE, Network, KEYS, [&] {
            Tell("Initialized");
            PlaySeconds(0.1f);
            EXPECT_EQ(Heard(), each.heard);
        });
    }
}

TEST_F(IronSourceTest, ABannerNeedsAUnitInTheSettingsAndNeverHoldsTheGameUp) {
    for (const std::string unit : {"", "abc"}) {
        SetSetting("/ironSource/bannerAdUnit", unit);
        PlayNetwork(SERVICE_IRONSOURCE, Network, KEYS, [&] {
            Tell("Initialized");
            PlaySeconds(0.1f);
            // Drops the calls made at the start, so that only those for the banner are compared.
            Heard().clear();
            const auto banner = std::make_shared<AdData>();
            banner->type = AdData::TYPE_BANNER;
            // Without a unit the load is refused and the library hears no "load banner".
            EXPECT_EQ(Network().LoadAd(banner, {}), !unit.empty());
            // ShowAd answers false even though the library does hear "show banner", and the
            // service stays Enabled: a banner never counts as a showing that has to end.
            EXPECT_FALSE(Network().ShowAd(banner));
            EXPECT_EQ(Network().GetState(), AdService::State::Enabled);
            EXPECT_EQ(Heard(), unit.empty() ? "show banner" : "load banner abc; show banner");
        });
    }
}
