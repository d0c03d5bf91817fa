#pragma once

#include <vector>

#include "engine/base/Maths.h"

namespace engine {

/// A value that changes on the way from 0 to 1: pairs of a place and the value there, in the order of the
/// places. Between them it changes evenly.
using Keys = std::vector<Vec2>;

/// The value at a place; the given one when there are no keys.
inline float ValueAt(const Keys& keys, float place, float otherwise = 1) {
    if (keys.empty()) {
        return otherwise;
    }
    size_t next = 0;
    while (next < keys.size() && keys[next].x <= place) {
        ++next;
    }
    if (next == 0 || next == keys.size()) {
        return next == 0 ? keys.front().y : keys.back().y;
    }
    const Vec2 from = keys[next - 1];
    const Vec2 to = keys[next];
    return Lerp(from.y, to.y, (place - from.x) / (to.x - from.x));
}

/// The colour at a place on the way from 0 to 1, along which the colours stand evenly; white when there are
/// none.
inline Color ColorAt(const std::vector<Color>& colors, float place) {
    if (colors.empty()) {
        return WHITE;
    }
    const float position = Clamp01(place) * static_cast<float>(colors.size() - 1);
    const auto last = static_cast<size_t>(position);
    return last + 1 < colors.size() ? Lerp(colors[last], colors[last + 1], position - std::floor(position))
                                    : colors.back();
}

}  // namespace engine
