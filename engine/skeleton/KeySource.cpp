/*
 * Brings the three ways of writing keys into one list whose times strictly rise. The keys point
 * into the json they were read from, so that has to outlive them.
 */
#include "engine/skeleton/KeySource.h"

#include <charconv>

namespace engine {

std::vector<KeySource> ReadKeys(FieldReader& reader, const Json& json, float length, Ease ease,
                                Spread spread) {
    std::vector<KeySource> keys;
    const auto add = [&](const std::string& step, float time, const Json& value) {
        // A second key at the same time is refused too. A list spread over a length of 0 therefore
        // keeps its first item alone.
        if (!keys.empty() && time <= keys.back().time) {
            return reader.Complain(
                "keys stand in the order of their time, or want a \"length\" to be spread over");
        }
        KeySource key{step, time, &value, ease};
        // A pair counts as value and ease only if its second item names an ease; otherwise the
        // whole array is the value.
        const auto eased = value.is_array() && value.size() == 2 && value[1].is_string()
                               ? EnumFromName<Ease>(value[1].get<std::string>())
                               : std::nullopt;
        if (eased) {
            key.json = &value[0];
            key.ease = *eased;
        }
        keys.push_back(std::move(key));
    };
    if (json.is_object()) {
        for (const auto& [name, value] : json.items()) {
            if (const std::optional<float> second = ParseSecond(name)) {
                add(name, *second, value);
            } else {
                reader.Complain(fmt::format("\"{}\" is not a second", name));
            }
        }
    } else if (json.is_array()) {
        // Four items over 1 second stand at 0, 0.33, 0.67 and 1, or in shares at 0, 0.25, 0.5 and
        // 0.75. The max keeps a single item from dividing by 0.
        const size_t shares = spread == Spread::InShares ? json.size() : std::max<size_t>(2, json.size()) - 1;
        for (size_t i = 0; i < json.size(); ++i) {
            add(std::to_string(i), length * static_cast<float>(i) / static_cast<float>(shares), json[i]);
        }
    } else {
        keys.push_back({"", 0, &json, ease});
    }
    return keys;
}

std::optional<float> ParseSecond(const std::string& name) {
    float second = 0;
    const char* last = name.data() + name.size();
    const auto [end, error] = std::from_chars(name.data(), last, second);
    // The whole name has to be a number, so "0.5s" is refused.
    return error == std::errc() && end == last && second >= 0 ? std::optional(second) : std::nullopt;
}

Movement::Curve MakeCurve(const std::vector<KeySource>& keys) {
    Movement::Curve curve;
    for (const KeySource& key : keys) {
        curve.keys.push_back({key.time, 0, key.ease});
    }
    return curve;
}

}  // namespace engine
