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

/// Whether a list such as "DE;FR" holds exactly this item.
inline bool ListHasItem(const std::string& list, const std::string& item) {
    return (";" + list + ";").find(";" + item + ";") != std::string::npos;
}

}  // namespace engine
