#include "engine/app/Application.h"

#include <gmock/gmock.h>

#include "engine/files/Workers.h"
#include "tests/engine/Stage.h"

using tests::Notes;
using tests::TakeNotes;

TEST(Application, HearsOfEverythingBeforeItsLastSave) {
    auto& component = engine::Object::Create("object").Add<tests::StepNoter>();
    tests::RunFrames(1);
    TakeNotes();

    const auto note = [](const char* what) { return [what] { Notes().push_back(what); }; };
    engine::Workers::PostToMainThread({&component, note("answer")});
    engine::Application::Quitting().Subscribe(engine::FOREVER, [&] {
        Notes().push_back("quitting");
        engine::Workers::Start([] {}, {engine::FOREVER, note("work done")});
    });
    engine::Application::Ended().Subscribe(engine::FOREVER, note("last save"));
    engine::Application::TakeDown();
    EXPECT_THAT(TakeNotes(), testing::ElementsAre("answer", "quitting", "object disabled", "object destroyed",
                                                  "work done", "last save"));
}
