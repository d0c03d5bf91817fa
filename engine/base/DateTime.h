#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

enum class DateKind { Unspecified, Utc, Local };

/// A date with its time of day, in steps of 100 nanoseconds since the first of January of the year 1, which
/// is the default and stands for "never".
struct DateTime {
    int64_t ticks = 0;
    DateKind kind = DateKind::Unspecified;

    static constexpr int64_t TICKS_PER_SECOND = 10'000'000;
    static constexpr int64_t TICKS_PER_DAY = 86'400 * TICKS_PER_SECOND;

    static DateTime FromParts(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                              DateKind kind = DateKind::Unspecified);
    static DateTime FromUnixSeconds(double seconds);

    /// Reads "2026-12-22", "2026-12-22T10:00:00" and longer forms with fractions and a zone ("Z", "+02:00");
    /// with an offset the result is that moment by the device's own clock.
    static std::optional<DateTime> Parse(std::string_view text);

    /// "2026-12-22T10:00:00.0000000Z": always seven digits. Local dates end with their offset, "+02:00".
    std::string ToRoundTripText() const;
    /// The same without the zeros at the end of the fraction: "2026-12-22T10:00:00Z".
    std::string ToShortText() const;
    /// "2026-12-22 10:00:00.000", for people.
    std::string ToTextWithMilliseconds() const;

    /// A date in UTC by the device's own clock.
    DateTime ToLocal() const;

    DateTime AddSeconds(double seconds) const;
    /// Midnight of the same day.
    DateTime Date() const { return {ticks - ticks % TICKS_PER_DAY, kind}; }
    double ToUnixSeconds() const;

    int Year() const;
    int Month() const;
    int Day() const;
    /// In English.
    std::string MonthName() const;
    int Hour() const { return static_cast<int>(ticks / (3600 * TICKS_PER_SECOND) % 24); }
    int Minute() const { return static_cast<int>(ticks / (60 * TICKS_PER_SECOND) % 60); }
    int Second() const { return static_cast<int>(ticks / TICKS_PER_SECOND % 60); }

    /// Compare and subtract by the clock alone; the kind does not matter.
    friend bool operator==(const DateTime& a, const DateTime& b) { return a.ticks == b.ticks; }
    friend auto operator<=>(const DateTime& a, const DateTime& b) { return a.ticks <=> b.ticks; }
};

double SecondsBetween(const DateTime& from, const DateTime& to);

}  // namespace engine
