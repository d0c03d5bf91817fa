#pragma once

#include "engine/objects/Component.h"
#include "framework/AppAnalytics/AnalyticsSdk.h"

namespace Varnholt {

struct ImpressionData;

/// Starts the app-analytics SDK and sends events to it. Sits in the boot scene and stays for the whole run.
/// Events wait until the configuration has loaded and says whether anything may be sent.
class AnalyticsSdkWrapper : public engine::Component {
public:
    static bool IsInitialized();

    static void LogEvent(const std::string& name, const std::vector<AnalyticsParameter>& parameters = {});
    static void TrackEvent(const std::string& category, const std::string& action, const std::string& label,
                           double value);
    /// Does not wait: what comes before the SDK has started is lost.
    static void TrackGenericEvent(const std::string& name);

    /// The count is the player's number of ads over all runs.
    static void TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                       const std::string& count, const ImpressionData* impression = nullptr);
    static void TrackAdImpressionDay(const std::string& day);
    static void TrackAdFirst24hImpressions(int daysSinceInstall, const std::string& count);

    FIELDS(AnalyticsSdkWrapper, engine::Component)

protected:
    void OnStarted() override;

private:
    void OnDependenciesChecked(const std::string& status);
    engine::Routine Initialize();
};

}  // namespace Varnholt
