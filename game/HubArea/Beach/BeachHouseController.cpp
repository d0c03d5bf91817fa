/*
 * Keeps the mood at the turntables and hands each change to the booth, the floor and the
 * characters. A timer moves it between Idle and Active, and a celebration overrides that.
 * Characters also ask for the mood when they come back from a walk.
 */
#include "game/HubArea/Beach/BeachHouseController.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"

namespace HubArea::Beach {

void BeachHouseController::InitializeCapsuleSpots() {
    HouseController::InitializeCapsuleSpots();
    for (const auto& each : nonInteractableChars) {
        each->Init(*this);
    }
    ChangeState(DJState::Idle);
}

void BeachHouseController::UpdateManually() {
    HouseController::UpdateManually();
    for (const auto& each : crabs) {
        each->UpdateManually();
    }
    timeToChangeState -= engine::Time::Delta();
    // During a party the timer runs on below zero without effect, until HandleCelebrationEnd draws
    // a new time.
    if (timeToChangeState <= 0 && djState != DJState::Party) {
        constexpr int CASES = 10;
        constexpr int TUNES = 4;
        // From Idle, a tune begins in 4 of 10 cases (0 to 3); from Active it goes back to Idle.
        const bool isTuneWanted = djState == DJState::Idle && engine::Random::Below(CASES) < TUNES;
        ChangeState(isTuneWanted ? DJState::Active : DJState::Idle);
    }
}

void BeachHouseController::ChangeState(DJState mood) {
    // Stored first, as a character that is almost home may arrive within this call and ask for
    // Mood().
    djState = mood;
    timeToChangeState = engine::Random::Between(stateChangeTimeRange.x, stateChangeTimeRange.y);
    for (const auto& each : djBoothParts) {
        each->Play(mood);
    }
    discoFloor->Play(mood);
    for (const auto& each : nonInteractableChars) {
        switch (mood) {
            case DJState::Idle:
                each->PlayIdle();
                break;
            case DJState::Active:
                each->PlayActive();
                break;
            case DJState::Party:
                each->PlayParty();
                break;
        }
    }
}

}  // namespace HubArea::Beach
