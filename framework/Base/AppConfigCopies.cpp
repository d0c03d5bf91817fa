/*
 * Reads and writes the copies that AppConfig falls back on. Keep stores a server's answer, which
 * ReadCached gives back in a later run; ReadEmbedded takes the file for the current platform from
 * the application's content.
 */
#include "framework/Base/AppConfigCopies.h"

#include "engine/base/Guard.h"
#include "engine/files/ContentFiles.h"
#include "engine/files/DataFiles.h"
#include "framework/Base/FileWrapper.h"
#include "framework/Base/PlatformUtils.h"

namespace Varnholt::AppConfigCopies {

namespace {

std::string CachedFile(const std::string& ending) {
    return engine::DataFiles::Folder() / ("app_config" + ending);
}

// Goes through the text once, character by character, so the & of an inserted entity is not
// escaped again. Quotes may stay, as the text goes between tags and not into an attribute.
std::string EscapeForXml(const std::string& text) {
    std::string escaped;
    for (const char each : text) {
        escaped += each == '&' ? "&amp;" : each == '<' ? "&lt;" : each == '>' ? "&gt;" : std::string(1, each);
    }
    return escaped;
}

}  // namespace

std::optional<std::string> ReadCached() {
    std::optional<std::string> text;
    // text stays empty when the read does not get through, which sends AppConfig on to the
    // embedded copy.
    engine::Guard([&] { text = engine::DataFiles::Read(CachedFile(".json")); });
    return text;
}

std::optional<std::string> ReadEmbedded() {
    return engine::ContentFiles::Read(
        fmt::format("resources/app_config.{}.json", PlatformUtils::GetCurrentPlatformName()));
}

void Keep(const std::string& text, const std::string& productionAppId) {
    // Written in the background, so a ReadCached right after may still find the old text.
    FileWrapper::WriteFileAsync(CachedFile(".json"), text);
    // What the native libraries read.
    FileWrapper::WriteFileAsync(
        CachedFile(".xml"),
        fmt::format("<?xml version=\"1.0\" encoding=\"utf-8\"?><data><settings><production_app_id>{}"
                    "</production_app_id></settings></data>",
                    EscapeForXml(productionAppId)));
}

}  // namespace Varnholt::AppConfigCopies
