/*
 * Checks how rays, searches and trigger areas meet boxes, spheres and capsules. Make places an
 * object with one collider; the tests then ask that collider through Meet, or let Colliders and
 * PointerEvents search among those that are running. These are shared by all tests, so
 * ColliderTest destroys them after each one. Areas tell of comers and leavers when a frame runs,
 * so their test runs one after each change.
 */
#include <gmock/gmock.h>

#include "engine/colliders/BoxCollider.h"
#include "engine/colliders/Colliders.h"
#include "engine/colliders/RoundCollider.h"
#include "engine/colliders/TriggerAreaEvent.h"
#include "engine/interface/PointerEvents.h"
#include "engine/objects/Transform.h"
#include "tests/engine/Stage.h"

using engine::Collider;
using engine::CollisionLayer;
using engine::Object;
using engine::Vec3;
using engine::Colliders::FindNearest;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

// Stands for a miss. A hit cannot be mistaken for it, as distances along a ray begin at 0.
constexpr float NEVER = -1;

template <class T>
T& Make(const std::string& name, Vec3 place, CollisionLayer layer = CollisionLayer::Default) {
    T& made = Object::Create(name).Add<T>();
    made.GetTransform().SetPosition(place);
    made.layer = layer;
    return made;
}

// The ray starts ten before the middle and runs along z, so a surface at z = -0.5 is met at 9.5.
float MeetFromFront(const Collider& collider, float x, float y) {
    return collider.Meet({{x, y, -10}, {0, 0, 1}}).value_or(NEVER);
}

class ColliderTest : public testing::Test {
protected:
    void TearDown() override {
        // Goes through a copy, because destroying an owner changes the list of running colliders.
        for (const Collider* each : std::vector(Collider::Running())) {
            each->Owner().DestroyNow();
        }
    }
};

}  // namespace

TEST_F(ColliderTest, FingersFindTheNearestThingUnderThem) {
    engine::Colliders::Register();
    auto& camera = Object::Create("camera").Add<engine::Camera>();
    camera.GetTransform().SetPosition({0, 0, -10});
    auto& near = Make<engine::BoxCollider>("near", Vec3(0));
    near.size = {2, 1, 1};
    // Turned upright, the box reaches 1 up but only 0.5 to the side: a finger at height 0.9 hits
    // it, one at x = 0.6 passes by to "far".
    near.GetTransform().SetEuler({0, 0, 90});
    Make<engine::BoxCollider>("far", {0, 0, 4}).size = {6, 6, 1};
    // Lies nearest to the camera, but fingers must pass through areas.
    Make<engine::SphereCollider>("pool", {0, 0, -5}, CollisionLayer::Areas);
    const auto find = [&](Vec3 place) {
        const auto hit = engine::PointerEvents::HitAt(engine::Vec2(camera.WorldToScreen(place)));
        return hit ? hit.object->Name() : "";
    };
    EXPECT_EQ(find({0, 0.9f, -0.5f}), "near");
    EXPECT_EQ(find({0.6f, 0, -0.5f}), "far");
    EXPECT_EQ(find({5, 0, 3.5f}), "");
    near.SetEnabled(false);
    EXPECT_EQ(find({0, 0.9f, -0.5f}), "far");
    EXPECT_NEAR(near.WorldBounds().max.y, 1, 1e-5);
}

TEST_F(ColliderTest, RoundOnesGrowWithTheirObjectAndStayRound) {
    auto& ball = Make<engine::SphereCollider>("ball", {1, 0, 0});
    // The largest scale counts on all sides, so the radius of 0.5 becomes 1. At x = 1.6, 0.6 from
    // the middle, the surface lies sqrt(1 - 0.36) = 0.8 in front of it.
    ball.GetTransform().SetScale({1, 2, 1});
    EXPECT_FLOAT_EQ(MeetFromFront(ball, 1, 0), 9);
    EXPECT_FLOAT_EQ(MeetFromFront(ball, 1.6f, 0), 10 - 0.8f);
    EXPECT_FLOAT_EQ(MeetFromFront(ball, 2.1f, 0), NEVER);
    EXPECT_EQ(ball.WorldBounds().max, Vec3(2, 1, 1));

    auto& roll = Make<engine::CapsuleCollider>("roll", Vec3(0));
    roll.height = 4;
    // The roll now lies along x: straight up to 1.5 on both sides, then round up to 2. At x = 1.8
    // the ray is 0.3 beyond the straight part, and sqrt(0.25 - 0.09) = 0.4 gives 9.6.
    roll.GetTransform().SetEuler({0, 0, 90});
    const struct {
        float x, y, distance;
    } cases[] = {{0, 0, 9.5f}, {1.4f, 0.3f, 9.6f}, {1.8f, 0, 9.6f}, {2.1f, 0, NEVER}, {0, 0.6f, NEVER}};
    for (const auto& [x, y, distance] : cases) {
        EXPECT_NEAR(MeetFromFront(roll, x, y), distance, 1e-4) << x << " " << y;
    }
    EXPECT_FLOAT_EQ(*roll.Meet({{-5, 0.3f, 0}, {1, 0, 0}}), 5 - 1.9f);
    // A ray that starts inside meets at once.
    EXPECT_EQ(roll.Meet({{1, 0, 0}, {1, 0, 0}}), 0);
    // With the turn this axis points up, so y = 1.8 now meets the round end.
    roll.direction = engine::Axis::X;
    EXPECT_NEAR(MeetFromFront(roll, 0, 1.8f), 9.6f, 1e-4);
}

