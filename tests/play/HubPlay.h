#pragma once

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Tutorials/HubTutorialsData.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "tests/play/Lives.h"
#include "tests/play/PresentScene.h"
#include "tests/play/Setting.h"

namespace tests {

/// The real game, played in one area by somebody who knows where the pets are.
class HubPlay {
public:
    explicit HubPlay(const std::filesystem::path& dataFolder, uint64_t seed = 1,
                     engine::Vec2 size = {1280, 720})
        : driver{{.dataFolder = dataFolder, .seed = seed, .size = size}} {}

    /// Another run of chance with a number in SEED.
    static uint64_t Seed() { return static_cast<uint64_t>(Setting("SEED", 1)); }

    /// See Lives.h.
    static void PlayLives(uint64_t count, const std::function<void(HubPlay& play, uint64_t life)>& playLife) {
        tests::PlayLives(count, [&](const std::filesystem::path& folder, uint64_t life) {
            HubPlay play(folder, life);
            playLife(play, life);
        });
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
        WaitForScene(driver, "Intro");
        SavedData::SavedDataManager::Instance().PlayerData().SetCurrentArea(area);
        if (!hasTutorials) {
            SkipTutorials(area);
        }
        driver.Tap("PlayButton");
        WaitForScene(driver, engine::NameOf(area));
    }
    /// The player has been elsewhere.
    void EnterAgain() {
        engine::Scenes::Load("Home");
        driver.Run(1);
        WaitForScene(driver, "Home");
    }

    static const std::vector<HubArea::CharControllerBase*>& Pets() {
        return FindInScene<HubArea::PombitsManager>().Pombits();
    }

    static engine::Vec2 PlaceOf(const HubArea::CharControllerBase& pet) {
        return engine::Vec2(engine::Camera::Main()->WorldToScreen(pet.GetCenterPosition()));
    }

    /// Brings the two of a kind together before the house.
    void Merge(Enums::PombitType kind) {
        std::vector<HubArea::CharControllerBase*> pair;
        for (HubArea::CharControllerBase* pet : Pets()) {
            if (pet->pombitType == kind) {
                pet->TryClearIntentions();
                pet->SetPosToNearestWalkableCell({pair.empty() ? -4 : 2, 0, 7});
                pair.push_back(pet);
            } else if (!pet->IsPlacedInOccupiableObject()) {
                pet->SetPosToNearestWalkableCell({8, 0, 9});
            }
        }
        ASSERT_EQ(pair.size(), 2);
        driver.Run(0.1f);
        driver.Press(PlaceOf(*pair[0]));
        driver.MoveTo(PlaceOf(*pair[1]), 0.4f);
        driver.Release();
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
                           &tutorials->mergeCharactersTutorials, &tutorials->capsuleOpenTutorials,
                           &tutorials->toyInteractedTutorials}) {
            list->clear();
        }
    }

    engine::AssetRef<HubArea::HubTutorialsData> tutorials;  // as the scene will find it
};

}  // namespace tests
