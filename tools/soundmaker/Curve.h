#pragma once

#include <algorithm>
#include <optional>
#include <string_view>
#include <vector>

namespace SoundMaker {

/// A value that changes with time, written as "0 1@0.01 0@0.4": the value at the start, then each next value
/// with the second at which it is reached. It stays at the last one.
class Curve {
public:
    using ParseValue = std::optional<double> (*)(std::string_view text);

    Curve() = default;
    explicit Curve(double value) : points{{0, value}} {}

    /// None for a text that is not a curve.
    static std::optional<Curve> Parse(std::string_view text, ParseValue parseValue);

    /// On the way straight from value to value.
    double At(double seconds) const;

    /// Falls fast at first and then ever more slowly, the way that sounds die away.
    double FadingAt(double seconds) const;

    double LastTime() const { return points.back().seconds; }
    double LastValue() const { return points.back().value; }

private:
    struct Point {
        double seconds;
        double value;
    };

    const Point* Next(double seconds) const;

    std::vector<Point> points{{0, 0}};
};

/// Calls back with each word of a text that is written between spaces.
template <class Call>
void ForEachWord(std::string_view text, Call&& call) {
    for (size_t start = text.find_first_not_of(' '); start < text.size();) {
        const size_t end = std::min(text.find(' ', start), text.size());
        call(text.substr(start, end - start));
        start = text.find_first_not_of(' ', end);
    }
}

std::optional<double> ParseNumber(std::string_view text);

}  // namespace SoundMaker
