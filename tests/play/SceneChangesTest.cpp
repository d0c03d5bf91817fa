#include <gtest/gtest.h>
#include <malloc.h>

#include <filesystem>

#include "engine/app/Application.h"
#include "engine/app/Frame.h"
#include "engine/base/Log.h"
#include "engine/content/Assets.h"
#include "engine/content/Scenes.h"
#include "engine/files/ContentFiles.h"
#include "engine/input/Touches.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "tests/Folder.h"
#include "tests/play/PresentScene.h"

namespace {

double MegabytesInUse() {
    const struct mallinfo2 memory = mallinfo2();
    return static_cast<double>(memory.uordblks + memory.hblkhd) / (1 << 20);
}

// Keeps the pictures and sounds that are in memory: to read them anew for every scene would take minutes.
void HoldAssets(std::vector<std::shared_ptr<engine::Asset>>& held) {
    for (const char* folder : {"pictures", "pages", "bundles", "data", "sounds", "skeletons", "toys"}) {
        for (const std::string& file : engine::ContentFiles::List(folder)) {
            if (std::shared_ptr<engine::Asset> asset = engine::Assets::FindHeld(file)) {
                held.push_back(std::move(asset));
            }
        }
    }
}

}  // namespace

// An impatient player goes to and fro between the title and Home and asks for everything more than once.
TEST(SceneChanges, LoadOnceForManyRequestsAndLeaveNothingBehind) {
    constexpr int CHANGES = 200;
    constexpr int WARM_UP = 20;
    const auto home = tests::MakeFolder();
    Playthrough::Driver driver{{.dataFolder = home}};
    tests::WaitForScene(driver, "Intro");

    std::vector<std::shared_ptr<engine::Asset>> held;
    engine::Tracked counter;
    int loads = 0;
    engine::LogWritten().Subscribe(&counter, [&](const engine::LogLine& line) {
        loads += line.text.starts_with("[SCENE LOADER]: Tracked previous scene");
    });
    double memoryAtFirst = 0;
    for (int change = 1; change <= CHANGES; ++change) {
        if (change <= 2) {
            HoldAssets(held);
        }
        if (change % 2 == 1) {
            driver.Tap("PlayButton");
            driver.Tap("PlayButton");
            tests::WaitForScene(driver, "Home");
        } else {
            // The key is still hammered when the title is there, which it would close.
            const auto isTitleOpen = [] {
                if (!tests::IsSceneOpen("Intro")) {
                    engine::BackPressed().Raise();
                }
                return tests::IsSceneOpen("Intro");
            };
            driver.WaitFor("the title", isTitleOpen, 20);
        }
        ASSERT_EQ(loads, change);
        ASSERT_FALSE(engine::Application::IsQuitting());
        if (change == WARM_UP) {
            memoryAtFirst = MegabytesInUse();
        }
    }
    constexpr double MOST_GROWTH = 0.5;
    EXPECT_LT(MegabytesInUse() - memoryAtFirst, MOST_GROWTH);
    EXPECT_EQ(engine::LoggedErrors(), 0);
    driver.Quit();
    std::filesystem::remove_all(home);
}

TEST(SceneChanges, BeginAsSlowlyOnAQuickDisplay) {
    const auto home = tests::MakeFolder();
    Playthrough::Driver driver{{.dataFolder = home}};
    tests::WaitForScene(driver, "Intro");
    engine::Application::SetFrameRate(120);
    bool isShown = false;
    Shared::TransitionController::Instance().ShowLoadingScreen(Enums::Scene::Home,
                                                               {engine::FOREVER, [&] { isShown = true; }});
    int frames = 0;
    for (; !isShown && frames < 200; ++frames) {
        engine::Frame::Run(1.0f / 120);
    }
    EXPECT_NEAR(frames, 2 * 0.55 * 120, 3);
    driver.Quit();
    std::filesystem::remove_all(home);
}
