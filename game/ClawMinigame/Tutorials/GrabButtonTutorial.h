#pragma once

#include "game/ClawMinigame/Interface/UIManager.h"
#include "game/Enums/ClawTutorials.h"
#include "game/Tutorials/TutorialBase.h"

namespace ClawMinigame {

using ClawTutorialBase = Tutorials::TutorialBase<Enums::ClawTutorials>;

/// Points at the grab button when a player who has never used the claw does nothing for a while.
class GrabButtonTutorial : public ClawTutorialBase {
public:
    GrabButtonTutorial(int priority, UIManager& uiManager)
        : ClawTutorialBase(priority), uiManager(uiManager) {}

    Enums::ClawTutorials Tutorial() const override { return Enums::ClawTutorials::GrabButtonTutorial; }
    bool CanExecute() override { return true; }
    void TryExecute(bool canActivate) override;
    void Clear() override;

private:
    engine::Routine WaitAndShowHint();

    UIManager& uiManager;
    engine::RoutineHandle waiting;
};

}  // namespace ClawMinigame
