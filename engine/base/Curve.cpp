/*
 * Draws a cubic curve through keys. The constructor replaces each SMOOTH by a slope worked out
 * from the neighbours, so that At only has to find the two keys around a place and blend their
 * values and slopes.
 */
#include "engine/base/Curve.h"

#include <algorithm>

namespace engine {

namespace {

// How steep the straight way from one key to the next is.
float Rise(const Curve::Key& from, const Curve::Key& to) {
    // Two keys at one place count as level, which avoids a division by zero.
    return to.place > from.place ? (to.value - from.value) / (to.place - from.place) : 0;
}

float SmoothSlope(const std::vector<Curve::Key>& keys, size_t i) {
    if (keys.size() < 2) {
        return 0;
    }
    if (i == 0 || i + 1 == keys.size()) {
        return i == 0 ? Rise(keys[0], keys[1]) : Rise(keys[i - 1], keys[i]);
    }
    const float before = Rise(keys[i - 1], keys[i]);
    const float after = Rise(keys[i], keys[i + 1]);
    // Slopes of 1 and 3 give 1.5, nearer to the flatter one. At a peak, a dip or beside a level
    // stretch the line is level.
    return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

}  // namespace

Curve::Curve(std::vector<Key> newKeys) : keys(std::move(newKeys)) {
    for (size_t i = 0; i < keys.size(); ++i) {
        if (keys[i].slope == SMOOTH) {
            keys[i].slope = SmoothSlope(keys, i);
        }
    }
}

float Curve::At(float place) const {
    if (keys.empty()) {
        return place;
    }
    // This finds the first key beyond the place, so the width below is above zero, and of several
    // keys at one place the last counts.
    const auto next = std::ranges::upper_bound(keys, place, {}, &Key::place);
    if (next == keys.begin() || next == keys.end()) {
        return next == keys.end() ? keys.back().value : keys.front().value;
    }
    const Key& from = *(next - 1);
    const Key& to = *next;
    const float width = to.place - from.place;
    const float t = (place - from.place) / width;
    // With keys (0, 0) and (1, 1) both slopes are 1, and a quarter of the way gives 0.156 + 0.141
    // - 0.047 = 0.25: a straight line.
    const float way = t * t * (3 - 2 * t);
    return from.value + (to.value - from.value) * way + from.slope * width * t * (1 - t) * (1 - t) -
           to.slope * width * t * t * (1 - t);
}

}  // namespace engine
