/*
 * Times moving and drawing 100 to 10000 pets separately. Both benchmarks build their pets with
 * MakePet below one top object and destroy that at the end, so that no pets are left in the shared
 * world for the next.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Time.h"
#include "engine/draw/Camera.h"
#include "engine/objects/World.h"
#include "engine/skeleton/SkeletonRenderer.h"
#include "engine/skeleton/Skeletons.h"

/// What a frame costs with so many grown pets.
namespace {

using engine::SkeletonRenderer;

SkeletonRenderer& MakePet(engine::Object& top) {
    auto& pet = engine::Object::Create("pet", &top).Add<SkeletonRenderer>();
    // The skin and the animations are looked up by name in this data, so it has to come first.
    pet.SetData(engine::Assets::Open<engine::SkeletonData>("bundles/skeleton_animations/adult"));
    pet.GetSkeleton().SetSkin("Home/Momo");
    pet.Play("LeftWalk", true);
    pet.Play("Idle", true, 1);
    return pet;
}

void UpdateSkeletons(benchmark::State& state) {
    engine::Object& top = engine::Object::Create("top");
    for (int i = 0; i < state.range(0); ++i) {
        MakePet(top);
    }
    for (auto _ : state) {
        engine::Time::Advance(engine::Time::STEP);
        engine::Skeletons::Update();
    }
    top.DestroyNow();
    engine::World::Instance().RemoveDestroyed();
}
BENCHMARK(UpdateSkeletons)->Arg(100)->Arg(1000)->Arg(10000)->Unit(benchmark::kMicrosecond);

void DrawSkeletons(benchmark::State& state) {
    engine::Object& top = engine::Object::Create("top");
    std::vector<SkeletonRenderer*> pets;
    for (int i = 0; i < state.range(0); ++i) {
        pets.push_back(&MakePet(top));
    }
    const engine::Camera camera;
    engine::DrawList list;
    for (auto _ : state) {
        // Without this the list would grow with each iteration. No skeleton is updated here, so
        // the time is that of the bounds and the drawing alone.
        list.Clear();
        for (SkeletonRenderer* pet : pets) {
            benchmark::DoNotOptimize(pet->WorldBounds());
            pet->Draw(list, camera);
        }
    }
    top.DestroyNow();
    engine::World::Instance().RemoveDestroyed();
}
BENCHMARK(DrawSkeletons)->Arg(100)->Arg(1000)->Arg(10000)->Unit(benchmark::kMicrosecond);

}  // namespace
