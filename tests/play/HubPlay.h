#pragma once

#include <gtest/gtest.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <functional>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/content/Scenes.h"
#include "engine/objects/World.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Tutorials/HubTutorialsData.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Shared/LoadingScreen/TransitionController.h"
#include "tools/playthrough/Driver.h"

namespace tests {

/// The real game, played in one area by somebody who knows where the pets are.
class HubPlay {
public:
    explicit HubPlay(const std::filesystem::path& dataFolder, uint64_t seed = 1,
                     engine::Vec2 size = {1280, 720})
        : driver{{.dataFolder = dataFolder, .seed = seed, .size = size}} {}

    static std::filesystem::path MakeFolder() {
        return std::filesystem::temp_directory_path() / ("hub" + std::to_string(getpid()));
    }

    /// Plays several lives of the game in one folder, each in a process of its own that dies without a word:
    /// at the end of its play, or before that at a moment of DieWithin.
    static void PlayLives(uint64_t count, const std::function<void(HubPlay& play, uint64_t life)>& playLife) {
        const std::filesystem::path folder = MakeFolder();
        for (uint64_t life = 1; life <= count; ++life) {
            const pid_t game = fork();
            if (game == 0) {
                HubPlay play(folder, life);
                playLife(play, life);
                EXPECT_EQ(engine::LoggedErrors(), 0);
                _exit(testing::Test::HasFailure());
            }
            int status = 0;
            waitpid(game, &status, 0);
            ASSERT_TRUE(status == 0 || (WIFSIGNALED(status) && WTERMSIG(status) == SIGPROF))
                << "in life " << life << ", with the status " << status;
        }
        std::filesystem::remove_all(folder);
    }
    /// The system ends this process at any moment of its next so many seconds of work, be it in the middle of
    /// a frame or of a file.
    static void DieWithin(float seconds) {
        const auto moment = static_cast<int>(1e6f * engine::Random::Between(0.01f, seconds));
        const itimerval timer{.it_interval = {}, .it_value = {moment / 1'000'000, moment % 1'000'000}};
        setitimer(ITIMER_PROF, &timer, nullptr);
    }

    /// The pets that the player has. Give them before entering.
    static SavedData::CharsSavedDataManagerBase& SavedPets(
        Enums::HubAreaType area = Enums::HubAreaType::Home) {
        return SavedData::SavedDataManager::Instance().CharsData(area);
    }

    /// The player knows Home and has had all lessons.
    static void CompleteLessons() {
        SavedData::PlayerDataManager& player = SavedData::SavedDataManager::Instance().PlayerData();
        SavedData::TutorialsSavedDataManager& lessons =
            SavedData::SavedDataManager::Instance().TutorialData();
        for (const Enums::HubAreaType area : {Enums::HubAreaType::Beach, Enums::HubAreaType::Home}) {
            player.SetCurrentArea(area);
            for (const auto& each : engine::EnumMembers<Enums::HubTutorials>()) {
                lessons.CompleteTutorial(each.value);
                lessons.CompleteSpecificHubTutorial(each.value);
            }
        }
    }

    void Enter(Enums::HubAreaType area = Enums::HubAreaType::Home) {
        WaitFor("Intro");
        SavedData::SavedDataManager::Instance().PlayerData().SetCurrentArea(area);
        if (!hasTutorials) {
            SkipTutorials(area);
        }
        driver.Tap("PlayButton");
        WaitFor(engine::NameOf(area));
    }
    /// The player has been elsewhere.
    void EnterAgain() {
        engine::Scenes::Load("Home");
        driver.Run(1);
        WaitFor("Home");
    }

    static const std::vector<HubArea::CharControllerBase*>& Pets() {
        return engine::World::Instance().SceneRoot().GetInChildren<HubArea::PombitsManager>()->Pombits();
    }

    static engine::Vec2 PlaceOf(const HubArea::CharControllerBase& pet) {
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(pet.GetCenterPosition()));
    }

    Playthrough::Driver driver;
    bool hasTutorials = false;  // nor is the player given anything to begin with

private:
    void SkipTutorials(Enums::HubAreaType area) {
        SavedData::SavedDataManager::Instance().TutorialData().CompleteTutorial(
            Enums::HubTutorials::ToyEnergyTutorial);
        tutorials = engine::Assets::Open<HubArea::HubTutorialsData>("data/hub/" + engine::NameOf(area) +
                                                                    "TutorialsData");
        for (auto* list : {&tutorials->startTutorials, &tutorials->giftSequenceCompletedTutorials,
                           &tutorials->mergeCharactersTutorials, &tutorials->capsuleOpenTutorials}) {
            list->clear();
        }
    }

    void WaitFor(const std::string& scene) {
        const auto isOpen = [&] {
            return engine::Scenes::Current() == scene &&
                   !Shared::TransitionController::Instance().IsOverlayVisible();
        };
        driver.WaitFor(scene, isOpen, 20);
    }

    engine::AssetRef<HubArea::HubTutorialsData> tutorials;  // as the scene will find it
};

}  // namespace tests
