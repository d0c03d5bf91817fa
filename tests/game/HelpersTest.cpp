/*
 * Checks the helpers for geometry, eased values and random picks against results that can be
 * worked out by hand. The walk moves the engine's shared clock itself, the lerp is stepped by
 * hand, and the picks are counted over many rounds from a fixed seed.
 */
#include <gmock/gmock.h>

#include "engine/base/Time.h"
#include "game/Utils/CollectionExtensions.h"
#include "game/Utils/MathHelper.h"
#include "game/Utils/ValueLerp.h"

using engine::Vec2;
using engine::Vec3;
using testing::ElementsAre;
using testing::FloatEq;

TEST(MathHelper, FollowsArcsAndLeavesRectanglesWhereItShould) {
    // The input is not held inside its range: 15 is 1.5 times the way from 0 to 10, so the result
    // is 100 + 1.5 * 100.
    EXPECT_FLOAT_EQ(Utils::Remap(15, 0, 10, 100, 200), 250);
    EXPECT_EQ(Utils::Parabola({0, 0, 0}, {10, 0, 0}, 2, 0.5f), Vec3(5, 2, 0));
    // Beyond the end x stays at 10 while the height follows the curve on: 4 * 2 * 1.5 * (1 - 1.5)
    // = -6.
    EXPECT_EQ(Utils::Parabola({0, 0, 0}, {10, 0, 0}, 2, 1.5f), Vec3(10, -6, 0));
    EXPECT_EQ(Utils::LineIntersectionOnRect(200, 100, {0, 0}, {100, 100}), Vec2(50, 50));
    EXPECT_EQ(Utils::LineIntersectionOnRect(200, 100, {0, 0}, {100, 10}), Vec2(100, 10));
    // The line is drawn out beyond its second point until it meets the edge, here from -10 to -50.
    EXPECT_EQ(Utils::LineIntersectionOnRect(200, 100, {0, 0}, {0, -10}), Vec2(0, -50));
    EXPECT_NEAR(Utils::GetPosOnEllipse({0, 0, 0}, 2, 1, 180).x, -2, 1e-5);
}

TEST(MathHelper, TakesTheSameShareOfAWayAtAnyFrameRate) {
    const auto walkForASecond = [](int frames) {
        float left = 1;
        for (int i = 0; i < frames; ++i) {
            engine::Time::Advance(1.0f / static_cast<float>(frames));
            left *= 1 - Utils::ShareInFrame(0.05f);
        }
        return left;
    };
    // The share of 0.05 holds for a frame at 60 per second. At 120 each frame has to take less,
    // about 0.025, for the same rest to be left.
    EXPECT_NEAR(walkForASecond(60), std::pow(0.95f, 60), 1e-4);
    EXPECT_NEAR(walkForASecond(120), walkForASecond(60), 1e-4);
}

TEST(ValueLerp, CompletesOneUpdateAfterItsLastEasedValue) {
    engine::Tracked owner;
    Utils::ValueLerp lerp;
    std::vector<float> values;
    int started = 0, completed = 0;
    lerp.StartLerp(0, 10, 1, 0.5f, 0.25f, engine::Ease::Linear,
                   {{&owner, [&] { ++started; }},
                    {&owner, [&](float value) { values.push_back(value); }},
                    {&owner, [&] { ++completed; }}});
    for (int i = 0; i < 2; ++i) {
        lerp.UpdateManually();
    }
    EXPECT_EQ(started, 0);
    // Two updates of 0.25 use up the wait of 0.5; the next five bring the values from 0 to 10 in
    // quarters, and the fifth also completes.
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(completed, 0);
        lerp.UpdateManually();
    }
    EXPECT_THAT(values, ElementsAre(FloatEq(0), FloatEq(2.5f), FloatEq(5), FloatEq(7.5f), FloatEq(10)));
    EXPECT_EQ(started, 1);
    EXPECT_EQ(completed, 1);
    EXPECT_FALSE(lerp.IsLerping());
}

TEST(CollectionExtensions, WeighListsByDifferentItemsAndArraysByPlaces) {
    engine::Random::Seed(7);
    const std::vector<char> letters{'A', 'A', 'B', 'C'};
    int fromList = 0, fromArray = 0;
    for (int i = 0; i < 3000; ++i) {
        fromList += Utils::GetRandomItemFromList(letters, 'C') == 'A';
        fromArray += Utils::GetRandomItemFromArray(letters, 'C') == 'A';
    }
    // Without C the list has two different items, A and B, so A comes in half of 3000 rounds. The
    // array keeps both places of A, which makes two thirds.
    EXPECT_NEAR(fromList, 1500, 150);
    EXPECT_NEAR(fromArray, 2000, 150);
    // With nothing left to choose from, the excluded item itself comes back, and an empty vector
    // gives a zero value.
    EXPECT_EQ(Utils::GetRandomItemFromList(std::vector<char>{'A'}, 'A'), 'A');
    EXPECT_EQ(Utils::GetRandomItem(std::vector<int>{}), 0);
}
