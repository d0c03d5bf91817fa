#pragma once

#include "framework/Base/Ads/AnalyticsHelper.h"

namespace Varnholt {

/// Tells the telemetry of each ad that players see, and what it earned.
class VarnPulseAdTracker : public AdTracker {
public:
    Trackers GetTracker() const override { return VarnPulse; }

    void TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                const std::string& count, const std::string& keyword,
                                const ImpressionData* impression) override;
    void TrackAdRevenueEvent(const std::string& network, const std::string& adType, const std::string& count,
                             const std::string& keyword, const ImpressionData& impression) override;
};

}  // namespace Varnholt
