/*
 * Reads curves from text and gives their value at a moment. Parse admits only points that start at
 * 0 seconds and then move strictly forward, and At and FadingAt rely on this: each finds the next
 * point through Next and blends from the one before it.
 */
#include "tools/soundmaker/Curve.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace SoundMaker {

std::optional<double> ParseNumber(std::string_view text) {
    double value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text must be a number, so "1.5s" and an empty text give none, and so does "inf".
    return error == std::errc() && end == text.data() + text.size() && std::isfinite(value)
               ? std::optional(value)
               : std::nullopt;
}

std::optional<Curve> Curve::Parse(std::string_view text, ParseValue parseValue) {
    Curve curve;
    curve.points.clear();
    bool isGood = true;
    ForEachWord(text, [&](std::string_view word) {
        const size_t at = word.find('@');
        const auto value = parseValue(word.substr(0, at));
        const auto seconds =
            at == std::string_view::npos ? std::optional(0.0) : ParseNumber(word.substr(at + 1));
        // A word without "@" counts as second 0 and is therefore good only in first place.
        // Strictly rising times keep At from dividing by zero.
        isGood = isGood && value && seconds &&
                 (curve.points.empty() ? *seconds == 0 : *seconds > curve.LastTime());
        if (isGood) {
            curve.points.push_back({*seconds, *value});
        }
    });
    return isGood && !curve.points.empty() ? std::optional(curve) : std::nullopt;
}

// Null from the last point on. For seconds of 0 or more the result is never the first point, so
// callers may step back by one.
const Curve::Point* Curve::Next(double seconds) const {
    const auto next =
        std::find_if(points.begin(), points.end(), [&](const Point& p) { return p.seconds > seconds; });
    return next == points.end() ? nullptr : &*next;
}

double Curve::At(double seconds) const {
    const Point* to = Next(seconds);
    if (!to) {
        return LastValue();
    }
    const Point* from = to - 1;
    return from->value +
           (to->value - from->value) * (seconds - from->seconds) / (to->seconds - from->seconds);
}

double Curve::FadingAt(double seconds) const {
    constexpr double STEEPNESS = 5;
    static const double REST = std::exp(-STEEPNESS);
    const Point* to = Next(seconds);
    if (!to || to->value >= (to - 1)->value) {
        return At(seconds);
    }
    const Point* from = to - 1;
    const double way = (seconds - from->seconds) / (to->seconds - from->seconds);
    // Taking REST off makes the fall end exactly at the next value. Halfway from 1 to 0 it is
    // already down to about 0.08.
    return to->value + (from->value - to->value) * (std::exp(-STEEPNESS * way) - REST) / (1 - REST);
}

}  // namespace SoundMaker
