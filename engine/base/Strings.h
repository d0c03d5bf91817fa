#pragma once

#include <algorithm>
#include <string>
#include <string_view>

namespace engine {

/// For keys and words without letters beyond a to z.
inline std::string ToLower(std::string_view text) {
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(), [](char each) {
        return each >= 'A' && each <= 'Z' ? static_cast<char>(each - 'A' + 'a') : each;
    });
    return lower;
}

/// Without the white space at both ends.
inline std::string Trim(std::string_view text) {
    constexpr const char* WHITE = " \t\r\n\v\f";
    const size_t first = std::min(text.find_first_not_of(WHITE), text.size());
    return std::string(text.substr(first, text.find_last_not_of(WHITE) + 1 - first));
}

/// Whether a list such as "DE;FR" holds exactly this item.
inline bool ListHasItem(const std::string& list, const std::string& item) {
    return (";" + list + ";").find(";" + item + ";") != std::string::npos;
}

}  // namespace engine
