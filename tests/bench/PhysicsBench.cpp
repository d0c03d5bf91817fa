/*
 * Times the physics of 150 round prizes between a floor and two walls, once kept in motion and
 * once at rest. The argument chooses: 1 starts timing at the drop and throws the prizes up again
 * now and then, 0 first runs 900 untimed frames so that they lie still.
 */
#include <benchmark/benchmark.h>

#include "engine/app/Frame.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/physics/BodyShape.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"

/// What a full claw machine costs. Falling prizes must stay below 2 ms a frame; at rest they cost nothing.
namespace {

using engine::Object;
using engine::Vec2;

constexpr int PRIZES = 150;

engine::BoxShape& AddWall(Object& stage, engine::Vec3 place, Vec2 size) {
    Object& wall = Object::Create("wall", &stage);
    // Inactive until the size is set, so that the shape does not come to life with its default
    // one.
    wall.SetActive(false);
    wall.GetTransform().SetPosition(place);
    auto& shape = wall.Add<engine::BoxShape>();
    shape.size = size;
    wall.SetActive(true);
    return shape;
}

void MovePrizes(benchmark::State& state) {
    const bool isFalling = state.range(0) == 1;
    Object& stage = Object::Create("stage");
    AddWall(stage, {0, -1, 0}, {24, 2});
    AddWall(stage, {-13, 10, 0}, {2, 40});
    AddWall(stage, {13, 10, 0}, {2, 40});
    std::vector<engine::RigidBody*> prizes;
    for (int i = 0; i < PRIZES; ++i) {
        Object& prize = Object::Create("prize", &stage);
        // Rows of 20, with small shifts so that they do not stack exactly: prize 47 is at x = 7 -
        // 9.5 + 0.2 = -2.3 and y = 2 + 2 = 4.
        prize.GetTransform().SetPosition({i % 20 - 9.5f + 0.1f * static_cast<float>(i % 3), 2 + i / 20, 0});
        prize.GetTransform().SetScale(engine::Random::Between(0.6f, 1));
        prize.Add<engine::CircleShape>();
        prizes.push_back(&prize.Add<engine::RigidBody>());
    }
    const auto run = [](int frames) {
        for (int i = 0; i < frames; ++i) {
            engine::Time::Advance(engine::Time::STEP);
            engine::Physics::Update();
        }
    };
    constexpr int UNTIL_ALL_REST = 900;
    run(isFalling ? 0 : UNTIL_ALL_REST);
    int frame = 0;
    for (auto _ : state) {
        // A throw every 60 frames keeps them from coming to rest; the timer is paused meanwhile,
        // so only the physics counts.
        if (isFalling && ++frame % 60 == 0) {
            state.PauseTiming();
            for (engine::RigidBody* each : prizes) {
                each->SetVelocity({engine::Random::Between(-4, 4), 8});
            }
            state.ResumeTiming();
        }
        run(1);
    }
    stage.DestroyNow();
}
BENCHMARK(MovePrizes)->ArgNames({"falling"})->Arg(1)->Arg(0)->Unit(benchmark::kMicrosecond);

}  // namespace
