/*
 * Passes shown ads and their revenue on to the registered trackers and keeps the saved count of
 * ads. Trackers sit in one shared list, and those whose bit is not in the caller's mask are
 * skipped. The counter has to be raised before TrackAdImpressions, which only reads it. An
 * impression then goes to the trackers, for some types to the AdImpression event, and to the
 * trackers once more with the days since the first launch.
 */
#include "framework/Base/Ads/AnalyticsHelper.h"

#include <algorithm>
#include <vector>

#include "engine/base/Time.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AdData.h"
#include "framework/Base/Ads/AdService.h"
#include "framework/Base/SavedData.h"

namespace Varnholt::AnalyticsHelper {

namespace {

// Despite its wording, the count under this key goes up when an ad is shown. The saved number is
// found by this text, so changing it would lose the players' counts.
constexpr const char* TOTAL_ADS_SHOWED_SAVE_KEY = "total_ads_finished";

std::vector<AdTracker*>& Trackers() {
    // Made at first use, so it exists however early a tracker registers. It holds bare pointers,
    // so trackers must outlive their use here.
    static std::vector<AdTracker*> trackers;
    return trackers;
}

// Those that others than the telemetry hear of.
bool IsAnnounced(const std::string& adType) {
    return adType == AdData::TYPE_INTERSTITIAL || adType == AdData::TYPE_INTERSTITIAL_VIDEO ||
           adType == AdData::TYPE_VIDEO || adType == AdData::TYPE_PLAYABLE;
}

template <class Tell>
void ForEachTracker(int allowed, Tell tell) {
    for (AdTracker* each : Trackers()) {
        // A mask of 5 reaches the trackers with bits 1 and 4 and skips the one with 2.
        if (each->GetTracker() & allowed) {
            engine::Guard([&] { tell(*each); });
        }
    }
}

}  // namespace

void AddTracker(AdTracker& tracker) {
    Trackers().push_back(&tracker);
}

void IncreaseAdImpressionCounter() {
    SavedData::SetInt(TOTAL_ADS_SHOWED_SAVE_KEY, SavedData::GetInt(TOTAL_ADS_SHOWED_SAVE_KEY) + 1);
}

void TrackAdImpressions(const std::string& network, const std::string& event, const AdLocation* location,
                        const std::string& adType, const ImpressionData* impression, int trackers) {
    constexpr double SECONDS_PER_DAY = 86400;
    if (adType == AdData::TYPE_PANEL || event != AdService::EVENT_SHOW) {
        return;
    }
    const std::string count = std::to_string(SavedData::GetInt(TOTAL_ADS_SHOWED_SAVE_KEY));
    ForEachTracker(trackers, [&](AdTracker& each) {
        each.TrackAdImpressionEvent(network, adType, count, location ? location->keyword : "", impression);
    });
    // Whoever else follows impressions hears of them as soon as the telemetry could, allowed or not.
    const bool hasTelemetry = std::ranges::any_of(
        Trackers(), [](const AdTracker* each) { return each->GetTracker() == AdTracker::VarnPulse; });
    if (hasTelemetry && IsAnnounced(adType)) {
        AdServices::AdImpression().Raise();
    }

    const double installed = SavedData::Launch().firstLaunchTimestamp;
    const double age = engine::Time::UtcNow().ToUnixSeconds() - installed;
    // Without a recorded first launch there is no day to tell. A clock less than a day behind is
    // accepted, as the cast cuts towards zero: -3600 seconds gives day 0, and 90000 gives day 1.
    if (installed > 0 && age > -SECONDS_PER_DAY) {
        ForEachTracker(trackers, [&](AdTracker& each) {
            each.TrackAdDayImpressionEvents(static_cast<int>(age / SECONDS_PER_DAY), network, adType, count);
        });
    }
}

void TrackAdRevenueEvents(const std::string& network, const AdLocation* location, const std::string& adType,
                          const ImpressionData* impression, int trackers) {
    // Unlike impressions, revenue is passed on for panels too.
    if (impression) {
        const std::string count = SavedData::GetString(TOTAL_ADS_SHOWED_SAVE_KEY);
        ForEachTracker(trackers, [&](AdTracker& each) {
            each.TrackAdRevenueEvent(network, adType, count, location ? location->keyword : "", *impression);
        });
    }
}

}  // namespace Varnholt::AnalyticsHelper
