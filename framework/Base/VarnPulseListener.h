/*
 * Declares the calls through which telemetry leaves the framework and the game. VarnPulse and
 * others reach the present listener through Instance(), and the virtual calls then lead to the
 * registered client or to the empty bodies of the base class.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "framework/Base/Replaceable.h"

namespace Varnholt {

// Declarations are enough here, as both types are only passed by reference. A client that reads
// them needs their definitions.
struct AppConfigAd;
struct InstallTrackerData;

/// What the framework and the game tell the studio's telemetry. The telemetry client derives from this and
/// registers itself before the first scene; without one everything that is told is dropped.
class VarnPulseListener : public Replaceable<VarnPulseListener> {
public:
    virtual ~VarnPulseListener() = default;

    virtual void TrackConfigLoaded(const std::string& source, int loadMilliseconds);
    virtual void TrackCustomEvent(const std::string& eventName, const std::string& category,
                                  const std::string& action, const std::string& label,
                                  std::optional<double> value,
                                  engine::Callback<void(int sendResult)> whenSent);
    virtual void TrackFPS(int seconds, int totalFps, int lastMinuteFps);
    virtual void TrackLocationFPS(const std::string& source, int fps);
    // The time is in seconds, and is absent when the caller gave none.
    virtual void TrackPageView(const std::string& label, std::optional<int> timeSpent);
    virtual void TrackAdLoaded(int loadMilliseconds, bool isSuccess, const std::string& failReason,
                               int attempt, const std::string& network, const std::string& format);
    virtual void TrackInstall(const InstallTrackerData& install);
    virtual void TrackAdFinished(const std::string& network, const std::string& source,
                                 const std::string& format, const std::string& location);
    virtual void TrackAdClick(const std::string& network, const std::string& source,
                              const std::string& format, const std::string& location);
    virtual void TrackAdMisconfiguration(const std::string& keyword, const std::vector<AppConfigAd>& ads);
};

}  // namespace Varnholt
