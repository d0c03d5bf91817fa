/*
 * Each message gets a colour for its kind and goes to the shared debug log under the telemetry's
 * service name.
 */
#include "framework/VarnPulse/VarnPulseLog.h"

#include "framework/Base/SDKDebug.h"

namespace Varnholt::VarnPulseLog {

namespace {

void Write(const char* color, const std::string& message) {
    SDKDebug::Log(SDKDebug::ServiceName::VarnPulse, fmt::format("<color=#{}>{}</color>", color, message));
}

}  // namespace

void LogInfo(const std::string& message) {
    // Requests and errors skip this question and are passed on even with the console closed.
    if (SDKDebug::IsConsoleOpen()) {
        Write("808080", message);
    }
}

void LogRequest(const std::string& message) {
    Write("00FF00", message);
}

void LogError(const std::string& message) {
    Write("FF0000", message);
}

}  // namespace Varnholt::VarnPulseLog
