/*
 * Puts the Kidoz ad service through stories of loading, showing and closing, with a fake library
 * that logs calls and remembers which types were announced. Unlike ironSource, its notices carry
 * no revenue, so the expected amounts follow the rates in the configuration, and no notice has to
 * come before the stories. The library and the wrapper are static here too, so what one test
 * leaves loaded is still there for the next.
 */
#include "framework/Kidoz/KidozWrapper.h"

#include <set>

#include "tests/framework/PartnerTest.h"

using namespace Varnholt;

namespace {

struct KidozTest : tests::PartnerTest {
    struct Library : KidozSdk {
        std::set<std::string> loaded;

        void Init(const std::string& id, const std::string& token) override { Hear(id + " " + token); }
        void Load(const std::string& type) override { Hear("load " + type); }
        bool IsLoaded(const std::string& type) override { return loaded.contains(type); }
        void Show(const std::string& type) override {
            loaded.erase(type);
            Hear("show " + type);
        }
    };

    static Library& TheLibrary() {
        static Library library;
        return library;
    }

    static AdService& Network() {
        static KidozWrapper network;
        KidozSdk::SetImplementation(TheLibrary());
        return network;
    }

    static void Tell(const std::string& notice) {
        // A notice must name its ad type here: without a space, space + 1 wraps round to 0 and the
        // whole notice would be taken for the type.
        const size_t space = notice.find(' ');
        const KidozNotice told{engine::EnumFromName<KidozEvent>(notice.substr(0, space)).value(),
                               notice.substr(space + 1), "text"};
        if (told.event == KidozEvent::Loaded) {
            // Done before the notice is passed on, so that IsLoaded agrees with it from the start.
            TheLibrary().loaded.insert(told.adType);
        }
        KidozSdk::Tell(told);
    }
};

}  // namespace

TEST_F(KidozTest, EachShowingEndsOnceWhateverTheLibraryTells) {
    // A closed video is PAID only after its own RewardReceived; for an interstitial the Impression
    // is enough, and without one it is unpaid. In the fifth story the reward belongs to an
    // interstitial, and the video's own comes after Closed, so the video stays unpaid.
    const Case cases[] = {
        {"Loaded video;show film;Impression video;RewardReceived video;Closed video",
         "video is there; show video; video seen for 0.5; video finished at film; PAID; load video"},
        {"Loaded video;show film;Impression video;Closed video",
         "video is there; show video; video seen for 0.5; video finished at film; unpaid; load video"},
        {"Loaded interstitial;show pause;Impression interstitial;Closed interstitial",
         "interstitial is there; show interstitial; interstitial seen for 0; interstitial finished at pause; "
         "PAID; "
         "load interstitial"},
        {"Loaded interstitial;show pause;Closed interstitial",
         "interstitial is there; show interstitial; interstitial finished at pause; unpaid; "
         "load interstitial"},
        // twice, late, of another ad, never
        {"Loaded video;Loaded video;show film;Impression video;Impression video;Closed interstitial;"
         "RewardReceived interstitial;Closed video;Closed video;RewardReceived video;FailedToShow video",
         "video is there; show video; video seen for 0.5; video finished at film; unpaid; load video"},
        {"Loaded video;show film;play 6;Closed video", "video is there; show video; PAID; load video"},
        {"Loaded video;show film;FailedToShow video;FailedToShow video;play 4",
         "video is there; show video; unpaid; load video"},
        {"FailedToLoad video;FailedToLoad video;play 4", "video failed: failedToLoad; load video"},
        {"Loaded video;show film;leave;RewardReceived video;Closed video",
         "video is there; show video; video finished at film; load video"},
        {"play 14", "load video; load interstitial"},
    };
    for (const Case& each : cases) {
        // The rates name video alone, which is why a video is seen for 0.5 and an interstitial for
        // 0.
        PlayNetwork(
            SERVICE_KIDOZ, Network, R"(, "key1": "id", "key2": "token")",
            [&] { EXPECT_EQ(PlayStory(each.story, Tell), each.heard) << each.story; },
            R"(, "ad_rates_by_ad_network": [{"ad_service_id": 4,
                "rates_by_country": [{"country": "all", "video": 0.5}]}])");
    }
}

TEST_F(KidozTest, WithoutItsKeysTheLibraryIsAskedNothing) {
    PlayNetwork(SERVICE_KIDOZ, Network, "", [] {
        // As long as the "play 14" story above, in which both types are asked for; here not even
        // Init may be heard.
        PlaySeconds(14);
        EXPECT_EQ(Heard(), "");
    });
}

TEST_F(KidozTest, AnAdThatTheLibraryHasLostIsLoadedAgain) {
    PlayNetwork(SERVICE_KIDOZ, Network, R"(, "key1": "id", "key2": "token")", [] {
        // Goes round the fixture's Tell, so the wrapper hears Loaded while the library's set stays
        // empty and IsLoaded answers false. This needs a set without "video" in it, which holds
        // because each Loaded video in the stories is shown afterwards.
        KidozSdk::Tell({KidozEvent::Loaded, "video", ""});
        PlaySeconds(0.1f);
        EXPECT_EQ(PlayStory("show film", Tell), "no ad; load video");
    });
}
