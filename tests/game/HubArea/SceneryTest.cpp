/*
 * Lets two kinds of moving scenery run on the test stage and measures their transforms: one
 * travels to and fro and turns round, the other swings about its place. Move builds either of them
 * from JSON.
 */
#include <gtest/gtest.h>

#include "engine/content/FieldReader.h"
#include "engine/objects/Transform.h"
#include "game/HubArea/Effects/Drift.h"
#include "game/HubArea/Effects/Sway.h"
#include "tests/engine/Stage.h"

namespace {

// Starts away from the origin, at (1, 2, 3), so that movement must be relative to the object's own
// place. One frame has already run when the transform is returned.
template <class T>
engine::Transform& Move(const char* fields) {
    engine::Object& object = engine::Object::Create("scenery");
    object.SetActive(false);
    object.GetTransform().SetLocalPosition({1, 2, 3});
    engine::FieldReader("scenery", "").ReadFields(engine::ParseJson(fields), object.Add<T>());
    object.SetActive(true);
    tests::RunFrames(1);
    return object.GetTransform();
}

}  // namespace

TEST(SceneryTest, ASnailGoesBackTheWayThatItCame) {
    engine::Transform& snail =
        Move<HubArea::Drift>(R"({ "way": [10, 0, 0], "seconds": 2, "isReturning": true })");
    const float place = snail.LocalPosition().x;
    const float facing = snail.LocalScale().x;
    tests::RunSeconds(2);
    // One way takes 2 s. A snail that was 0.1 past its start is then 0.1 short of the far end on
    // its way back, so 9.9 from the start; 4 s make the full round.
    EXPECT_NEAR(snail.LocalPosition().x - 1, 10 - (place - 1), 0.1f);
    EXPECT_EQ(snail.LocalScale().x, -facing);
    tests::RunSeconds(2);
    EXPECT_NEAR(snail.LocalPosition().x, place, 0.1f);
    EXPECT_EQ(snail.LocalScale().x, facing);
}

TEST(SceneryTest, WhatSwaysStaysAroundItsPlace) {
    engine::Transform& lamp = Move<HubArea::Sway>(R"({ "shift": [0, 0.5, 0], "seconds": 1 })");
    // The lamp rests at y = 2, and a shift of 0.5 to either side gives 1.5 and 2.5.
    float lowest = 2;
    float highest = 2;
    for (int i = 0; i < 600; ++i) {
        tests::RunFrames(1);
        lowest = std::min(lowest, lamp.LocalPosition().y);
        highest = std::max(highest, lamp.LocalPosition().y);
        EXPECT_EQ(lamp.LocalPosition().x, 1);
    }
    EXPECT_NEAR(lowest, 1.5f, 0.01f);
    EXPECT_NEAR(highest, 2.5f, 0.01f);
}