TEST_F(ColliderTest, SearchesLookAtKindTagAndReach) {
    auto& pet = Make<engine::SphereCollider>("pet", {0, 0, 1}, CollisionLayer::Chars);
    pet.Owner().tag = "Character";
    auto& food = Make<engine::SphereCollider>("food", {0, 0, 3}, CollisionLayer::Chars);
    food.Owner().tag = "Food";
    auto& toy = Make<engine::BoxCollider>("toy", {0, 0, 6}, CollisionLayer::Toys);
    const engine::Camera::Ray ray{Vec3(0), {0, 0, 1}};
    EXPECT_EQ(FindNearest(ray, 30, {}).collider, &pet);
    EXPECT_EQ(FindNearest(ray, 30, {CollisionLayer::Chars, "Food"}).collider, &food);
    EXPECT_EQ(FindNearest(ray, 30, {CollisionLayer::Toys}).collider, &toy);
    // The front of the toy is at 5.5, just out of reach.
    EXPECT_FALSE(FindNearest(ray, 5, {CollisionLayer::Toys}));
    EXPECT_EQ(FindNearest(ray, 30, {}, [&](const Collider& each) { return &each != &pet; }).collider, &food);

    std::vector<engine::ColliderHit> hits;
    engine::Colliders::FindAlong(ray, 5, {}, hits);
    EXPECT_EQ(hits.size(), 2);
    std::vector<Collider*> found;
    // The pet is too far away, but the food is 0.9 from here, less than both radii together.
    engine::Colliders::FindWithin({0, 0.9f, 3}, 0.5f, {}, found);
    EXPECT_THAT(found, UnorderedElementsAre(&food));
    toy.GetTransform().SetPosition({0, 1, 3});
    // The same list is handed in again and food is expected once, so a search must replace what
    // was found before.
    engine::Colliders::FindWithin({0, 0.9f, 3}, 0.5f, {}, found);
    EXPECT_THAT(found, UnorderedElementsAre(&food, &toy));
}

TEST_F(ColliderTest, AreasTellWhoComesAndWhoLeaves) {
    auto& pool = Make<engine::BoxCollider>("pool", Vec3(0), CollisionLayer::Areas);
    pool.size = {4, 1, 2};
    // The turn decides about tulli: 1.7 from the middle along the short side is outside, the same
    // distance along the long side is inside. Unturned, the pool would hold both places.
    pool.GetTransform().SetEuler({0, 45, 0});
    auto& area = pool.Owner().Add<engine::TriggerAreaEvent>();
    area.TriggerEnter.Subscribe(&area, [](Collider& who) { tests::Notes().push_back(who.Name() + " in"); });
    area.TriggerExit.Subscribe(&area, [](Collider& who) { tests::Notes().push_back(who.Name() + " out"); });
    auto& momo = Make<engine::SphereCollider>("momo", {9, 0, 0});
    auto& tulli = Make<engine::CapsuleCollider>("tulli", {1.2f, 0, 1.2f});
    const auto notesOfAFrame = [] {
        tests::RunFrames(1);
        return tests::TakeNotes();
    };
    EXPECT_THAT(notesOfAFrame(), ElementsAre());
    tulli.GetTransform().SetPosition({1.2f, 0, -1.2f});
    // A tween without duration has to arrive before the areas are looked at in this frame.
    momo.GetTransform().TweenPosition({0, 0, 0}, 0);
    EXPECT_THAT(notesOfAFrame(), ElementsAre("momo in", "tulli in"));
    EXPECT_THAT(notesOfAFrame(), ElementsAre());
    momo.SetEnabled(false);
    EXPECT_THAT(notesOfAFrame(), ElementsAre("momo out"));
    // Whoever is inside is told to have left when the area is switched off, and to have come when
    // it is on again.
    pool.Owner().SetActive(false);
    EXPECT_THAT(notesOfAFrame(), ElementsAre("tulli out"));
    pool.Owner().SetActive(true);
    EXPECT_THAT(notesOfAFrame(), ElementsAre("tulli in"));
    // One that is destroyed leaves without a note.
    tulli.Owner().Destroy();
    EXPECT_THAT(notesOfAFrame(), ElementsAre());
    EXPECT_THAT(notesOfAFrame(), ElementsAre());
}
