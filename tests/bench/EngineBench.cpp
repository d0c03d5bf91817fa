/*
 * Times one frame of three engine parts, each with 100, 1000 and 10000 items: components, tweens
 * and routines. Each benchmark builds its items, advances the clock by one step per iteration,
 * runs the part, and then clears up, since the world and the tween runner are shared with the
 * benchmarks that follow.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Time.h"
#include "engine/objects/Transform.h"
#include "engine/objects/World.h"
#include "engine/tweens/TweenRunner.h"

/// What a frame costs with so many things of one sort. Each must stay well below the 16 ms of a frame.
namespace {

using engine::Object;
using engine::World;

class Spinner : public engine::Component {
private:
    void Update() override { GetTransform().SetLocalPosition({engine::Time::Delta(), 0, 0}); }
};

class Waiter : public engine::Component {
public:
    // Never ends by itself, so the number of routines stays the same in all iterations.
    engine::Routine Wait() {
        while (true) {
            co_yield engine::NextFrame;
        }
    }
};

void NextFrame() {
    engine::Time::Advance(engine::Time::STEP);
}

void UpdateObjects(benchmark::State& state) {
    World& world = World::Instance();
    Object& top = Object::Create("top");
    for (int i = 0; i < state.range(0); ++i) {
        Object::Create("each", &top).Add<Spinner>();
    }
    for (auto _ : state) {
        NextFrame();
        world.StartNewComponents();
        world.UpdateComponents();
        world.LateUpdateComponents();
        world.RemoveDestroyed();
    }
    // All objects hang below top, so destroying it takes them along.
    top.DestroyNow();
    world.RemoveDestroyed();
}
// Shown in microseconds: the 16 ms of a frame are 16000.
BENCHMARK(UpdateObjects)->Arg(100)->Arg(1000)->Arg(10000)->Unit(benchmark::kMicrosecond);

void RunTweens(benchmark::State& state) {
    Object& thing = Object::Create("thing");
    for (int i = 0; i < state.range(0); ++i) {
        // -1 loops without end; a tween that finished after its one second would leave later
        // iterations with less to do.
        thing.GetTransform().TweenLocalPosition({1, 2, 3}, 1).SetLoops(-1, engine::Loop::Yoyo);
    }
    for (auto _ : state) {
        NextFrame();
        engine::TweenRunner::Instance().Update();
    }
    engine::TweenRunner::Instance().KillAll();
    engine::TweenRunner::Instance().Update();
    thing.DestroyNow();
}
BENCHMARK(RunTweens)->Arg(100)->Arg(1000)->Arg(10000)->Unit(benchmark::kMicrosecond);

void RunRoutines(benchmark::State& state) {
    auto& waiter = Object::Create("waiter").Add<Waiter>();
    for (int i = 0; i < state.range(0); ++i) {
        waiter.StartRoutine(waiter.Wait());
    }
    for (auto _ : state) {
        NextFrame();
        World::Instance().routines.Update();
    }
    waiter.Owner().DestroyNow();
    World::Instance().routines.Update();
}
BENCHMARK(RunRoutines)->Arg(100)->Arg(1000)->Arg(10000)->Unit(benchmark::kMicrosecond);

}  // namespace
