#pragma once

#include <nlohmann/json.hpp>

#include <stdexcept>
#include <string>
#include <string_view>

namespace engine {

/// A JSON value whose members keep their order.
using Json = nlohmann::ordered_json;

/// Tells what is wrong with a text and where.
struct JsonError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// Reads a text that may hold comments. Throws a JsonError for a bad text and for an object with a key twice.
Json ParseJson(std::string_view text);

/// The text without white space. What is not UTF-8 in it is replaced, never thrown about.
std::string ToText(const Json& json);

}  // namespace engine
