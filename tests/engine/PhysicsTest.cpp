/*
 * Builds small scenes of balls, boxes and areas over a floor, lets the physics run for some frames
 * or seconds, and compares where things end up. Objects hang below one stage, directly or through
 * a parent, so destroying the stage clears a test's scene away. The floor's upper side is at 0 and
 * a ball made with the default shape has a radius of 0.5, so such a ball at rest has its centre at
 * 0.5.
 */
#include <gmock/gmock.h>

#include "engine/physics/ForceField.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/ShapeDetector.h"
#include "engine/tweens/Tween.h"
#include "tests/engine/Stage.h"

using engine::BodyType;
using engine::BoxShape;
using engine::CircleShape;
using engine::Object;
using engine::RigidBody;
using engine::Vec2;
using engine::Vec3;
using tests::RunFrames;
using tests::RunSeconds;

namespace {

/// A floor whose upper side is at height 0.
class PhysicsTest : public testing::Test {
protected:
    void TearDown() override { stage.DestroyNow(); }

    /// A ball that is one unit high.
    RigidBody& MakeBall(Vec3 place, Object* parent = nullptr) {
        Object& ball = Object::Create("ball", parent ? parent : &stage);
        ball.GetTransform().SetPosition(place);
        ball.Add<CircleShape>();
        return ball.Add<RigidBody>();
    }

    BoxShape& MakeBox(Vec3 place, Vec2 size) {
        Object& object = Object::Create("box", &stage);
        // Switched off while place and size are set, so that the shape is not active with its
        // default size at the origin.
        object.SetActive(false);
        object.GetTransform().SetPosition(place);
        auto& box = object.Add<BoxShape>();
        box.size = size;
        object.SetActive(true);
        return box;
    }

    CircleShape& MakeArea(Vec3 place, float radius) {
        Object& object = Object::Create("area", &stage);
        object.SetActive(false);
        object.GetTransform().SetPosition(place);
        auto& area = object.Add<CircleShape>();
        // An area is told what reaches into it but is no obstacle, and here too radius and kind
        // are set before the object is switched on.
        area.isArea = true;
        area.radius = radius;
        object.SetActive(true);
        return area;
    }

    // Must stay above the floor, as members are initialised in order and MakeBox hangs the floor
    // below the stage.
    Object& stage = Object::Create("stage");
    BoxShape& floor = MakeBox({0, -1, 0}, {40, 2});
};

Vec2 PlaceOf(const engine::Component& thing) {
    return Vec2(thing.GetTransform().Position());
}

}  // namespace

TEST_F(PhysicsTest, WhatFallsComesToRestAndSleeps) {
    RigidBody& ball = MakeBall({0, 3, 5});
    RigidBody& light = MakeBall({3, 3, 0});
    light.SetGravityScale(0);
    // Lying still on the floor must not be told again, so one touch is expected for the whole
    // three seconds. The fall of 2.5 units takes about 0.7 of them.
    int touches = 0;
    ball.Get<CircleShape>()->Touched.Subscribe(&ball, [&](engine::BodyShape& other) {
        EXPECT_EQ(&other, &floor);
        ++touches;
    });
    RunFrames(1);
    EXPECT_FALSE(ball.IsAsleep());
    RunSeconds(3);
    EXPECT_NEAR(PlaceOf(ball).y, 0.5f, 0.02f);
    // Physics works in the plane only, so the depth given at the start has to survive the fall.
    EXPECT_EQ(ball.GetTransform().Position().z, 5);
    EXPECT_TRUE(ball.IsAsleep());
    EXPECT_EQ(touches, 1);
    EXPECT_TRUE(ball.Get<CircleShape>()->IsTouching());
    EXPECT_FLOAT_EQ(PlaceOf(light).y, 3);

    // Also what was scaled to nothing meanwhile is still turned as it was.
    ball.GetTransform().SetEuler({0, 0, 90});
    RunFrames(1);
    ball.GetTransform().SetScale(0);
    RunFrames(1);
    ball.GetTransform().SetScale(1);
    RunFrames(1);
    EXPECT_NEAR(ball.GetTransform().Euler().z, 90, 1);
    // Moving the transform of a body that lay at rest has to wake it, otherwise it would hang at
    // height 2.
    ball.GetTransform().SetPosition({1, 2, 5});
    RunSeconds(2);
    EXPECT_NEAR(PlaceOf(ball).x, 1, 0.05f);
    EXPECT_NEAR(PlaceOf(ball).y, 0.5f, 0.02f);
}

