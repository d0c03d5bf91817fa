/*
 * Runs a countdown on the test stage and counts how often it reports its end. Time passes in three
 * ways: Run steps frames and updates the timer by hand, SetUtcNow moves the clock in one jump, and
 * AddSkippedSeconds shortens what is left. Init has to come before any of them.
 */
#include <gmock/gmock.h>

#include "engine/content/FieldReader.h"
#include "game/HubArea/House/Timer.h"
#include "tests/engine/Stage.h"

using HubArea::Timer;

namespace {

struct TimerTest : testing::Test {
    // Made before the constructor body sets the clock, which does no harm because the times are
    // only handed over in Init.
    Timer& timer = MakeTimer();
    int timesCompleted = 0;

    TimerTest() { engine::Time::SetUtcNow(engine::DateTime::FromParts(2026, 12, 24)); }

    static Timer& MakeTimer() {
        engine::Object& object =
            engine::Object::Create("timer", nullptr, std::make_unique<engine::RectTransform>());
        object.Add<engine::Text>();
        engine::Object::Create("price", &object, std::make_unique<engine::RectTransform>())
            .Add<engine::Text>();
        object.Add<engine::Image>();
        auto& made = object.Add<Timer>();
        // A dot means the timer's own object, so its text shows the countdown and its image the
        // progress. The child named price serves for both icons and the coins text.
        engine::FieldReader("timer", "", &object)
            .ReadFields(
                engine::ParseJson(
                    R"({ "timerText": ".", "progressFill": ".", "adIcon": "price", "coinsIcon": "price", )"
                    R"("coinsText": "price" })"),
                made);
        return made;
    }

    void Init(double seconds, bool startTimer) {
        const engine::DateTime now = engine::Time::UtcNow();
        timer.Init(now, now.AddSeconds(seconds), 0, {&timer, [this] { ++timesCompleted; }}, startTimer);
    }
    void Run(float seconds) {
        // Rounds to whole frames, so that a quotient just below a whole number doesn't lose one.
        for (long frames = std::lround(seconds / engine::Time::STEP); frames > 0; --frames) {
            tests::RunFrames(1);
            timer.UpdateTimer();
        }
    }
    std::string Text() const { return timer.Get<engine::Text>()->Content(); }
};

}  // namespace

TEST_F(TimerTest, CountsFromItsStart) {
    Init(3725, false);
    Run(10.1f);
    EXPECT_FALSE(timer.IsActive());
    timer.StartTimer();
    // 3725 s are 1 h 2 min 5 s, and the hour isn't shown. The 10.1 s before the start cost
    // nothing, or this would read 01:54.
    EXPECT_EQ(Text(), "02:04");
    Run(1.5f);
    EXPECT_EQ(Text(), "02:03");
    // 5000 s are more than the whole 3725, so text and progress stop at their ends.
    EXPECT_EQ(timer.GetTimerProgress(5000).text, "00:00");
    EXPECT_EQ(timer.GetTimerProgress(5000).progress, 1);
}

TEST_F(TimerTest, TheTimeInWhichTheGameWasLaidAsideCounts) {
    Init(100, false);
    Run(2);
    engine::Time::SetUtcNow(engine::Time::UtcNow().AddSeconds(600));
    // The 600 s exceed the 100 s that it lasts, so it completes within this call, without an
    // update.
    timer.StartTimer();
    EXPECT_EQ(timesCompleted, 1);
}

TEST_F(TimerTest, CompletesOnceAlsoWhenTheTimeIsSkipped) {
    Init(100, true);
    timer.AddSkippedSeconds(50);
    EXPECT_EQ(timesCompleted, 0);
    EXPECT_NEAR(timer.Get<engine::Image>()->fillAmount, 0.5f, 0.001f);
    // 50 + 60 = 110 s pass the end. Run then keeps updating the finished timer, which must not
    // report a second time.
    timer.AddSkippedSeconds(60);
    Run(1);
    EXPECT_EQ(timesCompleted, 1);
    EXPECT_FALSE(timer.Owner().IsActive());

    // A length of zero completes within Init, and a finished timer can be set up again.
    Init(0, true);
    EXPECT_EQ(timesCompleted, 2);
}
