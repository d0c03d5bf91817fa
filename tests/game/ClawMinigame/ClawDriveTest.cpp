#include "game/ClawMinigame/Claws/ClawDrive.h"

#include <gmock/gmock.h>

#include "engine/app/Screen.h"
#include "game/Animation/Claw/BasicClawAnimator.h"
#include "tests/engine/Stage.h"

using Enums::Directions;

namespace {

/// A claw that drives between -10 and 10, a hundred pixels for each unit.
struct ClawDrive : testing::Test {
    engine::Object& claw = engine::Object::Create("claw");
    ClawMinigame::ClawDrive drive;

    ClawDrive() {
        engine::Screen::SetSize({3000, 1000});
        auto& camera = engine::Object::Create("camera").Add<engine::Camera>();
        camera.isOrthographic = true;
        camera.GetTransform().SetPosition({0, 0, -10});
        const engine::Curve ease({{0, 0.02f, 1.4f}, {1, 1, 0.6f}});
        drive.Init(claw.Add<Animation::BasicClawAnimator>(), ease, camera, {-10, 10}, nullptr);
    }

    /// Where the claw is after so many seconds.
    float Run(float seconds) {
        for (int i = 0; i < std::lround(seconds * 60); ++i) {
            drive.Update();
            tests::RunFrames(1);
        }
        return claw.GetTransform().Position().x;
    }
    static engine::Vec2 Finger(float x) { return {1500 + x * 100, 500}; }
};

}  // namespace

TEST_F(ClawDrive, ReachesATouchedPlaceAndStaysBetweenTheWalls) {
    drive.MoveToPosition({6, 3, 0});
    EXPECT_NEAR(Run(3), 6, 0.6f);
    EXPECT_FALSE(drive.IsMoving());
    drive.MoveToPosition({-50, 0, 0});
    EXPECT_NEAR(Run(3), -10, 0.6f);

    drive.Move(Directions::Right);
    const float afterASecond = Run(1);
    EXPECT_GT(afterASecond, -8.5f);
    drive.Stop();
    EXPECT_LT(Run(2), afterASecond + 3);
    drive.Move(Directions::Right);
    EXPECT_EQ(Run(6), 10);
}

TEST_F(ClawDrive, FollowsTheFingerAndStaysWhereThatLetsGo) {
    drive.BeginDrag(Finger(0));
    drive.Drag(Finger(0));
    EXPECT_EQ(Run(1), 0);
    drive.Drag(Finger(4));
    EXPECT_NEAR(Run(1.5f), 4, 0.1f);
    drive.EndDrag();
    EXPECT_NEAR(Run(1), 4, 0.1f);

    // A finger that goes down elsewhere does not send the claw to where it was dragged before.
    drive.MoveToPosition({-5, 0, 0});
    const float place = Run(3);
    drive.BeginDrag(Finger(-5));
    EXPECT_NEAR(Run(1), place, 0.01f);
}
