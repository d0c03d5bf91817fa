/*
 * Plays particle systems, streaks and lines without a window. The tests set up an effect, let
 * frames or seconds pass, and then count its particles or points or read the corners that Draw
 * puts into a list. The fixture brings the camera, an object for the effect and the list, all new
 * for each test. Whoever draws a second time clears the list first, so that the corners at its
 * front are the new ones.
 */
#include <gmock/gmock.h>

#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/effects/Line.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/effects/Streak.h"
#include "engine/objects/Transform.h"
#include "tests/engine/Stage.h"

using engine::Object;
using engine::ParticleSystem;
using engine::Vec3;
using tests::RunFrames;
using tests::RunSeconds;

namespace {

struct EffectsTest : testing::Test {
    engine::Camera& camera = Object::Create("camera").Add<engine::Camera>();
    engine::Transform& transform = Object::Create("effect").GetTransform();
    engine::DrawList list;

    EffectsTest() { camera.GetTransform().SetPosition({0, 0, -10}); }

    // Ten particles at the start of a run of half a second. Both ends of each range are equal, so
    // chance has no part in the counts.
    ParticleSystem& AddSystem(Object& object) {
        auto& system = object.Add<ParticleSystem>();
        system.bursts = {{0, {10, 10}}};
        system.duration = 0.5f;
        system.lifetime = {1, 1};
        return system;
    }

    // Corners 0 and 2 lie opposite each other, so their mean is the middle.
    static Vec3 Centre(const engine::Vertex* quad) { return (quad[0].position + quad[2].position) / 2.0f; }
};

}  // namespace

TEST_F(EffectsTest, GivesOffBurstsAndASteadyStreamAndTellsWhenItHasStopped) {
    ParticleSystem& system = AddSystem(transform.Owner());
    ParticleSystem& below = AddSystem(Object::Create("below", &transform.Owner()));
    below.lifetime = {1.5f, 1.5f};
    // One that is switched off must not keep the others waiting.
    AddSystem(Object::Create("off", &transform.Owner())).SetEnabled(false);
    system.rate = 20;
    int stops = 0;
    system.Stopped.Subscribe(&transform, [&] { ++stops; });
    EXPECT_TRUE(system.HasStopped());
    system.Play();
    RunFrames(1);
    EXPECT_EQ(system.Count(), 10);
    RunSeconds(0.5f);
    // Ten from the burst and 20 * 0.5 = 10 from the stream.
    EXPECT_NEAR(system.Count(), 20, 1);
    EXPECT_FALSE(system.IsEmitting());
    RunSeconds(0.75f);
    // After 1.25 seconds only those born between 0.25 and 0.5 still live: 20 * 0.25 = 5.
    EXPECT_NEAR(system.Count(), 5, 1);
    RunSeconds(0.25f);
    EXPECT_EQ(system.Count(), 0);
    // Its own particles are gone, but those of the system below live half a second longer, and a
    // system has stopped only when those below it have too.
    EXPECT_FALSE(system.HasStopped());
    RunSeconds(0.1f);
    EXPECT_TRUE(system.HasStopped());
    EXPECT_EQ(stops, 1);
}

TEST_F(EffectsTest, LoopsUntilStoppedAndLetsTheRestFly) {
    ParticleSystem& system = AddSystem(transform.Owner());
    system.isLooping = true;
    system.isPrewarmed = true;
    system.limit = 15;
    system.Play();
    // No frame has run yet: a prewarmed system starts as if it had been playing already.
    EXPECT_GE(system.Count(), 10);
    RunSeconds(3);
    // Bursts of ten every half second, living for a second, would make 20, so the limit is what
    // holds the count.
    EXPECT_EQ(system.Count(), 15);
    system.Stop();
    RunSeconds(0.2f);
    EXPECT_GT(system.Count(), 0);
    RunSeconds(1);
    EXPECT_TRUE(system.HasStopped());
    system.Play();
    RunFrames(1);
    system.Owner().SetActive(false);
    // Switching off drops the particles at once, where Stop lets them live out their time.
    EXPECT_EQ(system.Count(), 0);
}

