#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>
#include <filesystem>

#include "engine/app/Frame.h"
#include "engine/base/Time.h"
#include "engine/draw/Drawing.h"
#include "engine/input/Touches.h"
#include "engine/objects/World.h"
#include "engine/skeleton/Skeletons.h"
#include "game/Enums/ClothType.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/DressUpDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "tests/Folder.h"
#include "tests/bench/Allocations.h"
#include "tests/play/PresentScene.h"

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

/// The most pets that are ever shown, all dressed.
void FillHome() {
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    SavedData::CharsSavedDataManagerBase& chars = saved.CharsData();
    for (int i = 0; i < 45; ++i) {
        const Enums::PombitType kind = chars.AreaPombits()[i % 5];
        const Enums::CharType form = i < 25 ? Enums::CharType::Adult : Enums::CharType::Blob;
        form == Enums::CharType::Adult ? chars.AddAdult(kind) : chars.AddBlob(kind);
        SavedData::DressUpDataManagerBase& outfits = saved.DressUpData();
        outfits.SaveOutfit(form, outfits.AddNewClothSet(kind, form),
                           {{Enums::ClothType::HatBeanie, "beanie_stripes"},
                            {Enums::ClothType::Shirt, "shirt_star"},
                            {Enums::ClothType::Shoes, "shoes_rainboots"}});
    }
}

/// The rules of the hub, beside the mere movement of its pets. They may cost twice as much as that.
void CompareWithSkeletons(benchmark::State& state) {
    constexpr int FRAMES = 600;
    double worst = 0;
    const auto measure = [&](void (*run)()) {
        double sum = 0;
        worst = 0;
        for (int i = 0; i < FRAMES; ++i) {
            const double start = ThreadMilliseconds();
            run();
            const double time = ThreadMilliseconds() - start;
            sum += time;
            worst = std::max(worst, time);
        }
        return sum / FRAMES;
    };
    state.counters["45 pets ms"] = measure([] { engine::Frame::Run(engine::Time::STEP); });
    state.counters["45 pets worst ms"] = worst;
    auto& pets = tests::FindInScene<HubArea::PombitsManager>();
    for (HubArea::CharControllerBase* pet : pets.Pombits()) {
        pet->Animator().PlayAnimation(Animation::CharAnimations::LeftWalk, true);
    }
    state.counters["their skeletons ms"] = measure([] {
        engine::Time::Advance(engine::Time::STEP);
        engine::Skeletons::Update();
    });
}

void SceneFrames(benchmark::State& state) {
    const auto home = tests::MakeFolder();
    Playthrough::Driver driver{{.dataFolder = home}};
    driver.OpenWindow();
    const auto waitFor = [&](const std::string& scene) {
        tests::WaitForScene(driver, scene);
        driver.Run(1);
    };
    for (auto _ : state) {
        waitFor("Intro");
        MeasureFrames(state, "title");
        driver.Tap("PlayButton");
        waitFor("Home");
        MeasureFrames(state, "home");
        SavedData::SavedDataManager::Instance().HubData().energy.SetEnergy(3);
        tests::LeaveFor(Enums::Scene::ClawMinigame);
        waitFor("ClawMinigame");
        driver.Run(6);  // until the machine is full
        MeasureFrames(state, "claw machine");
        engine::BackPressed().Raise();
        waitFor("Home");

        FillHome();
        engine::BackPressed().Raise();
        waitFor("Intro");
        driver.Tap("PlayButton");
        waitFor("Home");
        MeasureFrames(state, "full home");
        CompareWithSkeletons(state);
    }
    driver.Quit();
    engine::World::Instance().ActivateScene();  // an empty one, for the benchmarks that come after this
    std::filesystem::remove_all(home);
}
BENCHMARK(SceneFrames)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
