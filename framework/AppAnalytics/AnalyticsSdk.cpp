/*
 * Stands in for a real analytics SDK by writing each event to the log as one line, but only once
 * collection has been switched on.
 */
#include "framework/AppAnalytics/AnalyticsSdk.h"

#include "engine/files/Workers.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

void LoggingAnalyticsSdk::CheckDependencies(engine::Callback<void(const std::string& status)> answer) {
    // Posted, not answered on the spot, so the caller gets its answer after this call has
    // returned, as the interface promises.
    engine::Workers::PostToMainThread({engine::FOREVER, [answer] { answer("Available"); }});
}

void LoggingAnalyticsSdk::SetCollectionEnabled(bool isEnabled) {
    isCollecting = isEnabled;
    VarnLogger::Log(fmt::format("App analytics: collection is {}", isEnabled ? "on" : "off"));
}

void LoggingAnalyticsSdk::LogEvent(const std::string& name,
                                   const std::vector<AnalyticsParameter>& parameters) {
    if (!isCollecting) {
        return;
    }
    std::string line = "App analytics: " + name;
    for (const auto& [key, value] : parameters) {
        // The visitor formats text and numbers alike, so a pair of "day" and "3" adds " day=3".
        line += " " + key + "=" + std::visit([](const auto& each) { return fmt::format("{}", each); }, value);
    }
    VarnLogger::Log(line);
}

}  // namespace Varnholt
