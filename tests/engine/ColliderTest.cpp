#include <gmock/gmock.h>

#include "engine/colliders/BoxCollider.h"
#include "engine/colliders/Colliders.h"
#include "engine/interface/PointerEvents.h"
#include "engine/objects/Transform.h"

using engine::Object;
using engine::Vec3;

TEST(Collider, FingersFindTheNearestThingUnderThem) {
    engine::Colliders::Register();
    auto& camera = Object::Create("camera").Add<engine::Camera>();
    camera.GetTransform().SetPosition({0, 0, -10});
    auto& near = Object::Create("near").Add<engine::BoxCollider>();
    near.size = {2, 1, 1};
    near.GetTransform().SetEuler({0, 0, 90});
    auto& far = Object::Create("far").Add<engine::BoxCollider>();
    far.size = {6, 6, 1};
    far.GetTransform().SetPosition({0, 0, 4});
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
