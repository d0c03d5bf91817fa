#pragma once

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/content/DataAsset.h"
#include "engine/objects/Object.h"

namespace Varnholt {

/// Kinds of log line, to be combined.
enum class LogType { Info = 1, Warning = 2, Error = 4, Format = 8, Exception = 16 };

/// Which kinds of log line are wanted. Callers may ask before they write; the logger itself writes
/// everything.
class LogConfig : public engine::DataAsset {
public:
    /// Whether every kind in the given combination is wanted.
    bool IsLogTypeEnabled(LogType types) const {
        return (selectedLogType & static_cast<int>(types)) == static_cast<int>(types);
    }

    FIELDS(LogConfig, engine::DataAsset, selectedLogType)

private:
    int selectedLogType = -1;  // the sum of the kinds, -1 for all
};

/// The framework's way to the log, from any thread. A tag stands before the message, the path of the object
/// that the line is about behind it.
namespace VarnLogger {

void Write(engine::LogType type, const std::string& message, const std::string& tag,
           const engine::Object* context);

template <class Message>
void Log(const Message& message, const std::string& tag = "", const engine::Object* context = nullptr) {
    Write(engine::LogType::Message, fmt::format("{}", message), tag, context);
}

template <class Message>
void LogWarning(const Message& message, const std::string& tag = "",
                const engine::Object* context = nullptr) {
    Write(engine::LogType::Warning, fmt::format("{}", message), tag, context);
}

template <class Message>
void LogError(const Message& message, const std::string& tag = "", const engine::Object* context = nullptr) {
    Write(engine::LogType::Error, fmt::format("{}", message), tag, context);
}

void LogException(const std::exception& error, const engine::Object* context = nullptr);

template <class... Args>
void LogFormat(engine::LogType type, fmt::format_string<Args...> format, Args&&... args) {
    Write(type, fmt::format(format, std::forward<Args>(args)...), "", nullptr);
}

/// The resource "LogConfig", or one that wants every kind when there is none.
const LogConfig& Config();

}  // namespace VarnLogger

}  // namespace Varnholt
