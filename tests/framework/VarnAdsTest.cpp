/*
 * Plays an advertising library that writes down what it is asked and speaks when a story tells it
 * to, and checks what the game hears of it. Calls go from the game's ad service through VarnAds to
 * Library::Call, which notes them as text. Notices go the other way through Tell, and the base
 * class puts both into one list in order of time. The stories check how a showing ends, and the
 * second test checks the order of the calls at the start.
 */
#include "framework/VarnAds/VarnAds.h"

#include "framework/VarnAds/VarnAdsWrapper.h"
#include "tests/framework/PartnerTest.h"

using namespace Varnholt;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

struct VarnAdsTest : tests::PartnerTest {
    struct Library : VarnAdsLibrary {
        // The call is noted as the method with its arguments after spaces, as in
        // "setCacheIdleTimeout 7". An argument can hold one of several types, and the visitor
        // prints whichever it is, so a bool reads as true or false. The filters are the one answer
        // with content.
        Answer Call(const std::string& method, const Arguments& arguments) override {
            std::string call = method;
            for (const Argument& each : arguments) {
                std::visit([&](const auto& value) { call += fmt::format(" {}", value); }, each);
            }
            Hear(call);
            return method == "getFilters" ? Answer{"a", "b"} : Answer();
        }
    };

    // The wrapper and the library are static because they are handed on by reference and must
    // outlive the call, while the VarnAds component is added anew each time. The library is set
    // before that, so that whatever the component calls reaches this one.
    static AdService& Network() {
        static VarnAdsWrapper network;
        static Library library;
        VarnAdsLibrary::SetImplementation(library);
        engine::Object::Create("Varnholt").Add<VarnAds>();
        return network;
    }

    // "RewardedVideoError TEXT", as the library names it.
    static void Tell(const std::string& notice) {
        // Cuts at the first space, so "RewardedVideoError TIMEOUT_ERROR 3" becomes
        // OnRewardedVideoErrorCallback with the text "TIMEOUT_ERROR 3". Without a space the whole
        // notice is the name and the text is empty.
        const size_t space = notice.find(' ');
        VarnAdsLibrary::Tell({"On" + notice.substr(0, space) + "Callback",
                              space == std::string::npos ? "" : notice.substr(space + 1)});
    }
};

}  // namespace

TEST_F(VarnAdsTest, EachShowingEndsOnceWhateverTheLibraryTells) {
    // A video is PAID when Completed came before Closed, an interstitial when it is closed. A
    // second Opened or Closed changes nothing, nor does a Completed after the end, and an error of
    // the other kind of ad is reported without ending the showing. If no Opened comes while 6 is
    // played, the showing ends as PAID, and the late Closed does not end it again.
    const Case cases[] = {
        {"RewardedVideoLoaded;show film;RewardedVideoOpened;RewardedVideoCompleted;RewardedVideoClosed",
         "video is there; showRewardedVideo; video seen; video finished at film; PAID; loadRewardedVideo"},
        {"RewardedVideoLoaded;show film;RewardedVideoOpened;RewardedVideoClosed",
         "video is there; showRewardedVideo; video seen; video finished at film; unpaid; loadRewardedVideo"},
        {"InterstitialLoaded;show pause;InterstitialOpened;InterstitialClicked;InterstitialClosed",
         "interstitial is there; showInterstitial; interstitial seen; interstitial clicked; "
         "interstitial finished at pause; PAID; loadInterstitial"},
        // twice, late, of another ad, never
        {"RewardedVideoLoaded;show film;RewardedVideoOpened;RewardedVideoOpened;InterstitialError x;"
         "InterstitialClosed;RewardedVideoClosed;RewardedVideoClosed;RewardedVideoCompleted;"
         "RequestProductionAppId",
         "video is there; showRewardedVideo; video seen; interstitial failed: x; video finished at film; "
         "unpaid; loadRewardedVideo"},
        {"RewardedVideoLoaded;show film;play 6;RewardedVideoClosed",
         "video is there; showRewardedVideo; PAID; loadRewardedVideo"},
        {"RewardedVideoLoaded;show film;RewardedVideoError TIMEOUT_ERROR 3;RewardedVideoError no picture",
         "video is there; showRewardedVideo; video failed: TIMEOUT_ERROR 3; video failed: no picture; "
         "unpaid; loadRewardedVideo"},
        {"RewardedVideoNoFill;RewardedVideoNoFill;InterstitialVideoCached;show film",
         "video failed: nofill; showCachedRewardedVideo"},
        {"RewardedVideoLoaded;show film;leave;RewardedVideoCompleted;RewardedVideoClosed",
         "video is there; showRewardedVideo; video finished at film; loadRewardedVideo"},
        {"play 14", "loadRewardedVideo; loadInterstitial"},
    };
    // In the later stories TIMEOUT_ERROR 3 leaves the showing open and the next error ends it
    // unpaid. Two NoFill in a row are reported once. After "leave" neither PAID nor unpaid is
    // heard, though the next video is still loaded.
    for (const Case& each : cases) {
        PlayNetwork(SERVICE_VARNADS, Network, "",
                    [&] { EXPECT_EQ(PlayStory(each.story, Tell), each.heard) << each.story; });
    }
}

TEST_F(VarnAdsTest, TheLibraryIsToldItsReceiversAndSettingsAndThenWhatTestersAskedFor) {
    PlayNetwork(
        SERVICE_VARNADS,
        []() -> AdService& {
            AdService& network = Network();
            // Leaves no trace: the run from init to setCacheIdleTimeout is checked as one piece
            // below and has no load in it.
            VarnAds::Load("video");  // nothing can be loaded yet
            VarnAds::AddFilter("cats");
            VarnAds::GetFilters({engine::FOREVER, [](const std::vector<std::string>& filters) {
                                     EXPECT_THAT(filters, ElementsAre("a", "b"));
                                 }});
            return network;
        },
        "",
        [] {
            // The receivers are registered under the same names that Tell puts together, "On" +
            // event + "Callback"; a different spelling on either side would let notices go astray.
            EXPECT_THAT(Heard(), StartsWith("setStaticEvents Varnholt OnInterstitialLoadedCallback "
                                            "OnInterstitialOpenedCallback OnInterstitialClickedCallback "
                                            "OnInterstitialClosedCallback OnInterstitialNoFillCallback "
                                            "OnInterstitialErrorCallback OnInterstitialCachedCallback; "));
            // What testers asked for comes after init and before the settings. The 7 is the idle
            // timeout from the extra setting handed to PlayNetwork at the end.
            EXPECT_THAT(Heard(), HasSubstr("; init; addFilter cats; getFilters; setDebugMode false; "
                                           "setCacheIdleTimeout 7; "));
            // The first load follows the last setting directly, so no ad is requested with
            // settings half made.
            EXPECT_THAT(Heard(), HasSubstr("setInstallAppTracking true; loadRewardedVideo"));
        },
        R"(, "varn_ads_cache_idle_timeout": 7)");
}
