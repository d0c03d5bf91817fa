/*
 * Parses texts with various offsets and checks the day, the hour and the text that comes back. The
 * time zone is set first, so the machine's own has no say.
 */
#include "engine/base/DateTime.h"

#include <gtest/gtest.h>
#include <stdlib.h>
#include <time.h>

using engine::DateTime;

TEST(DateTime, TextsComeBackAsTheyWereAndLocalOnesKeepTheirDay) {
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    struct Case {
        const char* text;
        int day;
        int hour;
    };
    const Case cases[] = {
        {"2026-12-22T00:30:00.1234567+01:00", 22, 0},
        {"2026-07-01T12:00:00.0000000+02:00", 1, 12},  // in summer
        {"2026-12-21T23:30:00.0000000Z", 21, 23},
        {"0001-01-01T00:00:00.0000000", 1, 0},
    };
    for (const Case& each : cases) {
        const std::optional<DateTime> date = DateTime::Parse(each.text);
        ASSERT_TRUE(date) << each.text;
        EXPECT_EQ(date->Day(), each.day) << each.text;
        EXPECT_EQ(date->Hour(), each.hour) << each.text;
        EXPECT_EQ(date->ToRoundTripText(), each.text);
    }
    // Winter time here is an hour ahead of UTC, so 23:30 on the 21st becomes 00:30 on the 22nd.
    EXPECT_EQ(DateTime::Parse("2026-12-21T23:30:00Z")->ToLocal().ToShortText(), "2026-12-22T00:30:00+01:00");
}
