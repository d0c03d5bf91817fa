#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Varnholt::MathUtils {

/// Reads numbers that were written in any country: with a point or a comma before the fraction, and the other
/// one between the thousands. What is no number is logged and gives the default.
double ParseDouble(std::string_view text, double otherwise = 0);
float ParseFloat(std::string_view text, float otherwise = 0);

/// A whole number and nothing else but blanks around it; nothing is logged when it is none.
std::optional<int> ParseInt(std::string_view text);

/// With a point in every country, and at most so many digits behind it: "2.5", "3".
std::string ToText(double value, int mostDecimals);

}  // namespace Varnholt::MathUtils
