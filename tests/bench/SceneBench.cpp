#include <benchmark/benchmark.h>
#include <unistd.h>

#include <algorithm>
#include <ctime>
#include <filesystem>

#include "engine/app/Frame.h"
#include "engine/base/Time.h"
#include "engine/content/Scenes.h"
#include "engine/draw/Drawing.h"
#include "engine/objects/World.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "tests/bench/Allocations.h"
#include "tools/playthrough/Driver.h"

/// What a frame of the real game costs this thread: its update and its drawing, without the graphics chip's
/// own work. The worst of 600 frames must stay below 12 ms, and memory is asked for only when something comes
/// or goes.
namespace {

double ThreadMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

void MeasureFrames(benchmark::State& state, const std::string& scene) {
    constexpr int FRAMES = 600;
    engine::Drawing::DrawFrame();  // hands the pictures to the graphics chip
    std::vector<double> frames;
    frames.reserve(FRAMES);
    const long allocations = Allocations();
    for (int i = 0; i < FRAMES; ++i) {
        const double start = ThreadMilliseconds();
        engine::Frame::Run(engine::Time::STEP);
        engine::Drawing::DrawFrame();
        frames.push_back(ThreadMilliseconds() - start);
    }
    state.counters[scene + " allocations"] = static_cast<double>(Allocations() - allocations);
    std::ranges::sort(frames);
    state.counters[scene + " median ms"] = frames[frames.size() / 2];
    state.counters[scene + " worst ms"] = frames.back();
}

void SceneFrames(benchmark::State& state) {
    const auto home = std::filesystem::temp_directory_path() / ("bench" + std::to_string(getpid()));
    Playthrough::Driver driver{{.dataFolder = home}};
    const auto waitFor = [&](const std::string& scene) {
        const auto isOpen = [&] {
            return engine::Scenes::Current() == scene &&
                   !Shared::TransitionController::Instance().IsOverlayVisible();
        };
        driver.WaitFor(scene, isOpen, 20);
        driver.Run(1);
    };
    for (auto _ : state) {
        waitFor("Intro");
        MeasureFrames(state, "title");
        driver.Tap("PlayButton");
        waitFor("Home");
        MeasureFrames(state, "home");
    }
    driver.Quit();
    engine::World::Instance().ActivateScene();  // an empty one, for the benchmarks that come after this
    std::filesystem::remove_all(home);
}
BENCHMARK(SceneFrames)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