TEST_F(PhysicsTest, WhatFallsAsleepWhileTimeRunsAheadIsSeenWhereItLies) {
    RigidBody& ball = MakeBall({0, 3, 0});
    // No frame runs between this and the checks, so the resting place must already have reached
    // the transform.
    engine::Physics::RunAhead(5);
    EXPECT_TRUE(ball.IsAsleep());
    EXPECT_NEAR(PlaceOf(ball).y, 0.5f, 0.02f);
}

TEST_F(PhysicsTest, FramesOfAnyLengthGiveTheSameSteps) {
    RigidBody& ball = MakeBall({0, 30, 0});
    // Each case adds up to one second, such as 240 frames of 1/240. A free fall then covers 9.81 /
    // 2 = 4.9 units, from 30 to about 25.1. The ball is by then at 9.81 units per second, so a
    // tolerance of 0.25 allows for about 0.025 seconds.
    const struct {
        float frame;
        int count;
    } cases[] = {{1.0f / 60, 60}, {1.0f / 59, 59}, {1.0f / 240, 240}, {1.0f / 4, 4}};
    for (const auto& [frame, count] : cases) {
        ball.GetTransform().SetPosition({0, 30, 0});
        // The ball is used again for each case and would otherwise start with the speed of the
        // last fall.
        ball.SetVelocity(Vec2(0));
        for (int i = 0; i < count; ++i) {
            engine::Frame::Run(frame);
        }
        EXPECT_NEAR(PlaceOf(ball).y, 30 - 9.81f / 2, 0.25f) << frame;
    }
}

TEST_F(PhysicsTest, AClawCarriesWhatLiesInIt) {
    // The hand's upper side is at 1 + 0.1 = 1.1, so a ball resting on it has its centre at 1.6,
    // which is 0.6 above the hand.
    BoxShape& hand = MakeBox({0, 1, 0}, {2, 0.2f});
    Object& head = hand.Owner();
    RigidBody& held = MakeBall({0, 1.6f, 0}, &head);
    RigidBody& other = MakeBall({0.9f, 4, 0});
    head.GetTransform().TweenPosition({0, 6, 0}, 1);
    RunSeconds(0.5f);
    EXPECT_NEAR(PlaceOf(held).y, head.GetTransform().Position().y + 0.6f, 0.05f);
    // Together 1.1 seconds, so the tween of one second is over and the hand stands at 6. The small
    // speed allowed below shows that the ball was not thrown up when the hand stopped.
    RunSeconds(0.6f);
    EXPECT_NEAR(PlaceOf(held).y, 6.6f, 0.05f);
    EXPECT_LT(std::abs(held.Velocity().y), 0.5f);
    EXPECT_GT(PlaceOf(other).x, 1) << "what is in the way is pushed";

    hand.SetEnabled(false);
    RunSeconds(3);
    EXPECT_NEAR(PlaceOf(held).y, 0.5f, 0.05f) << "nothing holds it any more";
}

TEST_F(PhysicsTest, ShapesCanPassThroughEachOther) {
    RigidBody& ball = MakeBall({0, 0.5f, 0});
    BoxShape& shelf = MakeBox({0, 3, 0}, {1, 1});
    RigidBody& upper = MakeBall({0, 4, 0});
    RunSeconds(1);
    // The ball rests on the shelf by now, so ignoring the shelf must also wake it. It then drops
    // from 4 to 0.5 and shares the other ball's place.
    upper.Get<CircleShape>()->IgnoreCollisions(shelf, true);
    upper.Get<CircleShape>()->IgnoreCollisions(*ball.Get<CircleShape>(), true);
    RunSeconds(2);
    EXPECT_NEAR(PlaceOf(upper).y, 0.5f, 0.02f);
    EXPECT_NEAR(PlaceOf(upper).x, 0, 0.02f);

    upper.Get<CircleShape>()->IgnoreCollisions(*ball.Get<CircleShape>(), false);
    RunSeconds(1);
    // Once they collide again, the two are pushed apart until their centres are about two radii, 1
    // unit, from each other.
    EXPECT_GT(glm::distance(PlaceOf(upper), PlaceOf(ball)), 0.95f);
}

