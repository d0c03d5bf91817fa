#pragma once

#include <fstream>
#include <map>
#include <string>

#include "framework/Base/VarnPulseListener.h"

namespace tests {

/// Takes the place of the telemetry and notes what the studio would be told, line by line in a file if it is
/// given one.
class Analyst : public Varnholt::VarnPulseListener {
public:
    /// Once the game has started, which registers its own.
    explicit Analyst(const std::string& file = "") : file(file) { SetImplementation(*this); }

    /// How often each event came, without what changes with the time: "Gameplay/Unlock toy/Speaker".
    const std::map<std::string, int>& Counts() const { return counts; }

private:
    void TrackConfigLoaded(const std::string& source, int loadMilliseconds) override;
    void TrackCustomEvent(const std::string& eventName, const std::string& category,
                          const std::string& action, const std::string& label, std::optional<double> value,
                          engine::Callback<void(int sendResult)> whenSent) override;
    void TrackFPS(int seconds, int totalFps, int lastMinuteFps) override;
    void TrackLocationFPS(const std::string& source, int fps) override;
    void TrackPageView(const std::string& label, std::optional<int> timeSpent) override;
    void TrackAdLoaded(int loadMilliseconds, bool isSuccess, const std::string& failReason, int attempt,
                       const std::string& network, const std::string& format) override;
    void TrackAdFinished(const std::string& network, const std::string& source, const std::string& format,
                         const std::string& location) override;
    void TrackAdClick(const std::string& network, const std::string& source, const std::string& format,
                      const std::string& location) override;
    void TrackAdMisconfiguration(const std::string& keyword,
                                 const std::vector<Varnholt::AppConfigAd>& ads) override;

    void Note(const std::string& event, const std::string& details);

    std::ofstream file;
    std::map<std::string, int> counts;
};

}  // namespace tests
