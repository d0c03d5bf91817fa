#include "engine/content/Json.h"

#include <set>
#include <vector>

#include <fmt/format.h>

namespace engine {

Json ParseJson(std::string_view text) {
    using Event = nlohmann::ordered_json::parse_event_t;
    std::vector<std::set<std::string>> keys;
    const auto refuseDoubleKeys = [&](int, Event event, Json& parsed) {
        if (event == Event::object_start) {
            keys.emplace_back();
        } else if (event == Event::object_end) {
            keys.pop_back();
        } else if (event == Event::key && !keys.back().insert(parsed.get<std::string>()).second) {
            throw JsonError(
                fmt::format("the key \"{}\" stands twice in one object", parsed.get<std::string>()));
        }
        return true;
    };
    try {
        return Json::parse(text, refuseDoubleKeys, true, true);
    } catch (const nlohmann::json::exception& error) {
        throw JsonError(error.what());
    }
}

std::string ToText(const Json& json) {
    return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace engine
