#pragma once

#include "framework/Base/FPSTrackerController.h"
#include "framework/Base/VarnPulseListener.h"

namespace Varnholt {

/// Hands what the framework and the game tell to the telemetry client.
class BasePackageConnector : public VarnPulseListener {
public:
    void TrackConfigLoaded(const std::string& source, int loadMilliseconds) override;
    void TrackCustomEvent(const std::string& eventName, const std::string& category,
                          const std::string& action, const std::string& label, std::optional<double> value,
                          engine::Callback<void(int sendResult)> whenSent) override;
    void TrackFPS(int seconds, int totalFps, int lastMinuteFps) override;
    void TrackLocationFPS(const std::string& source, int fps) override;
    void TrackPageView(const std::string& label, std::optional<int> timeSpent) override;
    void TrackAdLoaded(int loadMilliseconds, bool isSuccess, const std::string& failReason, int attempt,
                       const std::string& network, const std::string& format) override;
    void TrackInstall(const InstallTrackerData& install) override;
    void TrackAdFinished(const std::string& network, const std::string& source, const std::string& format,
                         const std::string& location) override;
    void TrackAdClick(const std::string& network, const std::string& source, const std::string& format,
                      const std::string& location) override;
    void TrackAdMisconfiguration(const std::string& keyword, const std::vector<AppConfigAd>& ads) override;
};

/// Tells frame rates at those moments of a run that the service asks for, in seconds: "60;300".
class FPSTrackerListener : public IFPSTrackerListener {
public:
    bool CanSendEvent() const override;
    void Track(int secondsSinceStart, int totalFps, int lastMinuteFps) override;

private:
    /// None when nothing more is wanted.
    std::optional<int> NextMoment() const;

    int trackedCount = 0;  // how many moments have passed
};

/// Joins both, the listener of ads and the testers' tab, before the first scene.
void RegisterVarnPulse();

}  // namespace Varnholt
