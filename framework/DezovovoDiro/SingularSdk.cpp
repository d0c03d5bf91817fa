/*
 * Writes to the log what the attribution library would have been sent. The flag isStopped, set
 * here and cleared by ResumeAllTracking, silences events and ad revenue. It lives in the object
 * only, so a new run starts with tracking on.
 */
#include "framework/DezovovoDiro/SingularSdk.h"

#include "framework/Base/ImpressionData.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

void LoggingSingularSdk::StopAllTracking() {
    isStopped = true;
    VarnLogger::Log("Singular: all tracking stopped");
}

void LoggingSingularSdk::SendEvent(const std::string& name, const Attributes& attributes) {
    if (isStopped) {
        return;
    }
    std::string line = "Singular: " + name;
    // An event with one attribute reads "Singular: ad_finished ad_type=banner".
    for (const auto& [key, value] : attributes) {
        line += " " + key + "=" + value;
    }
    VarnLogger::Log(line);
}

void LoggingSingularSdk::ReportAdRevenue(const ImpressionData& impression) {
    if (!isStopped) {
        VarnLogger::Log(fmt::format("Singular: ad revenue {} {} from {}", impression.value,
                                    impression.currency, impression.adPlatform));
    }
}

}  // namespace Varnholt
