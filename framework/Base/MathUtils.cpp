/*
 * Converts between text and numbers without depending on the device's language. The two readers of
 * fractions share Parse, which first brings the signs into one form through WithPoint and then
 * demands that the whole text is a number. ParseInt is stricter and silent, and reports failure
 * through an empty optional.
 */
#include "framework/Base/MathUtils.h"

#include <charconv>
#include <cmath>
#include <string>

#include "engine/base/Strings.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::MathUtils {

namespace {

// With both signs in a text, the last one stands before the fraction.
std::string WithPoint(std::string_view text) {
    const size_t fraction = text.find_last_of(".,");
    // With both signs, all but the last are dropped: "1.234,5" becomes "1234.5". With one kind,
    // each becomes a point: "1,5" gives "1.5", "1,234" gives 1.234, and "1,234,567" fails to
    // parse.
    const bool hasBoth = text.find('.') != std::string::npos && text.find(',') != std::string::npos;
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        const bool isSign = text[i] == '.' || text[i] == ',';
        if (!isSign || !hasBoth) {
            result += isSign ? '.' : text[i];
        } else if (i == fraction) {
            result += '.';
        }
    }
    return result;
}

template <class Number>
std::optional<Number> Parse(std::string_view text, const char* operation) {
    std::string number = engine::Trim(WithPoint(text));
    // std::from_chars does not accept a leading plus.
    if (number.starts_with('+')) {
        number.erase(0, 1);
    }
    Number value{};
    const char* end = number.data() + number.size();
    const auto [stop, error] = std::from_chars(number.data(), end, value);
    // Reading may stop early without an error, as in "12px", so the end must be reached too.
    if (error != std::errc() || stop != end) {
        VarnLogger::LogFormat(engine::LogType::Message, "{} parse failed with error: \"{}\" is not a number",
                              operation, text);
        return std::nullopt;
    }
    return value;
}

}  // namespace

double ParseDouble(std::string_view text, double otherwise) {
    return Parse<double>(text, "ParseDouble").value_or(otherwise);
}

float ParseFloat(std::string_view text, float otherwise) {
    const float value = Parse<float>(text, "ParseFloat").value_or(otherwise);
    // std::from_chars accepts "nan" as a number, so the default has to be put in here.
    return std::isnan(value) ? otherwise : value;
}

std::optional<int> ParseInt(std::string_view text) {
    const std::string number = engine::Trim(text);
    int value = 0;
    const char* end = number.data() + number.size();
    const auto [stop, error] = std::from_chars(number.data(), end, value);
    // A number too large for int gives an error and so nothing; a leading plus or a fraction is
    // refused too.
    return error == std::errc() && stop == end ? std::optional(value) : std::nullopt;
}

std::string ToText(double value, int mostDecimals) {
    std::string text = fmt::format("{:.{}f}", value, mostDecimals);
    // Without a point the zeros belong to the number: "10" must not become "1".
    if (text.find('.') != std::string::npos) {
        text.erase(text.find_last_not_of('0') + 1);
        if (text.ends_with('.')) {
            text.pop_back();
        }
    }
    // With two decimals, -0.001 is first "-0.00" and then "-0".
    return text == "-0" ? "0" : text;
}

}  // namespace Varnholt::MathUtils
