#pragma once

#include <sstream>
#include <thread>

#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AnalyticsHelper.h"
#include "framework/Base/VarnPulseListener.h"
#include "tests/framework/Device.h"

namespace tests {

/// Plays the core of the ads with one network whose library is a fake, and writes down all that is asked of
/// the library and told to others.
class PartnerTest : public Device {
public:
    static void Hear(const std::string& what) { Heard() += (Heard().empty() ? "" : "; ") + what; }
    static std::string& Heard() {
        static std::string heard;
        return heard;
    }

protected:
    struct Case {
        const char* story;  // steps of PlayStory, with semicolons between
        const char* heard;
    };

    bool isPlayerOlder = false;  // than the age up to which children are protected

    /// Begins the game with a video at the place "film" and an interstitial at the place "pause".
    template <class Run>
    void PlayNetwork(int id, Varnholt::AdService& (*makeNetwork)(), const std::string& keys, Run run,
                     const std::string& settings = "") {
        using namespace Varnholt;
        const auto place = [&](const char* keyword, const char* type) {
            return fmt::format(
                R"({{"keyword": "{}", "ad": [{{"type": "{}", "enabled": true, "ad_network_id": {}, "key": "12;x; 7", "key_no_comp": "30"}}]}})",
                keyword, type, id);
        };
        Write(data / "app_config.json",
              fmt::format(R"({{"ads": [{}, {}], "ad_networks": [{{"ad_network_id": {}, "title": "N",
                  "settings": {{"enabled": true, "allow_no_comp": true{}}}}}], "settings": {{"ads_enabled": true,
                  "rewarded_ads_enabled": true, "interstitial_ads_enabled": true{}}}}})",
                          place("film", "video"), place("pause", "interstitial"), id, keys, settings));
        Play([&] {
            engine::Time::SetUtcNow(engine::Time::UtcNow());  // time goes by frames now
            static Listener telemetry;
            static Tracker tracker;
            VarnPulseListener::SetImplementation(telemetry);
            AnalyticsHelper::AddTracker(tracker);
            AdServices::AddService(makeNetwork());
            SavedData::SetInt("age_over_kids_protection_limit", isPlayerOlder);
            PlaySeconds(0.1f);
            run();
            EXPECT_EQ(engine::LoggedErrors(), 0);
        });
    }

    /// Steps: "show PLACE"; "watch SECONDS", during which a real ad stops the frames; "play SECONDS";
    /// "leave", and the scene that waits for the ad is gone. All others are the library's notices and come
    /// from a thread of its own.
    static std::string PlayStory(const std::string& story, void (*tell)(const std::string& notice)) {
        Heard().clear();
        engine::Object& scene = engine::Object::Create("scene");
        std::istringstream steps(story);
        for (std::string step; std::getline(steps >> std::ws, step, ';');) {
            const size_t space = step.find(' ');
            const std::string verb = step.substr(0, space);
            const std::string rest = space == std::string::npos ? "" : step.substr(space + 1);
            if (verb == "show") {
                const bool hasBegun = Varnholt::AdServices::ShowAd(
                    rest, {&scene, [](bool isCompleted) { Hear(isCompleted ? "PAID" : "unpaid"); }});
                if (!hasBegun) {
                    Hear("no ad");
                }
            } else if (verb == "watch") {
                engine::Time::Advance(std::stof(rest));
            } else if (verb == "play") {
                PlaySeconds(std::stof(rest));
            } else if (verb == "leave") {
                scene.DestroyNow();
            } else {
                std::thread([&] { tell(step); }).join();
            }
            PlaySeconds(0.1f);
        }
        return Heard();
    }

private:
    struct Listener : Varnholt::VarnPulseListener {
        void TrackAdLoaded(int, bool isSuccess, const std::string& reason, int, const std::string&,
                           const std::string& type) override {
            Hear(type + (isSuccess ? " is there" : " failed: " + reason));
        }
        void TrackAdFinished(const std::string&, const std::string&, const std::string& type,
                             const std::string& place) override {
            Hear(type + " finished at " + place);
        }
        void TrackAdClick(const std::string&, const std::string&, const std::string& type,
                          const std::string&) override {
            Hear(type + " clicked");
        }
    };
    struct Tracker : Varnholt::AdTracker {
        Trackers GetTracker() const override { return VarnPulse; }
        void TrackAdImpressionEvent(const std::string&, const std::string& type, const std::string&,
                                    const std::string&, const Varnholt::ImpressionData* data) override {
            Hear(type + " seen" + (data ? fmt::format(" for {}", data->value) : ""));
        }
    };
};

}  // namespace tests
