/*
 * Connects the game to the attribution library. RegisterSingular adds a tracker for ads and waits
 * for the first configuration, whose keys go to Init. From then on TrackEvent lets events through,
 * and the ad methods build theirs on top of it. The component itself only counts down to the
 * "first_open" event of a first run. Whether the service runs and whether that event was sent is
 * kept for the whole program, not for each component.
 */
#include "framework/DezovovoDiro/SingularWrapper.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Memory.h"
#include "engine/base/Time.h"
#include "engine/files/Workers.h"
#include "engine/objects/KeepFirst.h"
#include "framework/Base/Ads/AdMilestones.h"
#include "framework/Base/Ads/AnalyticsHelper.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

namespace {

// Set at the end of a successful Init and not cleared again. TrackEvent drops everything until
// then.
bool isInitialized = false;
bool isFirstOpenTracked = false;

std::string MemoryInGigabytes() {
    const double gigabytes = engine::Memory::OfDevice() / 1024.0;
    // 5800 megabytes are 5.66 gigabytes and give "6". 300 would round to 0 and are raised to "1".
    return fmt::format("{:.0f}", std::max(1.0, std::nearbyint(gigabytes)));
}

class SingularAdTracking : public AdTracker {
public:
    Trackers GetTracker() const override { return Singular; }

    void TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                const std::string& count, const std::string&,
                                const ImpressionData* impression) override {
        SingularWrapper::TrackAdImpressionEvent(network, adType, count);
        // The impression may be null. The event is then sent all the same, without a report of
        // revenue.
        if (impression) {
            SingularSdk::Instance().ReportAdRevenue(*impression);
        }
    }
    void TrackAdDayImpressionEvents(int daysSinceInstall, const std::string&, const std::string&,
                                    const std::string& count) override {
        SingularWrapper::TrackAdFirst24hImpressions(daysSinceInstall, count);
    }
};

}  // namespace

bool SingularWrapper::IsInitialized() {
    return isInitialized;
}

void SingularWrapper::Init(const std::string& key, const std::string& secret) {
    constexpr int SESSION_TIMEOUT = 12 * 3600;
    if (isInitialized) {
        return;
    }
    SingularSdk& sdk = SingularSdk::Instance();
    // The service stays uninitialised here, so a later call with both values could still start it.
    if (key.empty() || secret.empty()) {
        sdk.StopAllTracking();
        return;
    }
    sdk.SetSessionTimeout(SESSION_TIMEOUT);
    // The library remembers a stop from an earlier run, for instance one without keys, so it has
    // to be lifted before the start.
    if (sdk.IsAllTrackingStopped()) {
        sdk.ResumeAllTracking();
    }
    sdk.SetKeys(key, secret);
    sdk.SetGlobalProperty("ram", MemoryInGigabytes());
    // The limits for a children's game must be set before Init, as the library takes them only
    // ahead of its start.
    sdk.LimitDataSharing();
    sdk.MarkPlayerAsUnder13();
    sdk.Init();
    // Must come before the event below, which TrackEvent would otherwise drop.
    isInitialized = true;
    VarnLogger::Log("Singular initialized");
    TrackEvent("app_open");
}

void SingularWrapper::TrackEvent(const std::string& name, const SingularSdk::Attributes& attributes) {
    // An empty name sends nothing, so the ad methods can pass on a milestone's name without
    // looking at it.
    if (isInitialized && !name.empty()) {
        SingularSdk::Instance().SendEvent(name, attributes);
    }
}

void SingularWrapper::TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                             const std::string& count) {
    // One impression may give two events, one with the details and one whose name tells the
    // milestone.
    TrackEvent("ad_finished", {{"ad_network", network}, {"ad_type", adType}, {"finished_count", count}});
    TrackEvent(AdMilestone(count));
}

void SingularWrapper::TrackAdFirst24hImpressions(int daysSinceInstall, const std::string& count) {
    TrackEvent(AdMilestoneOfFirstDay(daysSinceInstall, count));
}

void SingularWrapper::OnConversionValueUpdated(int value) {
    // The library may call from any thread, so the line is written later on the main one. The
    // closure holds its own copy of the value, as this call has returned by then.
    engine::Workers::PostToMainThread(
        {engine::FOREVER,
         [value] { VarnLogger::Log(fmt::format("Singular updated conversion value to {}", value)); }});
}

void SingularWrapper::OnCreated() {
    engine::KeepFirst(*this);
}

void SingularWrapper::Update() {
    if (!isInitialized || isFirstOpenTracked || !SavedData::Launch().isFirstRun) {
        return;
    }
    // The countdown starts at 5 and runs only while the service is initialised, so the seconds
    // before that don't count. The flag is set before sending, and later frames leave at the check
    // above.
    if (firstOpenTimeout < 0) {
        isFirstOpenTracked = true;
        TrackEvent("first_open");
    }
    firstOpenTimeout -= engine::Time::Delta();
}

void RegisterSingular() {
    // Static, so that the tracker is still there after this call has returned.
    static SingularAdTracking ads;
    AnalyticsHelper::AddTracker(ads);
    AppConfig::ConfigInitialized().Subscribe(engine::FOREVER, [] {
        static bool isConfigured = false;  // the first configuration decides for the whole run
        // std::exchange gives the old value, false only the first time. A first configuration
        // without keys uses up this one chance too.
        if (!std::exchange(isConfigured, true)) {
            SingularWrapper::Init(AppConfig::Settings().singularApiKey,
                                  AppConfig::Settings().singularApiSecret);
        }
    });
}

}  // namespace Varnholt
