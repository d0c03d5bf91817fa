/*
 * Gives each telemetry call an empty body, so the base class can be used as it is and drops what
 * it is told. A derived client overrides the calls that it wants to send, and those that it leaves
 * out stay silent without an error.
 */
#include "framework/Base/VarnPulseListener.h"

namespace Varnholt {

void VarnPulseListener::TrackConfigLoaded(const std::string&, int) {}
// The callback is dropped uncalled with the rest, so no caller may wait for it to go on.
void VarnPulseListener::TrackCustomEvent(const std::string&, const std::string&, const std::string&,
                                         const std::string&, std::optional<double>,
                                         engine::Callback<void(int)>) {}
void VarnPulseListener::TrackFPS(int, int, int) {}
void VarnPulseListener::TrackLocationFPS(const std::string&, int) {}
void VarnPulseListener::TrackPageView(const std::string&, std::optional<int>) {}
void VarnPulseListener::TrackAdLoaded(int, bool, const std::string&, int, const std::string&,
                                      const std::string&) {}
void VarnPulseListener::TrackInstall(const InstallTrackerData&) {}
void VarnPulseListener::TrackAdFinished(const std::string&, const std::string&, const std::string&,
                                        const std::string&) {}
void VarnPulseListener::TrackAdClick(const std::string&, const std::string&, const std::string&,
                                     const std::string&) {}
void VarnPulseListener::TrackAdMisconfiguration(const std::string&, const std::vector<AppConfigAd>&) {}

}  // namespace Varnholt
