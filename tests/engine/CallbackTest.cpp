/*
 * Tries every deed from within every caller. A caller makes one part of the engine call the Actor,
 * and the deed then destroys, switches off, unsubscribes, changes the scene or throws while that
 * part is still at work. Each pair gets a fresh scene and actor, then the call, then six frames.
 * The deed must have been reached, and no tween may be left.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/content/Scenes.h"
#include "engine/files/ContentFiles.h"
#include "engine/files/Workers.h"
#include "engine/input/Touches.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"
#include "engine/interface/PointerEvent.h"
#include "engine/interface/TapSeries.h"
#include "engine/objects/World.h"
#include "engine/tweens/TweenRunner.h"
#include "tests/Folder.h"
#include "tests/engine/Stage.h"

using engine::Object;
using engine::Ref;
using engine::Tween;
using engine::World;
using tests::RunFrames;

namespace {

// Lets each part of the engine call it, and then does something that part has to survive.
class Actor : public engine::Component, public engine::PointerClickHandler {
public:
    std::function<void(Actor&)> deed;
    engine::Event<void()> Called;

    void Act() { deed(*this); }

    // The first wait makes the engine, and not StartRoutine, run the deed. The second leaves the
    // routine unfinished, so there is still something to resume or drop after the deed.
    engine::Routine ActLater() {
        co_yield engine::NextFrame;
        Act();
        co_yield engine::NextFrame;
    }

    Tween Wait() {
        // The value goes nowhere; the tween is only there for its callbacks. It is short so that
        // even two in a row end within the frames that the test runs.
        return Tween::Value(this, 0, 1, 0.05f, {this, [](float) {}});
    }

    void OnPointerClick(engine::PointerEvent&) override { Act(); }
};

// A frame passes between pressing and lifting, so the two are not seen at once. The place lies on
// the actor, which is stretched over the whole stage.
void Tap() {
    engine::Touches::Down(0, {100, 100});
    RunFrames(1);
    engine::Touches::Up(0);
}

}  // namespace

TEST(Callbacks, MayDoAnythingToWhatCalledThem) {
    const auto folder = tests::MakeFolder();
    std::filesystem::create_directories(folder / "scenes");
    std::ofstream(folder / "scenes/Empty.json") << R"({ "objects": [] })";
    engine::ContentFiles::SetFolder(folder);

    const std::pair<const char*, std::function<void(Actor&)>> callers[] = {
        {"event",
         [](Actor& actor) {
             // Subscribed twice, so that a deed done in the first call strikes while the event
             // still has another subscriber to visit.
             actor.Called.Subscribe(&actor, &Actor::Act);
             actor.Called.Subscribe(&actor, &Actor::Act);
             // Raised straight from the test, so what "fail" throws must not get out of Raise.
             actor.Called.Raise();
         }},
        {"routine", [](Actor& actor) { actor.StartRoutine(actor.ActLater()); }},
        {"start of a tween", [](Actor& actor) { actor.Wait().OnStart(&actor, [&] { actor.Act(); }); }},
        {"update of a tween", [](Actor& actor) { actor.Wait().OnUpdate(&actor, [&] { actor.Act(); }); }},
        {"completed tween", [](Actor& actor) { actor.Wait().OnComplete(&actor, [&] { actor.Act(); }); }},
        {"end of a tween", [](Actor& actor) { actor.Wait().OnEnd(&actor, [&] { actor.Act(); }); }},
        {"tween in a sequence",
         [](Actor& actor) {
             // The second part gives the sequence something to go on with after the deed in the
             // first.
             engine::TweenSequence::Make(&actor)
                 .Append(actor.Wait().OnComplete(&actor, [&] { actor.Act(); }))
                 .Append(actor.Wait());
         }},
        {"worker",
         [](Actor& actor) {
             engine::Workers::PostToMainThread({&actor, &Actor::Act});
         }},
        {"finger", [](Actor&) { Tap(); }},
    };
    const std::pair<const char*, std::function<void(Actor&)>> deeds[] = {
        {"DestroyNow", [](Actor& actor) { actor.Owner().DestroyNow(); }},
        {"Destroy", [](Actor& actor) { actor.Owner().Destroy(); }},
        {"switch off", [](Actor& actor) { actor.Owner().SetActive(false); }},
        {"kill tweens", [](Actor&) { engine::TweenRunner::Instance().KillAll(); }},
        {"unsubscribe", [](Actor& actor) { actor.Called.Unsubscribe(&actor); }},
        {"change the scene", [](Actor&) { engine::Scenes::Load("Empty"); }},
        {"fail", [](Actor&) { throw std::runtime_error("on purpose"); }},
    };
    for (const auto& [caller, call] : callers) {
        for (const auto& [name, deed] : deeds) {
            SCOPED_TRACE(std::string(name) + " from " + caller);
            engine::Scenes::Load("Empty");
            // Otherwise the tap of this round could continue the series of the round before.
            engine::TapSeries::End();
            RunFrames(1);
            Object& stage = Object::Create("stage", nullptr, std::make_unique<engine::RectTransform>());
            stage.Add<engine::Canvas>().kind = engine::CanvasKind::Screen;
            Object& object = Object::Create("actor", &stage, std::make_unique<engine::RectTransform>());
            // Canvas, anchors and image are there for the finger, which needs something to hit.
            engine::RectOf(object).SetAnchors({0, 0}, {1, 1});
            object.Add<engine::Image>();
            const Ref<Actor> actor = object.Add<Actor>();
            bool hasActed = false;
            actor->deed = [&, act = deed](Actor& self) {
                // Noted before the deed, which may throw or destroy the actor together with this
                // very function.
                hasActed = true;
                act(self);
            };
            // Lets the actor start before anything calls it.
            RunFrames(1);
            call(*actor);
            RunFrames(6);
            EXPECT_TRUE(hasActed);
            // Holds for every deed: the tweens have ended, were killed, or went with their owner.
            EXPECT_EQ(engine::TweenRunner::Instance().Count(), 0);
        }
    }
    std::filesystem::remove_all(folder);
}
