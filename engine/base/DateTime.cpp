/*
 * Counts dates in ticks from the first day of year 1, with a kind that says whose clock they tell.
 * Parse and FromParts turn calendar fields into ticks; the text functions go back through DayOf
 * and add a zone by kind. The ticks of a local time hold the local clock's reading, not UTC, so
 * conversions have to add or take away the zone's offset.
 */
#include "engine/base/DateTime.h"

#include <fmt/format.h>

#include <chrono>
#include <cmath>
#include <cstdio>
#include <ctime>

namespace engine {

namespace {

using namespace std::chrono;

constexpr sys_days FIRST_DAY{year{1} / January / 1};
// The first day lies 719162 days before 1970, a negative count in chrono, hence the minus.
constexpr int64_t UNIX_START = -FIRST_DAY.time_since_epoch().count() * DateTime::TICKS_PER_DAY;

year_month_day DayOf(const DateTime& date) {
    return FIRST_DAY + days(date.ticks / DateTime::TICKS_PER_DAY);
}

// How far the device's clock is ahead of UTC at a moment that is told in UTC.
int64_t SecondsAheadAt(double unixSeconds) {
    // Rounds down before 1970 too: -0.5 belongs to second -1, where a bare cast would give 0.
    const auto seconds = static_cast<std::time_t>(std::floor(unixSeconds));
    std::tm local{};
    localtime_r(&seconds, &local);
    // The offset holds for that very moment, daylight saving included.
    return local.tm_gmtoff;
}

std::string ZoneOf(const DateTime& date) {
    if (date.kind != DateKind::Local) {
        return date.kind == DateKind::Utc ? "Z" : "";
    }
    const double seconds = date.ToUnixSeconds();
    // The offset must be looked up at a UTC moment, but only the local reading is known. The inner
    // call guesses with the reading itself: 12:00 at two hours ahead becomes 10:00 UTC, and the
    // outer call looks there. This matters near a change of the clocks.
    const int64_t ahead = SecondsAheadAt(seconds - static_cast<double>(SecondsAheadAt(seconds)));
    // The sign is written apart: -12600 seconds are 210 minutes and become -03:30.
    const int64_t minutes = std::abs(ahead) / 60;
    return fmt::format("{}{:02}:{:02}", ahead < 0 ? '-' : '+', minutes / 60, minutes % 60);
}

std::string Format(const DateTime& date, std::string fraction) {
    return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}{}{}", date.Year(), date.Month(), date.Day(),
                       date.Hour(), date.Minute(), date.Second(), fraction, ZoneOf(date));
}

}  // namespace

// Ranges aren't checked here; Parse does so before it calls.
DateTime DateTime::FromParts(int y, int m, int d, int hour, int minute, int second, DateKind kind) {
    const sys_days day =
        year{y} / month(static_cast<unsigned>(m)) / std::chrono::day(static_cast<unsigned>(d));
    const int64_t seconds = (hour * 60 + minute) * 60 + second;
    return {(day - FIRST_DAY).count() * TICKS_PER_DAY + seconds * TICKS_PER_SECOND, kind};
}

DateTime DateTime::FromUnixSeconds(double seconds) {
    return DateTime{UNIX_START, DateKind::Utc}.AddSeconds(seconds);
}

