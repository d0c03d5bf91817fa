/*
 * Answers questions about the application's identifier, its version and dates written as text. The
 * functions keep no state of their own. Versions are cut at the dots and packed into one number
 * with three digits each for the second and third part. Dates are first brought into
 * year-month-day order, then parsed, and then checked against the present time, which may exchange
 * day and month.
 */
#include "framework/Base/SystemUtils.h"

#include <regex>
#include <stdexcept>
#include <vector>

#include "engine/base/Time.h"
#include "engine/files/Settings.h"
#include "framework/Base/BuildSettings.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt::SystemUtils {

using engine::DateTime;

namespace {

int ToInt(const std::string& text) {
    if (const std::optional<int> number = MathUtils::ParseInt(text)) {
        return *number;
    }
    throw std::invalid_argument(fmt::format("\"{}\" is not a whole number", text));
}

// Gives at least one part, even for an empty text, so parts[0] exists for the caller. Neighbouring
// separators give an empty part between them.
std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts(1);
    for (const char each : text) {
        if (each == separator) {
            parts.emplace_back();
        } else {
            parts.back() += each;
        }
    }
    return parts;
}

// "5" becomes "005", and three digits or more stay as they are.
std::string FilledUp(const std::string& part) {
    return fmt::format("{:0>3}", part);
}

// The same moment of the year with its day as the month and its month as the day, when there is such a date.
std::optional<DateTime> Exchanged(const DateTime& date) {
    // The day is to become the month, so it can't be above 12. The other way round needs no check,
    // since a month number is a day that every month has.
    if (date.Day() > 12) {
        return std::nullopt;
    }
    DateTime exchanged = DateTime::FromParts(date.Year(), date.Day(), date.Month());
    // FromParts is given the date alone, so the time of day is added from the rest of the ticks.
    exchanged.ticks += date.ticks % DateTime::TICKS_PER_DAY;
    return exchanged;
}

// Turns 12/31/2026 and 31.12.2026 into 2026-12-31 and leaves the time of day behind it.
std::string WithYearFirst(const std::string& text) {
    // The \2 asks for the same separator twice, so "12/31.2026" is left as it is. Only a date at
    // the very start of the text is found.
    static const std::regex DAY_AND_MONTH_FIRST(R"(^(\d\d?)([/.])(\d\d?)\2(\d{4}))");
    std::smatch found;
    if (!std::regex_search(text, found, DAY_AND_MONTH_FIRST)) {
        return text;
    }
    // A slash means that the month comes first, a dot that the day does. "31.12.2026 10:00" has 31
    // in group 1 and 12 in group 3, and gives "2026-12-31 10:00".
    const bool isMonthFirst = found[2] == "/";
    return fmt::format("{}-{:0>2}-{:0>2}{}", found[4].str(), found[isMonthFirst ? 1 : 3].str(),
                       found[isMonthFirst ? 3 : 1].str(), found.suffix().str());
}

}  // namespace

std::string GetBundleID(std::optional<std::string> identifier) {
    constexpr std::string_view WRAPPER = "air.";
    std::string result = identifier.value_or(engine::Settings::App().identifier);
    return result.starts_with(WRAPPER) ? result.substr(WRAPPER.size()) : result;
}

bool IsBundleIdValid() {
    // Both sides lose the prefix "air.", so it makes no difference if only one of them has it.
    return GetBundleID() == GetBundleID(GetBuildSettings().bundleId);
}

int ConvertVersionStringToCode(const std::string& version) {
    constexpr int HIGHEST_FIRST_PART = 1'000'000;
    const std::vector<std::string> parts = Split(version, '.');
    const int first = ToInt(parts[0]);
    // A number this high is taken for a finished code, whatever follows it.
    if (first > HIGHEST_FIRST_PART) {
        return first;
    }
    // "2.5.13" is joined as "2", "005" and "013" and read as 2005013.
    return parts.size() == 3 ? ToInt(parts[0] + FilledUp(parts[1]) + FilledUp(parts[2])) : 0;
}

std::string ConvertVersionCodeToString(int code) {
    // For 2005013 the middle part is 2005 - 1000 * 2 = 5. The parts are not filled up with zeros.
    return fmt::format("{}_{}_{}", code / 1'000'000, code / 1000 - 1000 * (code / 1'000'000), code % 1000);
}

DateTime DateTimeParse(const std::string& text, std::optional<DateTime> otherwise) {
    const DateTime fallback = otherwise.value_or(engine::Time::LocalNow());
    if (const auto date = DateTime::Parse(WithYearFirst(text))) {
        // A text that could be read may still end in the fallback, when neither reading of the
        // date is near enough.
        return GetValidatedDate(*date, fallback);
    }
    VarnLogger::Log(fmt::format("DateTime parse failed with error: \"{}\" is not a date", text));
    return fallback;
}

// If now is 2026-03-10, then 2026-05-03 is too far ahead, and its exchanged form 2026-03-05 is
// given instead. The default is given as it is, without this check.
DateTime GetValidatedDate(const DateTime& date, const DateTime& otherwise) {
    constexpr double MAX_DATE_DIFF_SECONDS = 7 * 24 * 3600;
    const DateTime now = engine::Time::LocalNow();
    const auto isNear = [&](const DateTime& each) {
        return engine::SecondsBetween(now, each) < MAX_DATE_DIFF_SECONDS;
    };
    if (isNear(date)) {
        return date;
    }
    const std::optional<DateTime> exchanged = Exchanged(date);
    if (!exchanged) {
        VarnLogger::Log(
            "GetValidatedDate failed to retrieve alternative date with error: there is no such month");
        return otherwise;
    }
    return isNear(*exchanged) ? *exchanged : otherwise;
}

}  // namespace Varnholt::SystemUtils
