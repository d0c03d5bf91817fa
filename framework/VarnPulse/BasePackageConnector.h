#pragma once

#include "framework/Base/VarnPulseListener.h"

namespace Varnholt {

/// Makes telemetry events of what the framework and the game tell. Whether one is sent, the service's rules
/// say.
class BasePackageConnector : public VarnPulseListener {
public:
    void TrackConfigLoaded(const std::string& source, int loadMilliseconds) override;
    /// What is too long is cut; what is empty is left out.
    void TrackCustomEvent(const std::string& eventName, const std::string& category,
                          const std::string& action, const std::string& label, std::optional<double> value,
                          engine::Callback<void(int sendResult)> whenSent) override;
    void TrackFPS(int seconds, int totalFps, int lastMinuteFps) override;
    void TrackLocationFPS(const std::string& source, int fps) override;
    /// Without a time it tells the seconds since the last such page.
    void TrackPageView(const std::string& label, std::optional<int> timeSpent) override;
    void TrackAdLoaded(int loadMilliseconds, bool isSuccess, const std::string& failReason, int attempt,
                       const std::string& network, const std::string& format) override;
    void TrackInstall(const InstallTrackerData& install) override;
    void TrackAdFinished(const std::string& network, const std::string& source, const std::string& format,
                         const std::string& location) override;
    void TrackAdClick(const std::string& network, const std::string& source, const std::string& format,
                      const std::string& location) override;
    void TrackAdMisconfiguration(const std::string& keyword, const std::vector<AppConfigAd>& ads) override;

private:
    double lastPageView = 0;  // in seconds since the program began
};

/// Joins the telemetry client with the framework before the first scene: those who listen, and the testers'
/// tab.
void RegisterVarnPulse();

}  // namespace Varnholt
