#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/files/DataFiles.h"
#include "framework/Base/SavedData.h"
#include "tests/Folder.h"

/// What a save costs the frame in which it happens. It must stay below a quarter of the 16 ms of a frame; the
/// writing itself is done by the workers and not counted.
namespace {

namespace SavedData = Varnholt::SavedData;

void Save(benchmark::State& state) {
    const auto home = tests::MakeFolder();
    engine::DataFiles::SetHome(home);
    SavedData::Init(true);
    SavedData::Clear();
    for (int i = 0; i < state.range(0); ++i) {
        SavedData::SetJSON("Area_Home_Something" + std::to_string(i),
                           R"({"type":3,"amount":2,"name":"a small record"})");
    }
    for (auto _ : state) {
        SavedData::Save();
        state.PauseTiming();
        SavedData::WaitUntilSaved();
        state.ResumeTiming();
    }
    std::filesystem::remove_all(home);
}
BENCHMARK(Save)->Arg(100)->Arg(1000)->Arg(5000)->Unit(benchmark::kMillisecond)->Iterations(50);

void SetValue(benchmark::State& state) {
    SavedData::Init();
    int value = 0;
    for (auto _ : state) {
        SavedData::SetInt("Coins", ++value);
    }
}
BENCHMARK(SetValue)->Unit(benchmark::kMicrosecond);

}  // namespace
