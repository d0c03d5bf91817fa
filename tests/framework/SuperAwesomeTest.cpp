/*
 * Checks how SuperAwesomeWrapper turns the notices of its SDK into the events of an ad service. A
 * story is a list of steps: Tell turns those such as "Loaded video 7" into notices, Library
 * records the calls that come back, and Attribution notes the tracked impressions. PlayStory
 * returns what was heard, which must match the case word for word. Network joins the wrapper with
 * the library before handing it out.
 */
#include "framework/SuperAwesome/SuperAwesomeWrapper.h"

#include <set>

#include "tests/framework/PartnerTest.h"

using namespace Varnholt;

namespace {

struct SuperAwesomeTest : tests::PartnerTest {
    struct Library : SuperAwesomeSdk {
        std::set<int> ads;  // placements that have one
        std::set<int> asked;

        void Init() override {}
        void SetUp(const std::string&, bool) override {}
        void SetVideosCloseable(bool) override {}
        void Load(const std::string& type, int placement) override {
            asked.insert(placement);
            Hear("load " + type);
        }
        bool HasAd(const std::string&, int placement) override { return ads.contains(placement); }
        void Play(const std::string& type, int placement) override {
            // An ad is used up by playing it, so HasAd turns false until another "Loaded" comes.
            ads.erase(placement);
            Hear(fmt::format("play {} {}", type, placement));
        }
    };

    static Library& TheLibrary() {
        static Library library;
        return library;
    }

    static AdService& Network() {
        static SuperAwesomeWrapper network;
        // The wrapper gets its library here, before the caller can use it; both are static and so
        // outlive the single test.
        SuperAwesomeSdk::SetImplementation(TheLibrary());
        return network;
    }

    // "Loaded video 7". The units of the test list the placements 12, 0 and 7.
    static void Tell(const std::string& notice) {
        std::istringstream words(notice);
        std::string event;
        SuperAwesomeNotice told;
        words >> event >> told.adType >> told.placementId;
        told.event = engine::EnumFromName<SuperAwesomeEvent>(event).value();
        // The ad is there before the notice goes out, so a wrapper that asks HasAd on hearing it
        // gets true.
        if (told.event == SuperAwesomeEvent::Loaded) {
            TheLibrary().ads.insert(told.placementId);
        }
        SuperAwesomeSdk::Tell(told);
    }
};

struct Attribution : AdTracker {
    Trackers GetTracker() const override { return Singular; }
    void TrackAdImpressionEvent(const std::string&, const std::string& type, const std::string&,
                                const std::string&, const ImpressionData*) override {
        SuperAwesomeTest::Hear(type + " attributed");
    }
};

}  // namespace

TEST_F(SuperAwesomeTest, EachShowingEndsOnceWhateverTheLibraryTells) {
    // What earns the reward shows in the first two cases: with "Ended" before "Closed" the video
    // is PAID, without it unpaid. An interstitial is PAID on closing alone, and so is a video
    // closed after "play 6".
    const Case cases[] = {
        {"Loaded video 7;show film;Shown video 7;Clicked video 7;Ended video 7;Closed video 7",
         "video is there; play video 7; video seen; video attributed; video clicked; video finished at film; "
         "PAID; load video"},
        {"Loaded video 7;show film;Shown video 7;Closed video 7",
         "video is there; play video 7; video seen; video attributed; video finished at film; unpaid; "
         "load video"},
        {"Loaded interstitial 7;show pause;Shown interstitial 7;Closed interstitial 7",
         "interstitial attributed; interstitial is there; play interstitial 7; interstitial seen; "
         "interstitial finished at pause; PAID; load interstitial"},
        // twice, late, of another ad, never
        {"Loaded video 7;Loaded video 7;show film;Shown video 7;Shown video 7;Closed interstitial 7;"
         "Ended interstitial 7;Closed video 7;Closed video 7;Ended video 7;FailedToShow video 7",
         "video is there; play video 7; video seen; video attributed; video finished at film; unpaid; "
         "load video"},
        {"Loaded video 7;show film;play 6;Closed video 7", "video is there; play video 7; PAID; load video"},
        {"Loaded video 7;show film;FailedToShow video 7", "video is there; play video 7; unpaid; load video"},
        {"Empty video 12;FailedToLoad video 12;play 4", "video failed: nofill; load video"},
        {"Loaded video 7;show film;Ended video 12;Closed video 12;Closed video 7",
         "video is there; play video 7; video finished at film; unpaid; load video"},
        {"Loaded video 7;show film;leave;Ended video 7;Closed video 7",
         "video is there; play video 7; video finished at film; load video"},
        {"play 14", "load video; load interstitial"},
        {"Loaded video 2;show film", "no ad; load video"},  // 2 is in 12, but is another placement
    };
    for (const Case& each : cases) {
        PlayNetwork(SERVICE_SUPER_AWESOME, Network, R"(, "key1": "app")", [&] {
            // Static, because the tracker has to outlive the lambda that registers it.
            static Attribution attribution;
            AnalyticsHelper::AddTracker(attribution);
            EXPECT_EQ(PlayStory(each.story, Tell), each.heard) << each.story;
        });
    }
}

TEST_F(SuperAwesomeTest, APlacementIsChosenByChanceAmongThoseForThePlayersAge) {
    for (const bool isOlder : {false, true}) {
        isPlayerOlder = isOlder;
        PlayNetwork(SERVICE_SUPER_AWESOME, Network, R"(, "key1": "app", "key1_no_comp": "app")", [&] {
            for (int i = 0; i < 60; ++i) {
                // Makes the ad count as not loaded, so that the next LoadAd asks the library
                // again.
                AdServices::UniqueAds().front()->state = AdData::State::Empty;
                Network().LoadAd(AdServices::UniqueAds().front(), {});
            }
            // The sets must match exactly, with no placement of the other age. If three placements
            // are equally likely, 60 draws miss one of them with a chance of about 3 * (2/3)^60,
            // less than one in ten billion.
            EXPECT_EQ(TheLibrary().asked, isOlder ? std::set({30}) : std::set({0, 7, 12}));
        });
    }
}
