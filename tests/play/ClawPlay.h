#pragma once

#include <gmock/gmock.h>

#include <filesystem>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "game/ClawMinigame/Claws/ClawControllerBase.h"
#include "game/ClawMinigame/Items/ItemsManager.h"
#include "game/ClawMinigame/Level/LevelFile.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "tests/Folder.h"
#include "tests/play/PresentScene.h"
#include "tests/play/Setting.h"

namespace tests {

/// A child at the claw machine that goes for the capsules, and plays as long as there is energy.
class ClawPlay : public testing::Test {
protected:
    using ItemBase = ClawMinigame::ItemBase;
    using Level = ClawMinigame::ClawSaveableItemsData;

    ~ClawPlay() override {
        driver.Quit();
        std::filesystem::remove_all(home);
    }

    void Enter(Enums::HubAreaType area, int energy) {
        GoToTitle();
        Saved().PlayerData().SetCurrentArea(area);
        Saved().HubData().energy.SetEnergy(static_cast<float>(energy));
        GoTo(Enums::Scene::ClawMinigame);
    }

    /// The machine of Home as an earlier visit has left it.
    void Enter(Level level, int energy) {
        GoToTitle();
        level.initialItemsCount =
            std::max(level.initialItemsCount, static_cast<int>(level.savedItems.size()));
        ClawMinigame::LevelFile(Enums::HubAreaType::Home).Write(level);
        Enter(Enums::HubAreaType::Home, energy);
    }

    void GoToTitle() {
        if (engine::Scenes::Current() == "ClawMinigame") {
            GoTo(Enums::Scene::Intro);
        }
        WaitFor("Intro");
    }

    void GoTo(Enums::Scene scene) { tests::GoTo(driver, scene); }
    void WaitFor(const std::string& scene) { WaitForScene(driver, scene); }

    static SavedData::SavedDataManager& Saved() { return SavedData::SavedDataManager::Instance(); }
    static int Energy() { return Saved().HubData().energy.AccumulatedEnergy(); }
    static const engine::Object& Root() { return engine::World::Instance().SceneRoot(); }
    static ClawMinigame::ClawControllerBase& Claw() {
        return *Playthrough::Driver::Find("Claw")->Get<ClawMinigame::ClawControllerBase>();
    }

    /// Those that lie free: neither in ice nor in a bubble, nor held.
    static std::vector<ItemBase*> Items() {
        const auto& container = Root().GetInChildren<ClawMinigame::ItemsManager>()->ItemsContainer();
        std::vector<ItemBase*> items = container.Owner().GetAllInChildren<ItemBase>();
        std::erase_if(items, [](const ItemBase* each) { return each->IsDeactivated(); });
        return items;
    }

    static bool IsFree() {
        return engine::Scenes::Current() == "ClawMinigame" &&
               !Shared::TransitionController::Instance().IsOverlayVisible() &&
               Playthrough::Driver::Find("Claw") && !Claw().IsTransitioning() &&
               !Claw().IsCollectingItems() &&
               !Root().GetInChildren<ClawMinigame::ItemsManager>()->IsPlayingRefillAnimation();
    }

    /// Over this place of the x axis, as near as the walls allow.
    void DriveTo(float x) {
        constexpr float REACH = 10.25f;
        x = std::clamp(x, -REACH, REACH);
        for (int i = 0; i < 6 && std::abs(Claw().Position().x - x) > 0.7f; ++i) {
            const engine::Vec2 point(engine::Camera::Main()->WorldToScreen({x, 2, 0}));
            const float width = engine::Camera::Main()->PixelSize().x;
            driver.Press(engine::Vec2(std::clamp(point.x, width * 0.05f, width * 0.95f), point.y));
            driver.Release();
            driver.Run(1.2f);
        }
    }

    /// Until the claw is free again, or the machine is left.
    void Grab() {
        const double start = engine::Time::Now();
        driver.Tap("GrabButton");
        driver.WaitFor(
            "the end of the grab",
            [] {
                return IsFree() || engine::Scenes::Current() != "ClawMinigame" ||
                       Shared::TransitionController::Instance().IsOverlayVisible();
            },
            12);
        longestTurn = std::max(longestTurn, engine::Time::Now() - start);
    }

    /// Drives over the highest capsule and grabs. False when the game was over before.
    bool PlayTurn() {
        driver.WaitFor(
            "a claw that is free", [] { return IsFree() || engine::Scenes::Current() != "ClawMinigame"; },
            40);
        if (!IsFree()) {
            return false;
        }
        const ItemBase* aim = nullptr;
        for (const ItemBase* each : Root().GetAllInChildren<ItemBase>()) {  // those in the ice, too
            const bool isCapsule =
                each->Type() == ClawMinigame::ItemType::Egg || each->Type() == ClawMinigame::ItemType::Cloth;
            if (isCapsule && !each->IsDeactivated() && (!aim || each->Position().y > aim->Position().y)) {
                aim = each;
            }
        }
        DriveTo(aim ? aim->Position().x : 0);
        Grab();
        return true;
    }

    double longestTurn = 0;
    const std::filesystem::path home = tests::MakeFolder();
    // Another run of chance with a number in SEED.
    Playthrough::Driver driver{{.dataFolder = home, .seed = static_cast<uint64_t>(Setting("SEED", 1))}};
};

}  // namespace tests
