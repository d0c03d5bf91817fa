#pragma once

#include "framework/VarnPulse/VarnPulseEvent.h"

namespace Varnholt {

struct AppConfigAd;
struct ImpressionData;
struct InstallTrackerData;

/// The events that the framework and the telemetry client raise by themselves, and the door for those of the
/// game. Whether one is sent, the service's rules say.
namespace DefaultEvents {

inline constexpr const char* FIRST_OPEN = "first_open";
inline constexpr const char* SESSION_START = "session_start";
inline constexpr const char* PING = "ping";
inline constexpr const char* FPS = "fps";

/// Kept over all runs until the server has it.
void TrackFirstOpen(engine::Callback<void(SendResult)> whenSent);
void TrackAppOpen();
void TrackSessionStart();
/// The time played in this run goes with the total.
void TrackPing(double secondsPlayed);
void TrackGameplayTime(double secondsPlayed);

void TrackConfigLoaded(const std::string& source, int loadMilliseconds);
void TrackVarnpulseConfigLoaded(const std::string& address, int milliseconds);

/// Without a time it tells the seconds since the last such page.
void TrackPageView(const std::string& label, std::optional<int> timeSpent);
/// The clock of the run begins anew, so many seconds later.
void ShiftTimes(float seconds);

void TrackAdLoaded(int loadMilliseconds, bool isSuccess, const std::string& failReason, int attempt,
                   const std::string& network, const std::string& format);
/// The counts are those of this run and of all runs. The impression may be none.
void TrackAdImpression(const std::string& network, const std::string& adType, int sessionCount,
                       const std::string& count, const std::string& keyword,
                       const ImpressionData* impression);
void TrackAdRevenue(const std::string& network, const std::string& adType, int sessionCount,
                    const std::string& count, const std::string& keyword, const ImpressionData& impression);
void TrackAdFinished(const std::string& network, const std::string& source, const std::string& format,
                     const std::string& location);
void TrackAdClick(const std::string& network, const std::string& source, const std::string& format,
                  const std::string& location);
void TrackAdMisconfiguration(const std::string& keyword, const std::vector<AppConfigAd>& ads);

void TrackInstall(const InstallTrackerData& install);
void TrackFPS(int seconds, int totalFps, int lastMinuteFps);
void TrackLocationFPS(const std::string& source, int fps);

/// An event of the game. What is too long is cut; what is empty is left out.
void TrackCustomEvent(const std::string& eventName, const std::string& category, const std::string& action,
                      const std::string& label, std::optional<double> value,
                      engine::Callback<void(SendResult)> whenSent);

}  // namespace DefaultEvents

}  // namespace Varnholt
