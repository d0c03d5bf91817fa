/*
 * Holds the states of one pet and swaps them by a table of conditions, one step in each frame.
 */
#include "game/HubArea/Chars/States/StateMachine.h"

namespace HubArea {

void StateMachine::AddState(CharState type, std::unique_ptr<IState> state) {
    states[type] = std::move(state);
}

void StateMachine::SetState(CharState newState) {
    if (!current || newState != currentState) {
        RefreshState(newState);
    }
}

void StateMachine::RefreshState(CharState newState) {
    // Exit runs while currentState still names the state that is being left.
    Stop();
    oldState = currentState;
    currentState = newState;
    current = states.at(newState).get();
    current->Enter();
    StateChanged.Raise(oldState, currentState);
}

void StateMachine::Stop() {
    // Emptied before Exit, so a Stop from in there can't leave the state twice.
    if (IState* left = std::exchange(current, nullptr)) {
        left->Exit();
    }
}

void StateMachine::UpdateManually() {
    if (!current) {
        return;
    }
    // A due line that leads to the current state changes nothing, yet it hides the lines below it.
    const auto due = std::ranges::find_if(transitions, [this](const StateTransition& each) {
        return (!each.from || each.from == currentState) && each.isDue(pet);
    });
    if (due != transitions.end()) {
        SetState(due->to);
    }
    current->Execute();
}

}  // namespace HubArea
