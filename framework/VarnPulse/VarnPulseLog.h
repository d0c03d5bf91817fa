#pragma once

#include <string>

/// The telemetry client's own log, for testers: it goes to the console and never to the game's log.
namespace Varnholt::VarnPulseLog {

/// Only written while somebody has the console open.
void LogInfo(const std::string& message);
void LogRequest(const std::string& message);
void LogError(const std::string& message);

}  // namespace Varnholt::VarnPulseLog
