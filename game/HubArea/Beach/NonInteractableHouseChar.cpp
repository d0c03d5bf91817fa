/*
 * Runs a character's moods and walks as one state machine. A mood goes through ChangeState to a
 * subclass's play method, which asks TryStayToIdle or TryStayToDance; these may begin a walk and
 * so call ChangeState again, with Walking. Callbacks chain the legs of a walk up to
 * ArrivedInDJSpot, which asks the house for the mood of that moment.
 */
#include "game/HubArea/Beach/NonInteractableHouseChar.h"

#include "engine/base/Random.h"
#include "game/HubArea/Beach/BeachHouseController.h"

namespace HubArea::Beach {

void NonInteractableHouseChar::Init(const BeachHouseController& house) {
    houseController = house;
    lastState = States::Idle;
}

void NonInteractableHouseChar::ChangeMood(States next) {
    // Checked while state still holds the old mood. PlayParty goes straight to ChangeState, so
    // going from Active to Party skips the end animation.
    if (state == States::Active || state == States::Party) {
        PlayPartyEndAnimation();
    }
    ChangeState(next);
}

void NonInteractableHouseChar::ChangeState(States next) {
    // Both are stored before anything plays, as the play methods decide by lastState.
    lastState = std::exchange(state, next);
    switch (next) {
        case States::Idle:
            return PlayIdleAnimation();
        case States::Active:
            return PlayActiveAnimation();
        case States::Party:
            return PlayPartyAnimation();
        case States::Walking:
            return PlayWalkAnimation();
    }
}

bool NonInteractableHouseChar::TryStayToIdle() {
    constexpr int CASES = 10;
    // From Walking no lot is drawn: it stays if it is home and goes there if not.
    if (lastState == States::Walking) {
        return TryStayToDance();
    }
    if (engine::Random::Below(CASES) < CASES / 2) {
        return true;
    }
    WalkFromSideToSide({this, &NonInteractableHouseChar::ArrivedInDJSpot});
    return false;
}

bool NonInteractableHouseChar::TryStayToDance() {
    if (lastState != States::Walking || inDefaultPos) {
        return true;
    }
    // The mood isn't handed on: a tune that begins during a walk is taken up from the house on
    // arrival.
    WalkToDefaultPosition({});
    return false;
}

// ---- Walking

void NonInteractableHouseChar::WalkTo(float x, Arrival onArrival) {
    constexpr float NEAR = 0.01f;
    engine::Transform& body = GetTransform();
    const engine::Vec3 start = body.Position();
    const float way = x - start.x;
    // Ends the earlier walk, so that two don't pull at the body at once.
    moveTween.Kill();
    inDefaultPos = false;
    ChangeState(States::Walking);
    // So short a way is done within this call, arrival included.
    if (std::abs(way) <= NEAR) {
        body.SetPosition({x, start.y, start.z});
        return onArrival();
    }
    body.SetScale({way < 0 ? 1 : -1, 1, 1});  // it is drawn looking to the left
    // The time follows from the way: 3 units at a speed of 2 take 1.5 seconds.
    moveTween = body.TweenPosition(0, x, std::abs(way) / walkSpeed)
                    .SetEase(engine::Ease::Linear)
                    .OnComplete(this, [onArrival = std::move(onArrival)] { onArrival(); });
}

void NonInteractableHouseChar::WalkToDefaultPosition(Arrival onArrival) {
    WalkTo(defaultPosition.x, {this, [this, onArrival = std::move(onArrival)] {
                                   GetTransform().SetScale(1);
                                   ArrivedInDJSpot();
                                   onArrival();
                               }});
}

void NonInteractableHouseChar::WalkFromSideToSide(Arrival onArrival) {
    // With its place at x 2 and offsets of -1 and 3 it goes to 1, then 5, then back to 2.
    WalkTo(defaultPosition.x + minMaxXPositions.x,
           {this, [this, onArrival = std::move(onArrival)] {
                WalkTo(defaultPosition.x + minMaxXPositions.y,
                       {this, [this, onArrival] { WalkToDefaultPosition(onArrival); }});
            }});
}

void NonInteractableHouseChar::ArrivedInDJSpot() {
    // Set before the mood, or TryStayToDance would send it home again.
    inDefaultPos = true;
    if (houseController) {
        const DJState mood = houseController->Mood();
        ChangeState(mood == DJState::Party    ? States::Party
                    : mood == DJState::Active ? States::Active
                                              : States::Idle);
    }
}

}  // namespace HubArea::Beach
