#pragma once

#include <optional>
#include <string>

#include "engine/content/FieldWriter.h"

/// Records and lists of them as texts, the way the native side and the saved data hold them.
namespace Varnholt::JsonText {

template <class T>
std::string Write(const T& value) {
    return engine::ToText(engine::FieldWriter(engine::JsonStyle::Field).Write(value));
}

/// Nothing, with a line in the log, when the text is not JSON. What is missing in it keeps its default.
template <class T>
std::optional<T> Read(const std::string& text) {
    try {
        T value;
        engine::FieldReader(engine::JsonStyle::Field).Read(engine::ParseJson(text), value);
        return value;
    } catch (const engine::JsonError& error) {
        engine::LogWarning("A record that is not JSON was left out: {}", error.what());
        return std::nullopt;
    }
}

}  // namespace Varnholt::JsonText