// Takes a date, then optionally a time after T or a space, a fraction, and Z or an offset. Z gives
// a UTC time, an offset a local one.
std::optional<DateTime> DateTime::Parse(std::string_view text) {
    // The view may not end in a zero, which sscanf needs.
    const std::string copy(text);
    int y = 0, m = 0, d = 0, hour = 0, minute = 0, second = 0, end = 0;
    // The %n notes how far the reading came and isn't counted, so 3 means that all three numbers
    // were found.
    if (std::sscanf(copy.c_str(), "%4d-%2d-%2d%n", &y, &m, &d, &end) != 3 ||
        !(year{y} / month(static_cast<unsigned>(m)) / std::chrono::day(static_cast<unsigned>(d))).ok() ||
        y < 1) {
        return std::nullopt;
    }
    const char* rest = copy.c_str() + end;
    if (*rest == 'T' || *rest == ' ') {
        int length = 0;
        // Two characters may also be a sign and a digit, so -1 has to be turned down.
        if (std::sscanf(rest + 1, "%2d:%2d:%2d%n", &hour, &minute, &second, &length) != 3 || hour < 0 ||
            hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59) {
            return std::nullopt;
        }
        rest += 1 + length;
    }
    DateTime result = FromParts(y, m, d, hour, minute, second);
    if (*rest == '.') {
        // The first digit is worth a tenth of a second, the next a hundredth. Once the unit has
        // sunk to 0, further digits add nothing.
        int64_t unit = TICKS_PER_SECOND / 10;
        for (++rest; *rest >= '0' && *rest <= '9'; ++rest, unit /= 10) {
            result.ticks += (*rest - '0') * unit;
        }
    }
    if (*rest == 'Z') {
        result.kind = DateKind::Utc;
        ++rest;
    } else if (*rest == '+' || *rest == '-') {
        int zoneHours = 0, zoneMinutes = 0, length = 0;
        if (std::sscanf(rest + 1, "%2d:%2d%n", &zoneHours, &zoneMinutes, &length) != 2) {
            return std::nullopt;
        }
        const int64_t offset = (zoneHours * 60 + zoneMinutes) * 60 * TICKS_PER_SECOND;
        // Takes the time back to UTC, as ToLocal expects: 12:00 with +02:00 becomes 10:00.
        result.ticks -= *rest == '+' ? offset : -offset;
        result = result.ToLocal();
        rest += 1 + length;
    }
    // Text left over fails, and so does an offset that leads to before year 1.
    return *rest || result.ticks < 0 ? std::nullopt : std::optional(result);
}

std::string DateTime::ToRoundTripText() const {
    return Format(*this, fmt::format(".{:07}", ticks % TICKS_PER_SECOND));
}

std::string DateTime::ToShortText() const {
    std::string fraction = fmt::format(".{:07}", ticks % TICKS_PER_SECOND);
    // A fraction of .2500000 becomes .25, and .0000000 shrinks to the dot, which is then left out.
    fraction.erase(fraction.find_last_not_of('0') + 1);
    return Format(*this, fraction == "." ? "" : fraction);
}

std::string DateTime::ToTextWithMilliseconds() const {
    // Milliseconds are cut off, not rounded: .9999 is written as .999.
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}.{:03}", Year(), Month(), Day(), Hour(), Minute(),
                       Second(), ticks % TICKS_PER_SECOND / (TICKS_PER_SECOND / 1000));
}

DateTime DateTime::AddSeconds(double seconds) const {
    // Rounds to the nearest tick and keeps the kind.
    return {ticks + std::llround(seconds * TICKS_PER_SECOND), kind};
}

DateTime DateTime::ToLocal() const {
    // The ticks are taken as UTC whatever the kind says, so call this on UTC times.
    return {ticks + SecondsAheadAt(ToUnixSeconds()) * TICKS_PER_SECOND, DateKind::Local};
}

double DateTime::ToUnixSeconds() const {
    // The kind isn't looked at: a local time gives the seconds of its own reading, which ZoneOf
    // corrects for.
    return static_cast<double>(ticks - UNIX_START) / TICKS_PER_SECOND;
}

int DateTime::Year() const {
    return static_cast<int>(DayOf(*this).year());
}
int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(DayOf(*this).month()));
}
int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(DayOf(*this).day()));
}
std::string DateTime::MonthName() const {
    constexpr const char* NAMES[] = {"January", "February", "March",     "April",   "May",      "June",
                                     "July",    "August",   "September", "October", "November", "December"};
    return NAMES[Month() - 1];
}

double SecondsBetween(const DateTime& from, const DateTime& to) {
    // Compares bare ticks, so both dates must tell the same clock. The result is negative when the
    // second is earlier.
    return static_cast<double>(to.ticks - from.ticks) / DateTime::TICKS_PER_SECOND;
}

}  // namespace engine
