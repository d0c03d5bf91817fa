/*
 * Connects an intention to its pet's state machine and offers small helpers for idling and
 * distances. An intention hears state changes only between Start and End, so an override that
 * skips the base call would never get OnStateChange from the state machine, or would keep getting
 * it after its end.
 */
#include "game/HubArea/Chars/Intentions/IntentionBase.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

void IntentionBase::Start() {
    character.GetStateMachine().StateChanged.Subscribe(this, &IntentionBase::HandleStateChange);
}

void IntentionBase::End() {
    character.GetStateMachine().StateChanged.Unsubscribe(this);
}

void IntentionBase::ForceUpdateStateChange() {
    OnStateChange(character.CurrentState());
}

void IntentionBase::StandStill() {
    if (character.CurrentState() == CharState::Idle) {
        character.Animator().PlayOutOfStep(Animation::CharAnimations::Idle);
    }
}

// Compares the walk's target with the place, not the pet's position, so a pet that stopped short
// of an occupied place still counts as arrived.
bool IntentionBase::HasWalkedTo(engine::Vec3 place) const {
    constexpr float PRECISION = 0.01f;
    return character.CurrentState() == CharState::Idle &&
           character.GetStateMachine().OldState() == CharState::Walk && character.targetPos &&
           glm::distance(*character.targetPos, place) < PRECISION;
}

float IntentionBase::DistanceTo(engine::Vec3 place) const {
    return glm::distance(character.GetTransform().Position(), place);
}

}  // namespace HubArea
