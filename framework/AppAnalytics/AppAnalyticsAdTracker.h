#pragma once

#include <string>

#include "framework/Base/Ads/AnalyticsHelper.h"

namespace Varnholt {

/// Tells the app analytics of the ads that players see, and what each has earned.
class AppAnalyticsAdTracker : public AdTracker {
public:
    Trackers GetTracker() const override { return AppAnalytics; }
    void TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                const std::string& count, const std::string& keyword,
                                const ImpressionData* impression) override;
    void TrackAdDayImpressionEvents(int daysSinceInstall, const std::string& network,
                                    const std::string& adType, const std::string& count) override;

    /// The code as the SDK knows it; "USD" for one that it doesn't.
    static std::string GetAnalyticsCurrency(const std::string& code);
};

/// Has them told, from before the first scene on.
void RegisterAppAnalytics();

}  // namespace Varnholt
