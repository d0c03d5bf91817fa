/*
 * Parses and prints JSON through the library, whose parse errors leave here as JsonError.
 */
#include "engine/content/Json.h"

#include <set>
#include <vector>

#include <fmt/format.h>

namespace engine {

Json ParseJson(std::string_view text, DoubleKeys keys) {
    using Event = nlohmann::ordered_json::parse_event_t;
    // One set for each object that is open, the innermost last. So {"a": {"a": 1}} passes, and
    // {"a": 1, "a": 2} is refused.
    std::vector<std::set<std::string>> known;
    const auto refuseDoubleKeys = [&](int, Event event, Json& parsed) {
        if (event == Event::object_start) {
            known.emplace_back();
        } else if (event == Event::object_end) {
            known.pop_back();
        } else if (event == Event::key && !known.back().insert(parsed.get<std::string>()).second) {
            throw JsonError(
                fmt::format("the key \"{}\" stands twice in one object", parsed.get<std::string>()));
        }
        return true;
    };
    try {
        const bool isStrict = keys == DoubleKeys::Refuse;
        // The last two arguments make the library throw on errors and skip comments.
        return Json::parse(text, isStrict ? Json::parser_callback_t(refuseDoubleKeys) : nullptr, true, true);
    } catch (const nlohmann::json::exception& error) {
        throw JsonError(error.what());
    }
}

std::string ToText(const Json& json) {
    return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace engine
