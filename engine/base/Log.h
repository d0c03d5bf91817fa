#pragma once

#include <fmt/format.h>

#include <string>

#include "engine/base/Event.h"

namespace engine {

enum class LogType { Error = 0, Assert = 1, Warning = 2, Message = 3, Exception = 4 };

struct LogLine {
    LogType type{};
    std::string text;
    std::string source;  // whose code a warning or an error came from; an exception's text names it
};

/// Writes the line to standard error at once, from any thread. Subscribers of LogWritten get it on the main
/// thread, in the next frame.
void WriteLog(LogType type, std::string text);

/// Whether mere messages are written to standard error too, and not only warnings and errors.
void SetMessagesPrinted(bool arePrinted);

/// Raised on the main thread for every line written since the last frame.
Event<void(const LogLine&)>& LogWritten();

/// Raises LogWritten. The frame loop calls it.
void DeliverLog();

/// How many errors and exceptions were logged in this run.
int LoggedErrors();

template <class... Args>
void Log(fmt::format_string<Args...> format, Args&&... args) {
    WriteLog(LogType::Message, fmt::format(format, std::forward<Args>(args)...));
}

template <class... Args>
void LogWarning(fmt::format_string<Args...> format, Args&&... args) {
    WriteLog(LogType::Warning, fmt::format(format, std::forward<Args>(args)...));
}

template <class... Args>
void LogError(fmt::format_string<Args...> format, Args&&... args) {
    WriteLog(LogType::Error, fmt::format(format, std::forward<Args>(args)...));
}

}  // namespace engine
