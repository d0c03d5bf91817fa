/*
 * Checks the order in which Application announces pauses and its end, which size Screen keeps, and
 * when a task of Workers counts as done. Handlers and the StepNoter write into one shared list of
 * notes, and TakeNotes hands it over for comparison.
 */
#include "engine/app/Application.h"

#include <gmock/gmock.h>

#include "engine/app/Screen.h"
#include "engine/files/Workers.h"
#include "tests/engine/Stage.h"

using tests::Notes;
using tests::TakeNotes;

TEST(Application, SavesAfterEverybodyHasHeardOfAPause) {
    const auto note = [](const char* what) { return [what] { Notes().push_back(what); }; };
    // Subscribed before the handler of the pause, yet "save" has to come second.
    engine::Application::Suspended().Subscribe(engine::FOREVER, note("save"));
    engine::Application::Paused().Subscribe(
        engine::FOREVER, [](bool isPaused) { Notes().push_back(isPaused ? "pause" : "go"); });
    // The second true changes nothing and must not be announced again.
    for (const bool isPaused : {true, true, false}) {
        engine::Application::SetPaused(isPaused);
    }
    EXPECT_THAT(TakeNotes(), testing::ElementsAre("pause", "save", "go"));
}

TEST(Application, KeepsItsSizeWhileTheWindowHasNone) {
    engine::Screen::SetSize({800, 600});
    engine::Screen::SetSize({0, 0});
    EXPECT_EQ(engine::Screen::Size(), engine::Vec2(800, 600));
}

TEST(Workers, AreNeverDoneInTheFrameInWhichTheyBegin) {
    const engine::Workers::TaskHandle task = engine::Workers::Start([] {});
    // The work is over after this, but only the next frame may report it.
    task->Wait();
    EXPECT_FALSE(task->IsDone());
    tests::RunFrames(1);
    EXPECT_TRUE(task->IsDone());
}

TEST(Application, HearsOfEverythingBeforeItsLastSave) {
    auto& component = engine::Object::Create("object").Add<tests::StepNoter>();
    tests::RunFrames(1);
    TakeNotes();

    const auto note = [](const char* what) { return [what] { Notes().push_back(what); }; };
    // No frame runs after this, so TakeDown itself has to deliver the answer, and before it
    // announces quitting.
    engine::Workers::PostToMainThread({&component, note("answer")});
    engine::Application::Quitting().Subscribe(engine::FOREVER, [&] {
        Notes().push_back("quitting");
        // Belongs to FOREVER and not to the component, which is destroyed before this work is
        // reported.
        engine::Workers::Start([] {}, {engine::FOREVER, note("work done")});
    });
    engine::Application::Ended().Subscribe(engine::FOREVER, note("last save"));
    engine::Application::TakeDown();
    EXPECT_THAT(TakeNotes(), testing::ElementsAre("answer", "quitting", "object disabled", "object destroyed",
                                                  "work done", "last save"));
}
