/*
 * Checks how routines of a component are run, nested, stopped and freed. A walker's routines write
 * marks into a string as they pass, so the string shows how far each got and whether anything ran
 * after its end.
 */
#include "engine/objects/Routine.h"

#include <gmock/gmock.h>

#include "engine/objects/World.h"
#include "tests/engine/Stage.h"

using engine::NextFrame;
using engine::Object;
using engine::Routine;
using engine::RoutineHandle;
using engine::Seconds;
using engine::Wait;
using tests::RunFrames;
using tests::RunSeconds;

namespace {

class Walker : public engine::Component {
public:
    std::string way;
    RoutineHandle handle;
    // Points outside the walker, so that the count can be read after the walker is gone.
    int* meals = nullptr;

    // The strings are taken by value because the routine outlives the call's temporaries while it
    // waits.
    Routine Steps(std::string first, std::string second) {
        way += first;
        co_yield NextFrame;
        way += second;
    }

    Routine Walk() {
        way += "<";
        // Steps only runs on when the loop asks for its next wait, so each one has to be yielded
        // again for the host to do the waiting.
        for (Wait wait : Steps("a", "b")) {
            way += ".";
            co_yield wait;
        }
        co_yield Seconds(0.5f);
        way += ">";
    }

    Routine Eat() {
        struct Busy {
            Walker& walker;
            // Runs when the routine's frame is destroyed, even in the middle of the wait, and
            // reads the walker, which must therefore still exist.
            ~Busy() { ++*walker.meals; }
        };
        const Busy busy{*this};
        co_yield Seconds(5);
    }

    Routine SwitchOff() {
        Owner().SetActive(false);
        way += "still here ";
        co_yield NextFrame;
        way += "never ";
    }

    Routine StopItself() {
        // A routine runs at once inside StartRoutine, so the handle is only assigned after this
        // first pause.
        co_yield NextFrame;
        handle.Stop();
        way += "last step ";
        co_yield NextFrame;
        way += "never ";
    }
};

}  // namespace

TEST(Routine, RunsAtOnceAndNestsStepByStep) {
    auto& walker = Object::Create("walker").Add<Walker>();
    const RoutineHandle handle = walker.StartRoutine(walker.Walk());
    EXPECT_EQ(walker.way, "<a.");
    RunFrames(1);
    EXPECT_EQ(walker.way, "<a.b");
    // One step short of the half second, so the next frame ends the wait.
    RunSeconds(0.5f - engine::Time::STEP);
    EXPECT_EQ(walker.way, "<a.b");
    EXPECT_TRUE(handle.IsRunning());
    RunFrames(1);
    EXPECT_EQ(walker.way, "<a.b>");
    EXPECT_FALSE(handle.IsRunning());
}

TEST(Routine, EndsWithItsHostAndWithTheObjectWhoseFunctionItIs) {
    auto& host = Object::Create("host").Add<Walker>();
    auto& guest = Object::Create("guest").Add<Walker>();
    const RoutineHandle handle = host.StartRoutine(guest.Walk());
    // The host lives on, but the routine uses the guest's members and so must end with the guest.
    guest.Owner().DestroyNow();
    EXPECT_FALSE(handle.IsRunning());
    RunFrames(2);

    host.StartRoutine(host.Walk());
    host.Owner().SetActive(false);
    host.Owner().SetActive(true);
    RunSeconds(1);
    // Switching the host on again does not resume what was stopped when it was switched off.
    EXPECT_EQ(host.way, "<a.");
}

TEST(Routine, LetsGoOfWhatItHoldsBeforeItsHostIsFreed) {
    int meals = 0;
    for (const bool isChangeOfScene : {false, true}) {
        auto& walker = Object::Create("walker").Add<Walker>();
        walker.meals = &meals;
        walker.StartRoutine(walker.Eat());
        isChangeOfScene ? engine::World::Instance().ReplaceScene() : walker.Owner().Destroy();
        RunFrames(1);
    }
    EXPECT_EQ(meals, 2);
}

TEST(Routine, MayEndItselfAndStillFinishesItsStep) {
    auto& walker = Object::Create("walker").Add<Walker>();
    walker.StartRoutine(walker.SwitchOff());
    RunFrames(2);
    EXPECT_EQ(walker.way, "still here ");

    walker.Owner().SetActive(true);
    walker.way.clear();
    walker.handle = walker.StartRoutine(walker.StopItself());
    RunFrames(3);
    EXPECT_EQ(walker.way, "last step ");
}
