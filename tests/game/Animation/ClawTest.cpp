#include <gmock/gmock.h>

#include "engine/app/Frame.h"
#include "engine/base/Time.h"
#include "engine/content/FieldReader.h"
#include "engine/content/Template.h"
#include "engine/draw/Drawing.h"
#include "engine/effects/Effects.h"
#include "game/Animation/Claw/BasicClawAnimator.h"
#include "game/Animation/Types.h"

using Animation::BasicClawAnimator;
using engine::Object;
using engine::Transform;

namespace {

struct ClawTest : testing::Test {
    Object& object = Object::Create("claw");
    BasicClawAnimator& claw = object.Add<BasicClawAnimator>();
    engine::SpriteRenderer* sprite = nullptr;
    std::string told;

    ClawTest() {
        Object* above = &object;
        for (const char* name : {"pivot", "upper", "middle", "lower"}) {
            above = &Object::Create(name, above);
        }
        sprite = &above->Add<engine::SpriteRenderer>();
        object.Add<engine::Line>();
        engine::FieldReader("claw", "", &object)
            .ReadFields(engine::ParseJson(R"({
            "pivot": "pivot", "spriteRenderers": ["pivot/upper/middle/lower"], "pipePoints": [], "pipeRenderer": ".",
            "leftClaw": { "upperPart": "pivot/upper", "middlePart": "pivot/upper/middle", "lowerPart": "pivot/upper/middle/lower" },
            "rightClaw": { "upperPart": "pivot/upper", "middlePart": "pivot/upper/middle", "lowerPart": "pivot/upper/middle/lower" },
            "electricFX": [], "flashColor": "#ff0000", "exhaustedColor": "#80808080",
            "basePoseData": { "rightClawRotation": [0, 0, 10] },
            "animationData": {
                "ShowUp": [{ "height": 1, "time": 0.25 }],
                "Idle": [{ "height": 2, "time": 0.25 }, { "height": 1, "time": 0.25 }],
                "MoveLeft": [{ "rotation": 20, "rightClawRotation": [0, 0, 5], "time": 0.25 }],
                "StopFromLeft": [{ "height": 3, "time": 0.25 }],
                "StopFromRight": [{ "height": 4, "time": 0.25 }],
                "Grab": [{ "overrideHeight": true, "time": 0.25 }, { "overrideHeight": true, "time": 0.25 }],
                "Hide": [{ "height": 8, "time": 0.25 }] } })"),
                        claw);
    }

    void Run(float seconds) {
        for (int i = 0; i < std::lround(seconds / engine::Time::STEP); ++i) {
            engine::Frame::Run(engine::Time::STEP);
        }
    }
    void ShowUp() {
        claw.PlayShowUpAnimation(Tell("shown"));
        Run(1.1f);
    }
    BasicClawAnimator::WhenShown Tell(const std::string& word) {
        return {&claw, [=, this](bool isShown) { told += word + (isShown ? " yes " : " no "); }};
    }
    Transform& Find(const char* path) const { return object.FindChild(path)->GetTransform(); }
    float Height() const { return Find("pivot").Position().y; }
};

}  // namespace

TEST_F(ClawTest, PlaysOnlyWhileItIsThere) {
    claw.PlayMoveAnimation(Enums::Directions::Left);
    Run(0.5f);
    EXPECT_EQ(Find("pivot").Euler().z, 0);
    ShowUp();
    EXPECT_NEAR(Height(), 1, 0.01);

    claw.PlayHideAnimation(Tell("hidden"));
    Run(0.5f);
    EXPECT_EQ(told, "shown yes hidden no ");
    claw.PlayStopAnimation();
    Run(0.5f);
    EXPECT_NEAR(Height(), 8, 0.01);
}

TEST_F(ClawTest, HoldsItsPartsAtTheirAnglesInTheWorld) {
    ShowUp();
    claw.PlayMoveAnimation(Enums::Directions::Left);
    Run(0.5f);
    EXPECT_NEAR(Find("pivot").Euler().z, 20, 0.01);
    EXPECT_NEAR(Find("pivot/upper/middle").Euler().z, 20, 0.01);
    EXPECT_NEAR(Find("pivot/upper/middle/lower").Euler().z, 35, 0.01);
}

TEST_F(ClawTest, StopsAsItMovedAndThenIdlesOn) {
    ShowUp();
    claw.PlayMoveAnimation(Enums::Directions::Left);
    claw.PlayStopAnimation();
    Run(0.25f);
    EXPECT_NEAR(Height(), 3, 0.2);
    float lowest = 9;
    float highest = 0;
    Run(0.6f);
    for (int i = 0; i < 90; ++i) {
        Run(engine::Time::STEP);
        lowest = std::min(lowest, Height());
        highest = std::max(highest, Height());
    }
    EXPECT_NEAR(lowest, 1, 0.1);
    EXPECT_NEAR(highest, 2, 0.1);
}

TEST_F(ClawTest, GoesDownToWhatItGrabs) {
    struct Case {
        float target, firstStep, end;
    };
    for (const Case& each : {Case{0, 1.25f, 0.75f}, {-9, -2.5f, -2.5f}}) {
        told.clear();
        claw.ToggleAnimator(true);
        claw.PlayMoveAnimation(Enums::Directions::Left);
        Object& prize = Object::Create("prize");
        prize.GetTransform().SetPosition({3, each.target, 0});
        claw.PlayGrabAnimation(prize.GetTransform(), {&claw, [this] { told += "grabbed "; }});
        claw.PlayGrabAnimation(prize.GetTransform(), {&claw, [this] { told += "again "; }});
        Run(0.26f);
        EXPECT_NEAR(Height(), each.firstStep, 0.05);
        Run(0.3f);
        EXPECT_NEAR(Height(), each.end, 0.01);
        EXPECT_EQ(told, "grabbed ");
    }
}

TEST_F(ClawTest, FlashesAndKeepsTheColourOfAnExhaustedOne) {
    claw.PlayBasicClawExhaustedAnimation({&claw, [this] { told += "started "; }});
    Run(0.9f);
    EXPECT_EQ(told, "");
    Run(0.35f);
    EXPECT_EQ(told, "started ");
    EXPECT_GT(sprite->fill.a, 0.8f);
    Run(0.27f);
    EXPECT_LT(sprite->fill.a, 0.1f);
    Run(2);
    EXPECT_NEAR(sprite->fill.a, 0.5f, 0.01);
    EXPECT_EQ(object.Get<engine::Line>()->fill, sprite->fill);
}
