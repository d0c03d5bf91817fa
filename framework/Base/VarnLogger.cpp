/*
 * Puts log lines together and passes them to the engine's log, and loads once the settings that
 * callers may ask about. Write doesn't consult these settings.
 */
#include "framework/Base/VarnLogger.h"

#include "engine/files/ContentFiles.h"

namespace Varnholt::VarnLogger {

void Write(engine::LogType type, const std::string& message, const std::string& tag,
           const engine::Object* context) {
    const std::string place = context ? " (" + context->Path() + ")" : "";
    // The tag "Ads", the message "ready" and an object at "Root/Menu" give "Ads ready
    // (Root/Menu)".
    engine::WriteLog(type, (tag.empty() ? "" : tag + " ") + message + place);
}

void LogException(const std::exception& error, const engine::Object* context) {
    Write(engine::LogType::Exception, error.what(), "", context);
}

const LogConfig& Config() {
    // Only the first call looks for the resource. A missing file or a failed load gives a default
    // LogConfig, so the reference is valid either way.
    static const engine::AssetRef<LogConfig> config = [] {
        constexpr const char* RESOURCE = "resources/LogConfig";
        const bool isThere = engine::ContentFiles::Exists(RESOURCE + std::string(LogConfig::ENDING));
        const auto loaded = isThere ? engine::Assets::Load<LogConfig>(RESOURCE) : nullptr;
        return loaded ? loaded : engine::AssetRef<LogConfig>(std::make_shared<LogConfig>());
    }();
    return *config;
}

}  // namespace Varnholt::VarnLogger
