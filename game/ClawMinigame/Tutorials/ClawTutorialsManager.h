#pragma once

#include "game/ClawMinigame/Tutorials/GrabButtonTutorial.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
#include "game/Tutorials/TutorialsManagerBase.h"

namespace ClawMinigame {

/// The lessons of the claw machine that the player has not had yet. The game manager tells it what happens.
class ClawTutorialsManager : public Tutorials::TutorialsManagerBase<Enums::ClawTutorials, ClawTutorialBase> {
public:
    explicit ClawTutorialsManager(UIManager& uiManager) {
        auto tutorial = std::make_unique<GrabButtonTutorial>(1, uiManager);
        const auto& saved = SavedData::SavedDataManager::Instance().TutorialData();
        if (!saved.IsClawTutorialCompleted(tutorial->Tutorial(), tutorial->Type())) {
            AddPending(std::move(tutorial));
        }
    }
};

}  // namespace ClawMinigame
