#pragma once

#include <deque>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Log.h"

namespace Varnholt {

/// A line of the engine's log, with where and when it came up.
struct DebugLog {
    engine::LogType type{};
    std::string text;
    std::string source;  // the object whose code wrote it, for warnings and errors
    std::string sceneName;
    engine::DateTime time;

    /// All of it, on several lines.
    std::string ToText() const;
};

/// Keeps the newest lines from the start of the run until a tester reads them.
namespace DebugLogs {

/// Before the first scene. A build whose console can never be unlocked keeps nothing.
void Init();

/// The oldest first. The open console takes them out.
std::deque<DebugLog>& Waiting();

}  // namespace DebugLogs

}  // namespace Varnholt
