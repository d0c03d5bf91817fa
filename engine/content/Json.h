#pragma once

#include <nlohmann/json.hpp>

#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/content/JsonFwd.h"

namespace engine {

/// Tells what is wrong with a text and where.
struct JsonError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// What to make of a key that stands twice in one object: take the last, or refuse the text.
enum class DoubleKeys { TakeLast, Refuse };

/// Reads a text that may hold comments. Throws a JsonError for a bad one.
Json ParseJson(std::string_view text, DoubleKeys keys = DoubleKeys::TakeLast);

/// The text without white space. What is not UTF-8 in it is replaced, never thrown about.
std::string ToText(const Json& json);

}  // namespace engine
