#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Log.h"

namespace Utils {

/// The entry of a list that designers fill. When the list is too short, the log tells its name, and an empty
/// entry lets the rest go on.
template <class T>
const T& EntryOf(const std::vector<T>& list, size_t index, std::string_view name) {
    static const T NONE{};
    if (index < list.size()) {
        return list[index];
    }
    engine::LogError("{} has {} entries, and number {} is wanted", name, list.size(), index + 1);
    return NONE;
}

}  // namespace Utils
