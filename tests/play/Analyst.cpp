#include "tests/play/Analyst.h"

#include <fmt/format.h>

#include "framework/Base/AppConfig.h"
#include "framework/Base/SavedData.h"

namespace tests {

void Analyst::TrackConfigLoaded(const std::string& source, int) {
    Note("app_config/" + source, "");
}

void Analyst::TrackCustomEvent(const std::string& eventName, const std::string& category,
                               const std::string& action, const std::string& label,
                               std::optional<double> value, engine::Callback<void(int)>) {
    Note(fmt::format("{}/{}/{}", eventName, category, action),
         label + (value ? fmt::format(", {}", *value) : ""));
}

void Analyst::TrackFPS(int seconds, int totalFps, int lastMinuteFps) {
    Note("fps", fmt::format("{}, {}, {}", seconds, totalFps, lastMinuteFps));
}

void Analyst::TrackLocationFPS(const std::string& source, int fps) {
    Note("fps_location/" + source, std::to_string(fps));
}

void Analyst::TrackPageView(const std::string& label, std::optional<int>) {
    Note("page_view/" + label, "");
}

void Analyst::TrackAdLoaded(int, bool isSuccess, const std::string& failReason, int attempt,
                            const std::string& network, const std::string& format) {
    Note(fmt::format("ad_load/{}/{}", network, format),
         fmt::format("{} at attempt {}", isSuccess ? "ready" : failReason, attempt));
}

void Analyst::TrackAdFinished(const std::string& network, const std::string&, const std::string& format,
                              const std::string& location) {
    Note(fmt::format("ad_finished/{}/{}", network, format), location);
}

void Analyst::TrackAdClick(const std::string& network, const std::string&, const std::string& format,
                           const std::string& location) {
    Note(fmt::format("ad_click/{}/{}", network, format), location);
}

void Analyst::TrackAdMisconfiguration(const std::string& keyword,
                                      const std::vector<Varnholt::AppConfigAd>& ads) {
    Note("ad_misconfiguration/" + keyword, fmt::format("{} ads", ads.size()));
}

void Analyst::Note(const std::string& event, const std::string& details) {
    ++counts[event];
    file << fmt::format("{:7.1f}  {}  ({})\n", Varnholt::SavedData::Launch().totalPlayTime, event, details)
         << std::flush;
}

}  // namespace tests
