/*
 * Runs a tutorial's wait as a routine on the host, between its activation and its showing.
 * TryExecute starts the wait or, when the tutorial is already active, checks whether it is done.
 * DelayTutorial and IgnoreWaitAndStart lengthen or skip the wait, and Clear breaks it off.
 */
#include "game/Tutorials/DelayedTutorialBase.h"

#include "engine/base/Time.h"

namespace Tutorials {

void DelayedTutorialBase::TryExecute(bool canActivate) {
    if (IsActive()) {
        if (CanComplete()) {
            // It can be completed while it still waits; a routine left running would show it
            // afterwards.
            waitRoutine.Stop();
            SetState(TutorialState::Completed);
            CompleteTutorial();
        }
    } else if (!canActivate) {
        OnNotActivated();
    } else if (TryInit()) {
        SetState(TutorialState::Active);
        isPending = true;
        currentTime = 0;
        waitRoutine = host.StartRoutine(WaitAndStart());
    }
}

engine::Routine DelayedTutorialBase::WaitAndStart() {
    while (currentTime < WaitTime()) {
        co_yield engine::NextFrame;
        if (CanUpdateTimer()) {
            currentTime += engine::Time::Delta();
        } else {
            // With the default multiplier of 0, a single such frame starts the wait afresh.
            currentTime *= ResetTimeMultiplier();
        }
    }
    isPending = false;
    StartTutorial();
}

void DelayedTutorialBase::DelayTutorial() {
    if (waitRoutine.IsRunning()) {
        // Stops at 0: 2 seconds waited less a delay of 5 leave 0.
        currentTime = std::max(currentTime - DelayTime(), 0.0f);
    }
}

void DelayedTutorialBase::IgnoreWaitAndStart() {
    if (IsActive() && waitRoutine.IsRunning()) {
        waitRoutine.Stop();
        isPending = false;
        StartTutorial();
    }
}

void DelayedTutorialBase::Clear() {
    HubTutorialBase::Clear();
    waitRoutine.Stop();
}

}  // namespace Tutorials
