/*
 * Writes small skeleton files into a folder of its own, loads them as assets and checks what is
 * read, played, posed and drawn. The fixtures build on each other: the lowest one writes files and
 * gathers the log, one adds a hand-driven animation state, and another adds templates and
 * renderers that run with the engine's frames. Positions in the files are in pixels, with the
 * stick's bone resting at (0, 100), and a renderer in the world shows 100 pixels as one unit.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/content/Scenes.h"
#include "engine/content/Template.h"
#include "engine/content/Types.h"
#include "engine/draw/Camera.h"
#include "engine/files/ContentFiles.h"
#include "engine/objects/Transform.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/PageLoader.h"
#include "engine/skeleton/SkeletonFront.h"
#include "engine/skeleton/SkeletonGraphic.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "engine/skeleton/Skeletons.h"
#include "tests/Folder.h"
#include "tests/engine/Stage.h"

using engine::AnimationState;
using engine::Object;
using engine::Skeleton;
using engine::SkeletonData;
using engine::SkeletonRenderer;
using engine::Skin;
using engine::TrackEntryPtr;
using engine::Vec2;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

/// A stick with a flag on each side, of which only the left one is seen.
constexpr const char* BONES = R"(
    "bones": { "stick": { "at": [0, 100] },
               "flagLeft": { "parent": "stick", "at": [-10, 50] }, "flagRight": { "parent": "stick", "at": [10, 50] },
               "kite": { "parent": "flagRight", "at": [0, 30], "rotation": 20, "upright": true } },
    "slots": { "stick": { "bone": "stick" }, "flagLeft": { "bone": "flagLeft", "shows": "red" },
               "flagRight": { "bone": "flagRight", "shows": null } },
    "sheets": { "kind": { "size": [100, 100], "parts": {
        "stick": { "cell": [0, 0, 10, 50], "pin": [5, 50] },
        "red": { "slot": "flagLeft", "cell": [10, 0, 20, 10], "pin": [10, 5] },
        "blueLeft": { "slot": "flagLeft", "cell": [10, 10, 20, 10], "pin": [10, 15] },
        "blueRight": { "slot": "flagRight", "cell": [10, 10, 20, 10], "pin": [10, 15] } } } },
    "skins": { "plain": { "sheet": "kind", "page": "stick" },
               "festive": { "sheet": "kind", "page": "gold", "parts": { "red": "blueLeft" } },
               "place": { "places": { "blueRight": { "slot": "flagRight", "at": [0, 3] } } } })";

constexpr const char* MOVEMENTS = R"(
    "animations": {
        "up": { "length": 1, "ease": "Linear", "stick": { "y": [0, 60] }, "events": { "0.5": "half" } },
        "side": { "length": 1, "ease": "Linear", "stick": { "x": [0, 60] } },
        "high": { "stick": { "y": 100 } },
        "blue": { "length": 0.5, "flagLeft": { "shows": "blueLeft" } },
        "soft": { "length": 0.5, "mix": 0.2, "flagLeft": { "turn": 5 } },
        "gentle": { "mix": 0.2, "stick": { "x": 100 } }
    })";

// Gives each test an empty content folder and collects each log line, so that a test can expect
// silence or one particular complaint.
struct SkeletonTest : testing::Test {
    std::filesystem::path folder = tests::MakeFolder();
    std::string log;
    engine::Tracked listener;

    SkeletonTest() {
        engine::ContentFiles::SetFolder(folder);
        // The handler captures this fixture, so it is tied to a listener that is a member of it.
        engine::LogWritten().Subscribe(&listener,
                                       [this](const engine::LogLine& line) { log += line.text + "\n"; });
    }
    ~SkeletonTest() override { std::filesystem::remove_all(folder); }

    // Puts the given fields next to the shared bones, slots and skins. They must be bare JSON
    // members, without braces around them. The stream is a temporary, so the file is closed before
    // it is loaded, and delivering the log at the end means that complaints are in the string when
    // this returns.
    engine::AssetRef<SkeletonData> Read(const std::string& more) {
        std::ofstream(folder / "flag.skeleton.json") << "{" << BONES << "," << more << "}";
        auto data = engine::Assets::Load<SkeletonData>("flag");
        engine::DeliverLog();
        return data;
    }
};

// Drives a state and a skeleton by hand, without any renderer. The base comes first because
// reading the data needs its folder, and the skeleton is declared after the data it is made from.
struct PlayingTest : SkeletonTest {
    engine::AssetRef<SkeletonData> data = Read(MOVEMENTS);
    Skeleton skeleton{data};
    AnimationState state;
    std::string told;
    float time = 0;

    TrackEntryPtr Listen(const TrackEntryPtr& entry, const std::string& name) {
        // Handlers outlive this call, so the name is copied, while the time is read through the
        // fixture at the moment of the event. A line such as "up half 0.5 " results. Start events
        // are heard although the subscription follows Set, because they are only raised later by
        // RaiseEvents.
        const auto tell = [=, this](const std::string& what) {
            told += fmt::format("{}{}{:g} ", name, what, time);
        };
        entry->Started.Subscribe(engine::FOREVER, [=] { tell(" starts "); });
        entry->Reached.Subscribe(engine::FOREVER, [=](const std::string& event) { tell(" " + event + " "); });
        entry->Completed.Subscribe(engine::FOREVER, [=] { tell(" completes "); });
        entry->Ended.Subscribe(engine::FOREVER, [=] { tell(" ends "); });
        return entry;
    }
    TrackEntryPtr Set(const std::string& name, bool isLooping = false, int track = 0) {
        return Listen(state.Set(track, data->FindAnimation(name), isLooping), name);
    }
    TrackEntryPtr Queue(const std::string& name, bool isLooping = false, float delay = 0) {
        return Listen(state.Queue(0, data->FindAnimation(name), isLooping, delay), name);
    }

    // Up to and with the frame at this time. The first frame is that of time 0.
    void RunTo(float end) {
        constexpr float STEP = 0.05f;
        // Time is computed from a whole frame number, so no rounding error adds up, and half a
        // step of slack decides whether the last frame belongs. RunTo(0.45) ends with frame 9, and
        // what is set after it starts with frame 10, at 0.5. The number is kept between calls, so
        // a later call goes on from there.
        for (; nextFrame * STEP < end + STEP / 2; ++nextFrame) {
            time = static_cast<float>(nextFrame) * STEP;
            state.Advance(STEP);
            // Handlers run before the pose is applied, so what they change already counts for this
            // frame.
            state.RaiseEvents();
            state.Apply(skeleton);
            engine::Time::Advance(STEP);
        }
        skeleton.UpdatePlaces();
    }
    int nextFrame = 0;

    // How far the stick is from its rest. It reads the places worked out at the end of RunTo.
    Vec2 Stick() const { return skeleton.PlaceOf(0).origin - Vec2(0, 100); }
};

}  // namespace

TEST_F(PlayingTest, TellsWhatHappensOnATrack) {
    struct Case {
        const char* name;
        std::function<void(PlayingTest&)> play;
        const char* told;  // within 2.5 seconds
    };
    // Without a delay, a queued entry waits for the end of the one before it, or of the current
    // round of a loop: queued at 1.2 behind a loop of one second, it starts at 2. A positive delay
    // counts from the start of the one before, a negative one from its end, so -0.25 gives 0.75.
    // An entry with a blend time starts that much earlier: "soft" at 1 - 0.2 = 0.8. A time scale
    // of 0 keeps "side" from completing, so what is queued behind it does not start.
    const Case cases[] = {
        {"one", [](auto& t) { t.Set("up"); }, "up starts 0 up half 0.5 up completes 1 "},
        {"loop", [](auto& t) { t.Set("side", true); }, "side starts 0 side completes 1 side completes 2 "},
        {"queued", [](auto& t) { t.Set("side"), t.Queue("blue"); },
         "side starts 0 side completes 1 side ends 1 blue starts 1 blue completes 1.5 "},
        {"queued after a delay", [](auto& t) { t.Set("side"), t.Queue("blue", false, 0.25f); },
         "side starts 0 side ends 0.25 blue starts 0.25 blue completes 0.75 "},
        {"queued a little earlier", [](auto& t) { t.Set("side"), t.Queue("blue", false, -0.25f); },
         "side starts 0 side ends 0.75 blue starts 0.75 blue completes 1.25 "},
        {"the next one blends in at the end", [](auto& t) { t.Set("side"), t.Queue("soft"); },
         "side starts 0 soft starts 0.8 side completes 1 side ends 1 soft completes 1.3 "},
        {"a delay written later counts from the start",
         [](auto& t) { t.Set("side"), t.Queue("blue")->delay = -0.5f; },
         "side starts 0 side ends 0 blue starts 0 blue completes 0.5 "},
        {"queued behind a loop", [](auto& t) { t.Set("side", true), t.RunTo(1.2f), t.Queue("blue"); },
         "side starts 0 side completes 1 side completes 2 side ends 2 blue starts 2 blue completes 2.5 "},
        {"waiting on an empty track", [](auto& t) { t.RunTo(0), t.Queue("blue", false, 0.5f); },
         "blue starts 0.5 blue completes 1 "},
        {"replaced", [](auto& t) { t.Set("side"), t.Queue("up"), t.RunTo(0.45f), t.Set("blue"); },
         "side starts 0 up ends 0.5 side ends 0.5 blue starts 0.5 blue completes 1 "},
        {"cleared", [](auto& t) { t.Set("side"), t.RunTo(0.45f), t.state.Clear(0); },
         "side starts 0 side ends 0.5 "},
        {"frozen", [](auto& t) { t.Set("side")->timeScale = 0, t.Queue("blue"); }, "side starts 0 "},
        {"faster", [](auto& t) { t.Set("side")->timeScale = 2; }, "side starts 0 side completes 0.5 "},
        {"from half way", [](auto& t) { t.Set("up")->trackTime = 0.6f; }, "up starts 0 up completes 0.4 "},
        {"replaced when it completes, before its queue is heard",
         [](auto& t) {
             // Set is called here from within the events of the frame at 0.5, where "up" is
             // already due. So "up" is told to end without having been told to start, and both
             // that and the start of "side" are heard one frame later, at 0.55. "side" still
             // completes at 1.5, a full second after it was set.
             t.Set("blue", true)->Completed.Subscribe(engine::FOREVER, [&t] { t.Set("side"); });
             t.Queue("up");
         },
         "blue starts 0 blue completes 0.5 blue ends 0.5 up ends 0.55 side starts 0.55 side completes 1.5 "},
    };
    for (const Case& each : cases) {
        // The old state goes before the text is emptied, so nothing of the last case can get into
        // the next one.
        state = AnimationState();
        told.clear();
        nextFrame = 0;
        time = 0;
        each.play(*this);
        RunTo(2.5f);
        EXPECT_EQ(told, each.told) << each.name;
    }
}

TEST_F(PlayingTest, LaysAnimationsOverEachOther) {
    struct Case {
        const char* name;
        std::function<void(PlayingTest&)> play;
        Vec2 stick;  // how far it is from its rest at the end
    };
    // A higher track works on the result of the lower one: 60 from "up" and half the way to 100
    // gives 80. When something is set after RunTo(1), its time 0 is the frame at 1.05. So at 1.55
    // a blend of one second is half done: "side" stands at 30 and counts half, which is 15, and
    // "high" still counts for 50. In the same way an empty entry has led a quarter of the way back
    // at 1.3, leaving 75.
    const Case cases[] = {
        {"holds its end", [](auto& t) { t.Set("up"), t.RunTo(2); }, {0, 60}},
        {"a share of the way", [](auto& t) { t.Set("high")->alpha = 0.5f, t.RunTo(1); }, {0, 50}},
        {"more than all of it", [](auto& t) { t.Set("high")->alpha = 1.5f, t.RunTo(1); }, {0, 150}},
        {"a higher track wins", [](auto& t) { t.Set("up"), t.Set("high", false, 2), t.RunTo(1); }, {0, 100}},
        {"a higher track goes on from the lower one",
         [](auto& t) { t.Set("up"), t.Set("high", false, 1)->alpha = 0.5f, t.RunTo(1); },
         {0, 80}},
        {"tracks leave each other what they do not move",
         [](auto& t) { t.Set("side"), t.Set("high", false, 1), t.RunTo(1); },
         {60, 100}},
        {"blends into the next",
         [](auto& t) { t.Set("high"), t.RunTo(1), t.Set("side")->mixDuration = 1, t.RunTo(1.55f); },
         {15, 50}},
        {"the next one gives back what it does not move",
         [](auto& t) { t.Set("high"), t.RunTo(1), t.Set("side")->mixDuration = 0, t.RunTo(1.1f); },
         {3, 0}},
        {"blends in over nothing when told to",
         [](auto& t) { t.Set("high")->mixDuration = 1, t.RunTo(0.25f); },
         {0, 25}},
        {"a higher track blends in from nothing",
         [](auto& t) { t.RunTo(1), t.Set("gentle", false, 1), t.RunTo(1.15f); },
         {50, 0}},
        {"blends in after an empty one",
         [](auto& t) { t.state.SetEmpty(0, 3), t.RunTo(1), t.Set("gentle"), t.RunTo(1.15f); },
         {50, 0}},
        {"an empty one leads back",
         [](auto& t) { t.Set("high"), t.RunTo(1), t.state.SetEmpty(0, 1), t.RunTo(1.3f); },
         {0, 75}},
        {"an empty one is over in the end",
         [](auto& t) {
             // With no blend time the empty entry is done at once, and the track then has no
             // current entry at all.
             t.Set("high"), t.RunTo(1), t.state.SetAllEmpty(0), t.RunTo(1.2f);
             EXPECT_EQ(t.state.Current(0), nullptr);
         },
         {0, 0}},
        {"a cleared track leaves the pose",
         [](auto& t) { t.Set("high"), t.RunTo(1), t.state.Clear(0), t.state.QueueEmpty(0, 0), t.RunTo(2); },
         {0, 100}},
        {"what nobody moves stays as it was set",
         [](auto& t) {
             // Written straight into the pose after the reset. "up" only moves y, so x has to keep
             // the 7.
             t.skeleton.pose[t.data->layout.PlaceOf(0, engine::BoneValue::X)] = 7, t.Set("up"), t.RunTo(1);
         },
         {7, 60}},
    };
    for (const Case& each : cases) {
        state = AnimationState();
        // The pose outlives its state, as the case of the cleared track shows, so it must be put
        // back before the next case.
        skeleton.Reset();
        nextFrame = 0;
        each.play(*this);
        EXPECT_NEAR(Stick().x, each.stick.x, 0.01) << each.name;
        EXPECT_NEAR(Stick().y, each.stick.y, 0.01) << each.name;
    }
}

TEST_F(SkeletonTest, PutsSkinsTogetherFromSharedAttachments) {
    const auto data = Read(MOVEMENTS);
    Skeleton skeleton(data);
    const int flag = data->FindSlot("flagLeft");
    // Both skins have an entry "red" for this slot, but the festive one fills it with the part
    // "blueLeft" from the page "gold". The name of the entry is what the slot asks for, whatever
    // picture is behind it.
    const auto plain = data->FindSkin("plain")->Find(flag, "red");
    const auto festive = data->FindSkin("festive")->Find(flag, "red");
    auto skin = std::make_shared<Skin>("mine");
    // The skin is given to the skeleton while still empty and filled afterwards, so the skeleton
    // has to follow changes to a skin it already wears.
    skeleton.SetSkin(skin);
    EXPECT_EQ(skeleton.AttachmentOf(flag), nullptr);

    skin->Add(*data->FindSkin("plain"));
    EXPECT_EQ(skeleton.AttachmentOf(flag), plain);
    skin->Add(*data->FindSkin("festive"));
    EXPECT_EQ(skeleton.AttachmentOf(flag), festive);
    EXPECT_EQ(festive->GetMaterial()->name, "flag_gold");
    // Entries of the same slot and name are replaced, so adding a second skin with the same keys
    // does not make the skin longer.
    EXPECT_EQ(skin->Entries().size(), data->FindSkin("plain")->Entries().size());

    // Removal goes by slot and name and does not bring back what was replaced earlier, so the slot
    // is empty and not plain again.
    skin->Remove(*data->FindSkin("festive"));
    EXPECT_EQ(skeleton.AttachmentOf(flag), nullptr);
    // The default skin is asked when the worn skin has no entry of that name.
    data->defaultSkin->Set(flag, "red", plain);
    EXPECT_EQ(skeleton.AttachmentOf(flag), plain);
    // An empty name hides the slot. Resetting brings back the name from the file, "red", which is
    // again found in the default skin.
    skeleton.Show("flagLeft", "");
    EXPECT_EQ(skeleton.AttachmentOf(flag), nullptr);
    skeleton.ResetSlots();
    EXPECT_EQ(skeleton.AttachmentOf(flag), plain);
}

TEST_F(SkeletonTest, HangsOtherPicturesInItsPlaces) {
    const auto data = Read(MOVEMENTS);
    // This entry is only a place at (0, 3) in the slot, without a picture or a material of its
    // own.
    const auto place = data->FindSkin("place")->Find(data->FindSlot("flagRight"), "blueRight");
    EXPECT_EQ(place->GetMaterial(), nullptr);
    const auto hung =
        place->WithPicture(std::make_shared<engine::Material>("hat", engine::Texture::Create(40, 20)));
    // A picture of 40 by 20 is centred on the place, so it reaches from 3 - 10 = -7 to 3 + 10 = 13
    // in height. Corner 0 is the lower left and corner 2 the upper right, with v counted from the
    // top.
    EXPECT_EQ(hung->Corners()[0].position, Vec2(-20, -7));
    EXPECT_EQ(hung->Corners()[2].position, Vec2(20, 13));
    EXPECT_EQ(hung->Corners()[2].uv, Vec2(1, 0));
}

TEST_F(SkeletonTest, TurnsAllButUprightBonesWithTheirParents) {
    const auto data = Read(R"("animations": { "falling": { "length": 0, "stick": { "turn": 90 } } })");
    Skeleton skeleton(data);
    AnimationState state;
    state.Set(0, data->FindAnimation("falling"), false);
    state.Apply(skeleton);
    skeleton.UpdatePlaces();
    // Turned by 90 degrees, the right flag's offset (10, 50) becomes (-50, 10), which puts it at
    // (-50, 110). The kite's offset (0, 30) becomes (-30, 0), so it ends at (-80, 110). An upright
    // bone is thus still carried along by its parents and only keeps its own rotation of 20.
    const auto& kite = skeleton.PlaceOf(data->FindBone("kite"));
    EXPECT_NEAR(skeleton.PlaceOf(data->FindBone("flagRight")).Rotation(), 90, 0.01f);
    EXPECT_NEAR(kite.Rotation(), 20, 0.01f);
    EXPECT_NEAR(glm::distance(kite.origin, Vec2(-80, 110)), 0, 0.01f);
}

TEST_F(SkeletonTest, ReadsMovementsMadeOfOthers) {
    // Written before the skeleton, which includes it while being read.
    std::ofstream(folder / "shared.animations.json") << R"({
        "poses": { "low": { "stick": { "y": -20, "stretch": 0.5 }, "flagLeft": { "shows": "blueLeft" } } },
        "cycles": { "swing": { "length": 0.5, "ease": "Linear", "flagLeft": { "turn": [0, 10, 0] }, "events": { "0.25": "topLeft" } },
                    "nod": { "length": 1, "stick": { "x": 1 } } },
        "animations": { "swings": { "length": 1.1, "uses": ["swing", { "use": "nod", "strength": 3 }] },
                        "mirrored": { "mirror": "swings" },
                        "once": { "length": 2, "uses": [{ "use": "swing", "at": 1 }] },
                        "posing": { "poses": { "0": null, "1": ["low", "Linear"] }, "flagLeft": { "drawn": "under stick" } } } })";
    // The skeleton's own "nod" has the same name as the shared one and takes its place. The reach
    // of 0.5 halves how far shared movements shift a bone, but not how far they turn it.
    const auto data = Read(
        R"("include": ["shared"], "reach": 0.5, "cycles": { "nod": { "length": 1, "stick": { "x": 4 } } })");
    struct Case {
        const char* animation;
        float time;
        const char* bone;
        engine::BoneValue value;
        float expected;
    };
    using enum engine::BoneValue;
    // A cycle is fitted into the length in full rounds: 0.5 seconds goes twice into 1.1, so each
    // round lasts 0.55 and peaks at 0.275 and 0.825. The own "nod" gives 4 * 3 = 12. Mirroring
    // swaps left and right and turns the sign, hence -10 on the other flag and -12 for the stick.
    // The pose "low" moves the stick by half of -20, from 100 to 90, and a stretch of 0.5 makes it
    // half as high and twice as wide. Half way there, its height is 0.75.
    const Case cases[] = {
        {"swings", 0.275f, "flagLeft", Turn, 10},  // two full rounds in 1.1 seconds
        {"swings", 0.825f, "flagLeft", Turn, 10},
        {"swings", 0.5f, "stick", X, 12},  // the skeleton's own cycle in place of the shared one
        {"mirrored", 0.275f, "flagRight", Turn, -10},
        {"mirrored", 0.275f, "flagLeft", Turn, 0},
        {"mirrored", 0.5f, "stick", X, -12},
        {"once", 0.9f, "flagLeft", Turn, 0},
        {"once", 1.25f, "flagLeft", Turn, 10},
        {"posing", 1, "stick", Y, 90},  // shared movements reach half as far
        {"posing", 1, "stick", ScaleX, 2},
        {"posing", 0.5f, "stick", ScaleY, 0.75f},
    };
    for (const Case& each : cases) {
        Skeleton skeleton(data);
        AnimationState state;
        // Setting the track time replaces advancing, so the pose is taken directly at the wanted
        // second.
        state.Set(0, data->FindAnimation(each.animation), false)->trackTime = each.time;
        state.Apply(skeleton);
        const int place = data->layout.PlaceOf(data->FindBone(each.bone), each.value);
        EXPECT_NEAR(skeleton.pose[static_cast<size_t>(place)], each.expected, 0.4)
            << each.animation << " " << each.time;
        if (each.animation == std::string("posing")) {
            // Slots are numbered as in the file: stick 0, left flag 1, right flag 2. Drawn under
            // the stick, the left flag comes first.
            EXPECT_THAT(skeleton.DrawingOrder(), ElementsAre(1, 0, 2));
        }
    }
    std::vector<std::string> events;
    // The event at 0.25 of a cycle of 0.5 seconds lies in the middle of each fitted round, at
    // 0.275 and 0.825. Mirroring also turns "topLeft" into "topRight".
    for (const auto& event : data->FindAnimation("mirrored")->Events()) {
        events.push_back(fmt::format("{} {:.2f}", event.name, event.time));
    }
    EXPECT_THAT(events, ElementsAre("topRight 0.28", "topRight 0.83"));
    EXPECT_EQ(log, "");
}

TEST_F(SkeletonTest, PlaysTheFormsOfAMovementInTurn) {
    constexpr const char* FORMS = R"(
        "cycles": { "low": { "length": 1, "stick": { "y": 10 } }, "high": { "length": 2, "stick": { "y": 20 } } },
        "animations": {
            "hop": { "forms": ["low", { "use": "high", "strength": 2 }], "stick": { "x": 5 } },
            "meal": { "forms": ["low", "high"], "together": true } })";
    engine::AssetRef<SkeletonData> data = Read(FORMS);
    // Sets the movement once, which takes its next form, and packs the result into one vector: the
    // stick's way from its rest in x and y, and the length in z. The length comes from the entry
    // because the forms differ in it. The skeleton is new each time, while the state is handed in,
    // as it is what remembers whose turn it is.
    const auto play = [&](AnimationState& state, const char* name = "hop") {
        Skeleton skeleton(data);
        const TrackEntryPtr entry = state.Set(0, data->FindAnimation(name), false);
        // The entry goes by the name of the whole movement, not by that of the form being played.
        EXPECT_EQ(entry->animation->Name(), name);
        state.Apply(skeleton);
        skeleton.UpdatePlaces();
        return engine::Vec3(skeleton.PlaceOf(0).origin - Vec2(0, 100), entry->Length());
    };
    AnimationState one;
    AnimationState other;
    EXPECT_EQ(play(one), engine::Vec3(5, 10, 1));
    // The second form reaches 20 * 2 = 40 and lasts 2 seconds. The x of 5 is the movement's own
    // part, which is laid over each form.
    EXPECT_EQ(play(one), engine::Vec3(5, 40, 2));
    EXPECT_EQ(play(other), engine::Vec3(5, 10, 1)) << "each skeleton begins with the first";
    EXPECT_EQ(play(one), engine::Vec3(5, 10, 1));
    EXPECT_EQ(play(one, "meal"), engine::Vec3(0, 10, 1));
    EXPECT_EQ(play(other, "meal"), engine::Vec3(0, 20, 2)) << "all of them take turns together";
    EXPECT_EQ(play(other, "meal"), engine::Vec3(0, 10, 1));
    // Lets go of the data held here before the file is written and read again. The turn of "meal"
    // has to survive this: three plays gave low, high and low, so high comes next.
    data = nullptr;
    data = Read(FORMS);
    AnimationState later;
    EXPECT_EQ(play(later, "meal"), engine::Vec3(0, 20, 2)) << "also when the file is read anew";
    EXPECT_EQ(log, "");
}

TEST_F(SkeletonTest, TellsWhatIsWrongInAFileAndGoesOn) {
    // Each entry pairs the fields of a file with a part of the complaint they cause, mostly the
    // path to the faulty place. A list of keys, as in "x": [0, 1], is spread over the movement's
    // length, so it is refused where no length is given, and keys with times of their own have to
    // be in rising order.
    const std::pair<const char*, const char*> cases[] = {
        {R"("animations": { "a": { "stikc": { "x": 1 } } })",
         "/animations/a/stikc: there is no bone or slot"},
        {R"("animations": { "a": { "stick": { "trun": 1 } } })",
         "/animations/a/stick/trun: there is no such value"},
        {R"("animations": { "a": { "stick": { "x": "far" } } })",
         "/animations/a/stick/x: a number is wanted"},
        {R"("animations": { "a": { "stick": { "x": [0, 1] } } })", "/animations/a/stick/x: keys"},
        {R"("animations": { "a": { "stick": { "x": { "1": 0, "0.5": 1 } } } })",
         "/animations/a/stick/x: keys"},
        {R"("animations": { "a": { "stick": { "x": { "soon": 0 } } } })", "\"soon\" is not a second"},
        {R"("animations": { "a": { "flagLeft": { "shows": "green" } } })",
         "/flagLeft/shows: no skin has an entry \"green\""},
        {R"("animations": { "a": { "flagLeft": { "drawn": "behind" } } })",
         "/flagLeft/drawn: \"over\" or \"under\""},
        {R"("animations": { "a": { "uses": ["b"] } })", "/animations/a/uses/0: there is no movement \"b\""},
        {R"("animations": { "a": { "length": 1, "uses": ["b"] }, "b": { "uses": ["a"] } })",
         "/animations/b/uses/0: this leads back to \"a\""},
        {R"("poses": { "a": {} }, "animations": { "a": {} })",
         "/animations/a: flag.skeleton.json has a movement of this name too"},
        {R"("include": ["none"])", "none.animations.json: there is no such file"},
        {R"("wings": 2)", "/wings: there is no such field"},
    };
    for (const auto& [text, complaint] : cases) {
        log.clear();
        // A mistake must not cost the whole file, so the data is still there.
        EXPECT_NE(Read(text), nullptr);
        EXPECT_THAT(log, HasSubstr(complaint));
        // The log handler ends each message with one line break, so this allows exactly one
        // complaint per mistake and no others that follow from it.
        EXPECT_EQ(std::ranges::count(log, '\n'), 1) << log;
    }
}

namespace tests {

/// Notes what is seen.
class NotingLoader : public engine::PageLoader {
public:
    // Names in the order they were asked for, with repeats, until a test clears the list.
    std::vector<std::string> asked;

    // Only takes down the name and loads nothing.
    void Want(const std::shared_ptr<engine::Material>& material) override { asked.push_back(material->name); }
    void EndFrame(float) override {}

    FIELDS(NotingLoader, engine::PageLoader)
};

}  // namespace tests

namespace {

// Adds what a living flag needs: the registered types and a template at x = 5 that plays "side"
// once and carries a child following the right flag. The types are registered before a template or
// loader file names them.
struct LivingTest : SkeletonTest {
    engine::AssetRef<SkeletonData> data = Read(MOVEMENTS);

    LivingTest() {
        engine::Skeletons::Register();
        engine::Types::Register<tests::NotingLoader>("Test");
        std::ofstream(folder / "flag.template.json") << R"({
            "position": [5, 0, 0],
            "SkeletonRenderer": { "data": "flag", "initialSkin": "plain", "initialAnimation": "side", "isLooping": false },
            "children": [{ "name": "follower", "BoneFollower": { "skeleton": ".", "bone": "flagRight" } }] })";
    }

    SkeletonRenderer& Make() {
        // Each call makes a separate copy in the world, so a test can have several flags at once.
        return engine::Assets::Load<engine::Template>("flag")->Copy<SkeletonRenderer>();
    }
};

}  // namespace

TEST_F(LivingTest, PlaysByItselfAndIsFollowed) {
    SkeletonRenderer& flag = Make();
    // The first frame shows time 0, so after 31 frames half a second has been played and "side"
    // has moved the stick by 30 of its 60 pixels.
    tests::RunFrames(31);
    const engine::Vec3 follower = flag.Owner().FindChild("follower")->GetTransform().Position();
    // The flag object is at 5, the stick has gone 0.3, and the right flag's bone is 0.1 beside it.
    // Its height is 100 + 50 pixels, or 1.5. The bounds begin at 1 because the stick's picture is
    // pinned by its lower edge to the bone at 100.
    EXPECT_NEAR(follower.x, 5 + 0.3 + 0.1, 0.001);
    EXPECT_NEAR(follower.y, 1.5, 0.001);
    EXPECT_NEAR(flag.WorldBounds().min.y, 1, 0.001);
    EXPECT_EQ(log, "");
}

TEST_F(LivingTest, HandlersMayDoAnything) {
    std::filesystem::create_directory(folder / "scenes");
    std::ofstream(folder / "scenes/Next.json") << R"({ "objects": [] })";
    // Each action runs inside the Completed event of a flag, in the middle of an update: it may
    // destroy or switch off the flag, replace its data or tracks, throw, or load another scene.
    const std::function<void(SkeletonRenderer&)> actions[] = {
        [](auto& flag) { flag.Owner().DestroyNow(); },
        [](auto& flag) { flag.Owner().SetActive(false); },
        [](auto& flag) { flag.SetData(flag.Data()); },
        [](auto& flag) { flag.Animations().ClearAll(); },
        [](auto& flag) { flag.Play("up")->Started.Subscribe(&flag, [&flag] { flag.Play("blue"); }); },
        [](auto&) { throw std::runtime_error("on purpose"); },
        [](auto&) { engine::Scenes::Load("Next"); },
    };
    for (const auto& act : actions) {
        SkeletonRenderer& flag = Make();
        SkeletonRenderer& other = Make();
        flag.Play("blue")->Completed.Subscribe(&flag, [&] { act(flag); });
        // Both flags play the same half second, so this one completes in the frame in which the
        // action runs and must not be held up by it. The entry is shared, so it can still be read
        // when its renderer is gone.
        const TrackEntryPtr entry = other.Play("blue");
        tests::RunSeconds(1);
        EXPECT_TRUE(entry->IsComplete());
    }
}

TEST_F(LivingTest, AsksForThePicturesOfANewLookAndNowAndThenForTheRest) {
    std::ofstream(folder / "loader.json") << R"({ "class": "Test.NotingLoader", "skeleton": "flag" })";
    const auto loader = engine::Assets::Load<tests::NotingLoader>("loader");
    // Stands in front of the flag at x = 5, so that the flag is in view.
    Object::Create("camera").Add<engine::Camera>().GetTransform().SetPosition({5, 0, -10});
    SkeletonRenderer& flag = Make();
    const auto askedIn = [&](int frames) {
        loader->asked.clear();
        tests::RunFrames(frames);
        return loader->asked;
    };
    // The stick and the left flag come from the same page, so one request does for both.
    EXPECT_THAT(askedIn(1), ElementsAre("flag_stick"));
    // Shows that pictures are not asked for in each frame. The 70 frames further down are enough
    // to meet the next regular request.
    EXPECT_THAT(askedIn(30), ElementsAre());
    const auto own = std::make_shared<engine::Skin>("own");
    for (const engine::Skin::Entry& each : data->FindSkin("plain")->Entries()) {
        // Keeps the slots and names of the plain skin and changes only the pictures, each of which
        // gets a material without a texture.
        own->Set(each.slot, each.name,
                 each.attachment->WithPicture(std::make_shared<engine::Material>("silk", nullptr)));
    }
    flag.GetSkeleton().SetSkin(own);
    tests::RunFrames(2);
    EXPECT_THAT(loader->asked, testing::Each("silk"));
    // An empty list would also pass the check that each name is "silk", so it is ruled out
    // separately.
    EXPECT_FALSE(loader->asked.empty());
    EXPECT_THAT(askedIn(70), testing::Each("silk"));
    EXPECT_FALSE(loader->asked.empty());
    flag.Owner().DestroyNow();
    EXPECT_THAT(askedIn(120), ElementsAre());
}

TEST_F(LivingTest, IsDrawnInTheUnitsOfItsPlace) {
    // There are no picture files in the folder, so the page is given a texture by hand to have
    // something to draw.
    data->pages[0].material->texture = engine::Texture::White();
    auto& onCanvas = Object::Create("canvas", nullptr, std::make_unique<engine::RectTransform>())
                         .Add<engine::SkeletonGraphic>();
    onCanvas.SetData(data);
    onCanvas.GetSkeleton().SetSkin("plain");
    onCanvas.fill = engine::Color{1, 0, 0, 0.5f};
    // Brings the graphic up to date without running a frame, so that it can be drawn right away.
    onCanvas.UpdateNow();
    engine::DrawList list;
    onCanvas.Draw(list, engine::WHITE.WithAlpha(0.5f));
    SkeletonRenderer& inWorld = Make();
    tests::RunFrames(1);
    inWorld.Draw(list, engine::Camera());

    // Two drawings of two quads, the stick and the left flag, with four corners each.
    ASSERT_EQ(list.Vertices().size(), 16);
    const engine::Vertex& upperRight = list.Vertices()[2];
    // The stick is 10 wide and 50 high and pinned at the middle of its lower edge, so its upper
    // right corner is at (5, 100 + 50). On the canvas a pixel is one unit. The cell ends at 10 of
    // 100 pixels, hence a u of 0.1, and half of 255 is rounded up to 128.
    EXPECT_EQ(upperRight.position, engine::Vec3(5, 150, 0));
    EXPECT_EQ(upperRight.uv, Vec2(0.1f, 0));
    EXPECT_EQ(upperRight.color.a, 128);
    EXPECT_EQ(upperRight.fill.a, 128);
    // The same corner of the stick drawn in the world, in the third quad: 5 pixels are 0.05 units
    // beside the object at x = 5. Its first frame is that of time 0, so "side" has not moved it
    // yet.
    EXPECT_NEAR(list.Vertices()[10].position.x, 5.05f, 0.0001f);
    EXPECT_NEAR(list.Vertices()[10].position.y, 1.5f, 0.0001f);
}

TEST_F(LivingTest, LeavesItsFrontToAnotherRenderer) {
    data->pages[0].material->texture = engine::Texture::White();
    std::ofstream(folder / "parted.template.json") << R"({
        "SkeletonRenderer": { "data": "flag", "initialSkin": "plain" },
        "SkeletonFront": { "skeleton": ".", "from": "flagLeft" } })";
    SkeletonRenderer& back = engine::Assets::Load<engine::Template>("parted")->Copy<SkeletonRenderer>();
    auto& front = *back.Owner().Get<engine::SkeletonFront>();
    tests::RunFrames(1);
    // Draws into a fresh list and counts four corners as one quad.
    const auto quadsOf = [](engine::Renderer& renderer) {
        engine::DrawList list;
        renderer.Draw(list, engine::Camera());
        return list.Vertices().size() / 4;
    };

    // The right flag shows nothing, so there are two quads in all: the stick stays with the back,
    // and the slots from the left flag on go to the front.
    EXPECT_EQ(quadsOf(back), 1);
    EXPECT_EQ(quadsOf(front), 1);
    front.SetEnabled(false);
    // With the front switched off, the back has to draw its share too, or the flag would vanish.
    EXPECT_EQ(quadsOf(back), 2);
}
