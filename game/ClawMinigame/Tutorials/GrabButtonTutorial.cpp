/*
 * Waits for a quiet spell and then shows a hint over the grab button. Each TryExecute stops the
 * wait under way and, if allowed, starts a new one from zero, so the hint needs 20 seconds without
 * another call.
 */
#include "game/ClawMinigame/Tutorials/GrabButtonTutorial.h"

namespace ClawMinigame {

using Tutorials::TutorialState;

void GrabButtonTutorial::TryExecute(bool canActivate) {
    waiting.Stop();
    if (!canActivate) {
        return;
    }
    waiting = uiManager.StartRoutine(WaitAndShowHint());
    if (State() == TutorialState::Inactive) {
        SetState(TutorialState::Active);
    }
}

void GrabButtonTutorial::Clear() {
    ClawTutorialBase::Clear();
    waiting.Stop();
}

engine::Routine GrabButtonTutorial::WaitAndShowHint() {
    constexpr float HINT_WAIT_TIME = 20;
    co_yield engine::Seconds(HINT_WAIT_TIME);
    // An open window only holds the hint back; the 20 seconds are not counted again.
    while (uiManager.IsAnyWindowOpen()) {
        co_yield engine::NextFrame;
    }
    uiManager.ShowHintOverButton(ButtonType::Grab);
    SetState(TutorialState::Completed);
}

}  // namespace ClawMinigame
