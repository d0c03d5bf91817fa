#include "framework/Base/AppConfigData.h"

#include "engine/content/FieldReader.h"

namespace Varnholt {

using engine::Json;

namespace {

// "ad_network_id" is adNetworkId; "static" is a word of the language and cannot name a field.
std::string FieldName(const std::string& key) {
    std::string name;
    for (size_t i = 0; i < key.size(); ++i) {
        const bool isNewWord = key[i] == '_' && i + 1 < key.size();
        name += isNewWord ? static_cast<char>(std::toupper(static_cast<unsigned char>(key[++i]))) : key[i];
    }
    return name == "static" ? "staticAd" : name;
}

// No configuration is deeper than this. What is, was made to bring the reader down.
constexpr int DEEPEST = 16;

Json WithFieldNames(const Json& json, int depth = 0) {
    if (!json.is_structured()) {
        return json;
    }
    Json renamed = json.is_array() ? Json::array() : Json::object();
    for (const auto& [key, value] : json.items()) {
        Json inner = depth < DEEPEST ? WithFieldNames(value, depth + 1) : Json();
        if (json.is_array()) {
            renamed.push_back(std::move(inner));
        } else {
            renamed[FieldName(key)] = std::move(inner);
        }
    }
    return renamed;
}

}  // namespace

AppConfigData AppConfigData::Parse(const std::string& text) {
    const Json json = engine::ParseJson(text);
    if (!json.is_object()) {
        throw engine::JsonError("a configuration is an object");
    }
    AppConfigData data;
    engine::FieldReader(engine::JsonStyle::Field).Read(WithFieldNames(json), data);
    return data;
}

}  // namespace Varnholt
