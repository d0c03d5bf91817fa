/*
 * Reads the text as JSON and fills a fresh AppConfigData by its FIELDS; a root that is no object
 * throws JsonError.
 */
#include "framework/Base/AppConfigData.h"

#include "engine/content/FieldReader.h"

namespace Varnholt {

AppConfigData AppConfigData::Parse(const std::string& text) {
    const engine::Json json = engine::ParseJson(text);
    if (!json.is_object()) {
        throw engine::JsonError("a configuration is an object");
    }
    AppConfigData data;
    engine::FieldReader(engine::JsonStyle::Snake).Read(json, data);
    return data;
}

}  // namespace Varnholt
