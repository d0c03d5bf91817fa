/*
 * Feeds the touch tracker with raw finger events and compares what each following frame reports.
 * Events between two frames are collected, and beginning a frame turns them into at most one phase
 * per touch. The system's finger ids are mapped to small numbers of the tracker's own.
 */
#include "engine/input/Touches.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using engine::Touch;
using testing::ElementsAre;

namespace Touches = engine::Touches;

namespace {

// The touches of the next frame as "finger phase x".
std::vector<std::string> NextFrame() {
    // Indexed by the value of the phase, so the order here has to match the order of the enum.
    constexpr std::string_view PHASES[] = {"began", "moved", "stays", "ended", "canceled"};
    Touches::BeginFrame();
    std::vector<std::string> found;
    for (const Touch& each : Touches::All()) {
        found.push_back(
            fmt::format("{} {} {}", each.finger, PHASES[static_cast<size_t>(each.phase)], each.position.x));
    }
    return found;
}

}  // namespace

TEST(TouchesTest, FollowAFingerFromItsFirstToItsLastFrame) {
    Touches::Down(7, {1, 0});
    EXPECT_THAT(NextFrame(), ElementsAre("0 began 1"));
    // Two moves in one frame add up to one report with the last place, 3.
    Touches::Move(7, {2, 0});
    Touches::Move(7, {3, 0});
    EXPECT_THAT(NextFrame(), ElementsAre("0 moved 3"));
    EXPECT_THAT(NextFrame(), ElementsAre("0 stays 3"));
    Touches::Move(7, {4, 0});
    Touches::Up(7);
    EXPECT_THAT(NextFrame(), ElementsAre("0 ended 4"));
    EXPECT_THAT(NextFrame(), ElementsAre());
}

TEST(TouchesTest, AreNumberedFromTheLowestFreeNumber) {
    Touches::Down(20, {1, 0});
    Touches::Down(10, {2, 0});
    EXPECT_THAT(NextFrame(), ElementsAre("0 began 1", "1 began 2"));
    Touches::Up(20);
    // Number 0 is still in use in the frame in which its touch ends, so finger 30 gets 2. A frame
    // later 0 is free and goes to finger 40, which is still listed last.
    Touches::Down(30, {3, 0});
    EXPECT_THAT(NextFrame(), ElementsAre("0 ended 1", "1 stays 2", "2 began 3"));
    Touches::Down(40, {4, 0});
    EXPECT_THAT(NextFrame(), ElementsAre("1 stays 2", "2 stays 3", "0 began 4"));
}

TEST(TouchesTest, TellOnePhaseAFrame) {
    Touches::Down(1, {1, 0});
    Touches::Move(1, {2, 0});
    Touches::Up(1);
    // The same finger comes down again before a frame has run. The events are spread over three
    // frames: began at 1, ended at 2, began at 5.
    Touches::Down(1, {5, 0});
    EXPECT_THAT(NextFrame(), ElementsAre("0 began 1"));
    EXPECT_THAT(NextFrame(), ElementsAre("0 ended 2"));
    EXPECT_THAT(NextFrame(), ElementsAre("0 began 5"));
}

TEST(TouchesTest, AllEndWhenTheSystemTakesThemAway) {
    Touches::Down(1, {1, 0});
    EXPECT_THAT(NextFrame(), ElementsAre("0 began 1"));
    // Finger 2 is canceled before a frame has shown it, so it is not reported at all.
    Touches::Down(2, {2, 0});
    Touches::CancelAll();
    EXPECT_THAT(NextFrame(), ElementsAre("0 canceled 1"));
    Touches::Move(1, {3, 0});
    Touches::Up(1);
    EXPECT_THAT(NextFrame(), ElementsAre());
}