TEST_F(PhysicsTest, ADetectorFeelsWhatRestsOnceAndAgainWhenItComesBack) {
    RigidBody& resting = MakeBall({0, 0.5f, 0});
    resting.SetType(BodyType::Kinematic);
    CircleShape& area = MakeArea({0, 5, 0}, 0.5f);
    std::vector<engine::BodyShape*> met;
    area.Owner().Add<engine::ShapeDetector>().Entered.Subscribe(&area, [&](engine::BodyShape& other) {
        met.push_back(&other);
        // Changing the type within the handler must not count as leaving and entering again, which
        // is why one meeting is expected below.
        other.Owner().Get<RigidBody>()->SetType(BodyType::Dynamic);
    });
    RunSeconds(1);
    EXPECT_TRUE(met.empty());
    // At 1.2 the centres are 0.7 apart, less than the two radii of 0.5 together, so the area
    // overlaps the ball.
    area.GetTransform().TweenPosition({0, 1.2f, 0}, 0.5f);
    RunSeconds(1);
    ASSERT_EQ(met.size(), 1u);
    auto& shape = *resting.Get<CircleShape>();
    EXPECT_EQ(met[0], &shape);
    shape.SetEnabled(false);
    resting.SetType(BodyType::Kinematic);
    // The frames let the detector notice that the shape is gone, so that its return counts as a
    // new meeting.
    RunFrames(2);
    shape.SetEnabled(true);
    RunFrames(2);
    EXPECT_EQ(met.size(), 2u);
}

TEST_F(PhysicsTest, FieldsPushWhatReachesIntoThem) {
    RigidBody& near = MakeBall({2, 0.5f, 0});
    RigidBody& far = MakeBall({9, 0.5f, 0});
    RigidBody& ignored = MakeBall({-2, 0.5f, 0});
    RunSeconds(2);
    CircleShape& area = MakeArea({0, 0.5f, 0}, 3);
    // The reach becomes 3 * 1.2 = 3.6, which takes in the balls at 2 and -2 but not the one at 9.
    // The one at -2 is left out only because the area ignores it.
    area.GetTransform().SetScale(1.2f);
    area.IgnoreCollisions(*ignored.Get<CircleShape>(), true);
    auto& field = area.Owner().Add<engine::PointField>();
    field.strength = 0.5f;
    RunSeconds(0.5f);
    EXPECT_TRUE(near.IsAsleep()) << "too gentle to wake it";
    // A negative strength pulls towards the centre, here strongly enough to wake the ball.
    field.strength = -8;
    RunSeconds(0.5f);
    EXPECT_LT(PlaceOf(near).x, 1.5f);
    EXPECT_NEAR(PlaceOf(far).x, 9, 0.01f);
    EXPECT_NEAR(PlaceOf(ignored).x, -2, 0.01f);
}

// As below ice, where pushes may grow from step to step while all of it seems to lie still.
TEST_F(PhysicsTest, WhatIsWedgedBelowThingsThatNeverGiveWayKeepsItsPlace) {
    const struct {
        Vec2 place;
        float radius;
        BodyType type;
    } balls[] = {{{-0.31f, 0.59f}, 0.28f, BodyType::Kinematic}, {{0.32f, 0.46f}, 0.28f, BodyType::Kinematic},
                 {{0.09f, 0.68f}, 0.28f, BodyType::Kinematic},  {{0.21f, 0.23f}, 0.28f, BodyType::Dynamic},
                 {{0.3f, 0.32f}, 0.28f, BodyType::Dynamic},     {{0, 0.54f}, 0.55f, BodyType::Dynamic}};
    std::vector<RigidBody*> bodies;
    for (const auto& [place, radius, type] : balls) {
        Object& ball = Object::Create("ball", &stage);
        ball.SetActive(false);
        ball.GetTransform().SetPosition({place, 0});
        ball.Add<CircleShape>().radius = radius;
        bodies.push_back(&ball.Add<RigidBody>());
        bodies.back()->SetType(type);
        ball.SetActive(true);
    }
    // The balls start deep inside each other: the two small dynamic ones are 0.13 apart where
    // their radii ask for 0.56. One second lets them settle, and only drift after that is
    // measured.
    engine::Physics::RunAhead(1);
    const Vec2 wedged[] = {PlaceOf(*bodies[3]), PlaceOf(*bodies[4])};
    engine::Physics::RunAhead(60);
    EXPECT_LT(glm::distance(PlaceOf(*bodies[3]), wedged[0]), 0.01f);
    EXPECT_LT(glm::distance(PlaceOf(*bodies[4]), wedged[1]), 0.01f);
}

TEST_F(PhysicsTest, HandlersMayDestroyWhatTouches) {
    for (int i = 0; i < 10; ++i) {
        // Balls 0.7 apart with a width of 1 overlap from the start, so a handler may destroy a
        // ball while its contacts with neighbours are still being told. Only the floor is left in
        // the end.
        RigidBody& ball = MakeBall({static_cast<float>(i) * 0.7f, 1.5f, 0});
        ball.Get<CircleShape>()->Touched.Subscribe(
            &ball, [&ball](engine::BodyShape&) { ball.Owner().DestroyNow(); });
    }
    RunSeconds(2);
    EXPECT_EQ(stage.Children().size(), 1u);
}
