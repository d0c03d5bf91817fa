/*
 * Checks the basic tools of the engine: dates, easing, angles, smoothing, the ordered map and the
 * clock. Most tests only compute from values of their own, while the last one sets and advances
 * the clock that the whole program shares.
 */
#include <gmock/gmock.h>

#include "engine/base/DateTime.h"
#include "engine/base/Ease.h"
#include "engine/base/Maths.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Time.h"

using engine::DateTime;
using engine::Vec3;

TEST(DateTime, RefusesWhatIsNoDate) {
    // Among them are a day and a month that do not exist, an hour 25, a blank in place of the T,
    // and endings that are no time zone.
    for (const char* text : {"", "soon", "2026-02-30", "2026-13-01", "2026-12-22T25:00:00",
                             "2026-12-22 10:00", "2026-12-22T10:00:00+two", "2026-12-22T10:00:00Zulu"}) {
        EXPECT_FALSE(DateTime::Parse(text)) << text;
    }
}

TEST(Ease, LeadsFromBeginningToEnd) {
    for (const auto& [ease, name] : engine::EnumMembers<engine::Ease>()) {
        EXPECT_NEAR(engine::Evaluate(ease, 0), 0, 1e-3) << name;
        // Two looks close beside the middle would show a jump where two halves of a curve meet.
        EXPECT_NEAR(engine::Evaluate(ease, 0.4999f), engine::Evaluate(ease, 0.5001f), 0.03) << name;
        EXPECT_NEAR(engine::Evaluate(ease, 1), 1, 1e-3) << name;
    }
}

TEST(Maths, AnglesTurnTheLeftHandedWay) {
    const Vec3 forward = engine::FromEuler({45, 0, 0}) * Vec3(0, 0, 1);
    EXPECT_LT(forward.y, -0.7f);  // a camera turned like this looks down
    for (const Vec3 angles : {Vec3(10, 20, 30), Vec3(45, 0, 350), Vec3(300, 180, 90), Vec3(90, 40, 0)}) {
        const Vec3 read = engine::ToEuler(engine::FromEuler(angles));
        // Different angles can describe the same turn, so both turns are applied to one vector and
        // the results are compared instead of the angles.
        const Vec3 way = engine::FromEuler(read) * Vec3(1, 2, 3) - engine::FromEuler(angles) * Vec3(1, 2, 3);
        EXPECT_LT(glm::length(way), 0.01f);
        EXPECT_GE(std::min({read.x, read.y, read.z}), 0);
    }
    // The shorter way counts, with its sign: from 350 to 10 it is 20 and not -340.
    EXPECT_FLOAT_EQ(engine::AngleBetween(350, 10), 20);
    EXPECT_FLOAT_EQ(engine::AngleBetween(10, 350), -20);
}

TEST(Maths, SmoothDampComesToRestWithoutOvershooting) {
    // The second step is longer than the smoothing time of 0.2, where overshooting is most likely.
    for (const float step : {1.0f / 60, 1.0f / 3}) {
        float place = 0;
        float speed = 0;
        for (float time = 0; time < 3; time += step) {
            place = engine::SmoothDamp(place, 5, speed, 0.2f, 40, step);
            ASSERT_LE(place, 5);
        }
        EXPECT_NEAR(place, 5, 0.01);
    }
}

TEST(OrderedMap, KeepsItsOrderThroughChanges) {
    engine::OrderedMap<std::string, int> map{{"b", 1}, {"a", 2}, {"c", 3}};
    map.Erase("b");
    // A key that is there keeps its place; "b", erased and set again, goes to the end.
    map.Set("c", 4);
    map.Set("b", 5);
    EXPECT_EQ(map, (engine::OrderedMap<std::string, int>{{"a", 2}, {"c", 4}, {"b", 5}}));
    EXPECT_EQ(map.At("b"), 5);
    EXPECT_THROW(map.At("d"), std::out_of_range);
}

TEST(Time, CountsLongFramesShortAndFollowsItsScale) {
    namespace Time = engine::Time;
    Time::SetUtcNow(*DateTime::Parse("2026-12-22T10:00:00Z"));
    Time::SetScale(2);
    Time::Advance(10);
    // The ten seconds are cut to the maximum before the scale doubles them, while the unscaled
    // time and the clock take all ten.
    EXPECT_FLOAT_EQ(Time::Delta(), Time::MAXIMUM_FRAME_TIME * 2);
    EXPECT_FLOAT_EQ(Time::CappedDelta(), Time::MAXIMUM_FRAME_TIME);
    EXPECT_FLOAT_EQ(Time::UnscaledDelta(), 10);
    EXPECT_EQ(Time::UtcNow().Second(), 10);
    Time::Advance(0);
    // Even a frame without length gives more than zero, so one can divide by it.
    EXPECT_GT(Time::CappedDelta(), 0);
}
