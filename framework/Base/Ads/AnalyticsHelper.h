#pragma once

#include <string>

#include "framework/Base/ImpressionData.h"

namespace Varnholt {

struct AdLocation;

/// Somebody who is told of every ad that players see. Each analytics package registers one before the first
/// scene.
class AdTracker {
public:
    /// Bits, so that an adapter may name those who are to hear of an ad.
    enum Trackers { AppAnalytics = 1, Singular = 2, VarnPulse = 4, All = 7 };

    virtual ~AdTracker() = default;

    virtual Trackers GetTracker() const = 0;

    /// The count is that of the player's ads over all runs, as a text; the impression may be none.
    virtual void TrackAdImpressionEvent(const std::string& /*network*/, const std::string& /*adType*/,
                                        const std::string& /*count*/, const std::string& /*keyword*/,
                                        const ImpressionData*) {}
    virtual void TrackAdDayImpressionEvents(int /*daysSinceInstall*/, const std::string& /*network*/,
                                            const std::string& /*adType*/, const std::string& /*count*/) {}
    virtual void TrackAdRevenueEvent(const std::string& /*network*/, const std::string& /*adType*/,
                                     const std::string& /*count*/, const std::string& /*keyword*/,
                                     const ImpressionData&) {}
};

/// Passes what the ad networks report on to the analytics, and keeps the player's count of ads. The adapters
/// reach it through AdService::TrackEvent.
namespace AnalyticsHelper {

/// They are told in the order in which they were added.
void AddTracker(AdTracker& tracker);

void IncreaseAdImpressionCounter();

/// Only an ad that was shown is an impression, and a panel is none. The place may be none.
void TrackAdImpressions(const std::string& network, const std::string& event, const AdLocation* location,
                        const std::string& adType, const ImpressionData* impression,
                        int trackers = AdTracker::All);

/// Without an impression nobody is told.
void TrackAdRevenueEvents(const std::string& network, const AdLocation* location, const std::string& adType,
                          const ImpressionData* impression, int trackers = AdTracker::All);

}  // namespace AnalyticsHelper

}  // namespace Varnholt