TEST_F(EffectsTest, ParticlesStayBehindOrComeAlong) {
    engine::Transform& carrier = Object::Create("carrier").GetTransform();
    const std::pair<bool, float> cases[] = {{false, 0.0f}, {true, 5.0f}};
    for (const auto& [isAttached, x] : cases) {
        ParticleSystem& system = AddSystem(Object::Create("effect"));
        system.isAttached = isAttached;
        system.speed = {0, 0};
        system.Play();
        RunFrames(1);
        system.GetTransform().SetPosition({5, 0, 0});
        list.Clear();
        system.Draw(list, camera);
        // Ten particles with four corners each.
        ASSERT_EQ(list.Vertices().size(), 40);
        EXPECT_FLOAT_EQ(Centre(list.Vertices().data()).x, x);
    }
    ParticleSystem& system = AddSystem(transform.Owner());
    system.SetSpace(&carrier);
    system.speed = {0, 0};
    transform.SetPosition({1, 0, 0});
    system.Play();
    RunFrames(1);
    carrier.SetPosition({0, 2, 0});
    list.Clear();
    system.Draw(list, camera);
    // Born at x = 1, the particles then follow the carrier two units up, though their own object
    // stays.
    EXPECT_EQ(Centre(list.Vertices().data()), Vec3(1, 2, 0));
}

TEST_F(EffectsTest, ChangesOverItsLifeAndGrowsWithItsObject) {
    ParticleSystem& system = AddSystem(transform.Owner());
    system.speed = {0, 0};
    system.sizeOverLife = {{0, 0}, {0.5f, 1}, {1, 1}};
    system.alphaOverLife = {{0.5f, 1}, {1, 0}};
    transform.SetScale(2);
    system.Play();
    RunFrames(1);
    const auto drawn = [&] {
        list.Clear();
        system.Draw(list, camera);
        return std::pair(list.Vertices()[1].position.y - list.Vertices()[0].position.y,
                         list.Vertices()[0].color.a / 255.0f);
    };
    RunSeconds(0.25f);
    // At a quarter of its life the size is halfway from 0 to 1, and the object's scale of 2 makes
    // that 1. The alpha keeps its first value until half of the life is over.
    EXPECT_NEAR(drawn().first, 1, 0.05f);
    EXPECT_FLOAT_EQ(drawn().second, 1);
    RunSeconds(0.5f);
    EXPECT_NEAR(drawn().first, 2, 0.05f);
    EXPECT_NEAR(drawn().second, 0.5f, 0.05f);
}

TEST_F(EffectsTest, AStreakFollowsItsObjectAndBeginsEmpty) {
    auto& streak = transform.Owner().Add<engine::Streak>();
    streak.duration = 0.2f;
    for (int i = 0; i < 30; ++i) {
        transform.SetPosition({static_cast<float>(i) * 0.1f, 0, 0});
        RunFrames(1);
    }
    // Twelve points in 0.2 seconds fit 60 frames a second. The object ends at 2.9, so the oldest
    // point is near 2.9 - 12 * 0.1 = 1.7.
    EXPECT_NEAR(static_cast<double>(streak.Points().size()), 12, 1);
    EXPECT_NEAR(streak.Points().front().position.x, 1.7f, 0.11f);
    streak.Draw(list, camera);
    const engine::Vertex& end = list.Vertices().back();
    EXPECT_FLOAT_EQ(std::abs(end.position.y), 0.5f);
    transform.Owner().SetActive(false);
    transform.SetPosition({50, 0, 0});
    transform.Owner().SetActive(true);
    RunFrames(1);
    // A streak that kept its old points would draw a band across the jump to x = 50.
    EXPECT_EQ(streak.Points().size(), 1);
}

TEST_F(EffectsTest, ALineShowsItsFullWidthAndItsWholePicture) {
    auto& line = transform.Owner().Add<engine::Line>();
    line.width = 0.5f;
    line.points = {{0, 0, 0}, {0, 1, 0}, {0, 4, 0}};
    line.Draw(list, camera);
    ASSERT_EQ(list.Vertices().size(), 8);
    EXPECT_FLOAT_EQ(std::abs(list.Vertices()[0].position.x), 0.25f);
    // The middle point is 1 along a line of length 4, so a quarter of the picture is used up
    // there, however many points there are.
    EXPECT_FLOAT_EQ(list.Vertices()[2].uv.x, 0.25f);
    EXPECT_FLOAT_EQ(list.Vertices()[6].uv.x, 1);
    EXPECT_EQ(line.WorldBounds().max.y, 4);
}
