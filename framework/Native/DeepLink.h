#pragma once

#include <charconv>
#include <ranges>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/TypeName.h"

namespace Varnholt {

/// An address that opens the game: "quillbay://deeplink/Game?level=3&toys=ball;drum". It comes from outside,
/// so nothing in it is certain.
class DeepLink {
public:
    /// Whatever is no such address leads nowhere.
    explicit DeepLink(std::string_view url);

    /// Slashes around the route don't matter.
    bool LeadsTo(std::string_view scheme, std::string_view authority, std::string_view route) const;

    /// A parameter as a text, a number, a flag, the member of an enumeration or a list of these. It is a
    /// default when it is missing or something else; testers are told of the latter.
    template <class T>
    T Get(const std::string& name) const {
        T value{};
        try {
            if (const std::string* text = parameters.Find(name)) {
                Convert(*text, value);
            }
        } catch (const std::invalid_argument& error) {
            Report(name, engine::TypeName<T>(), error.what());
            value = T{};
        }
        return value;
    }

private:
    static void Convert(const std::string& text, std::string& value) { value = text; }
    static void Convert(const std::string& text, bool& value);

    template <class Number>
    requires std::is_arithmetic_v<Number>
    static void Convert(const std::string& text, Number& value) {
        const char* end = text.data() + text.size();
        const auto [stop, error] = std::from_chars(text.data(), end, value);
        if (stop != end || error != std::errc()) {
            throw std::invalid_argument("\"" + text + "\" is not such a number");
        }
    }

    template <engine::NamedEnum Enum>
    static void Convert(const std::string& text, Enum& value) {
        const auto found = engine::EnumFromName<Enum>(text);
        if (!found) {
            throw std::invalid_argument("there is no member \"" + text + "\"");
        }
        value = *found;
    }

    template <class T>
    static void Convert(const std::string& text, std::vector<T>& list) {
        for (const auto part : std::views::split(text, ';')) {
            Convert(std::string(part.begin(), part.end()), list.emplace_back());
        }
    }

    static void Report(const std::string& name, std::string_view type, const std::string& error);

    void ReadParameters(std::string_view query);

    std::string scheme;     // in small letters
    std::string authority;  // in small letters
    std::string route;
    engine::OrderedMap<std::string, std::string> parameters;
};

}  // namespace Varnholt
