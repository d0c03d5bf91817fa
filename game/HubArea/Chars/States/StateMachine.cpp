#include "game/HubArea/Chars/States/StateMachine.h"

namespace HubArea {

void StateMachine::AddState(CharState type, std::unique_ptr<IState> state) {
    states[type] = std::move(state);
}

void StateMachine::AddTransition(CharState from, CharState to, Condition condition) {
    transitions[from].push_back({to, std::move(condition)});
}

void StateMachine::AddAnyTransition(CharState to, Condition condition) {
    anyTransitions.push_back({to, std::move(condition)});
}

void StateMachine::SetState(CharState newState) {
    if (!current || newState != currentState) {
        RefreshState(newState);
    }
}

void StateMachine::RefreshState(CharState newState) {
    Stop();
    oldState = currentState;
    currentState = newState;
    current = states.at(newState).get();
    current->Enter();
    StateChanged.Raise(oldState, currentState);
}

void StateMachine::Stop() {
    if (IState* left = std::exchange(current, nullptr)) {
        left->Exit();
    }
}

void StateMachine::UpdateManually() {
    if (!current) {
        return;
    }
    if (const Transition* transition = FindTransition()) {
        SetState(transition->to);
    }
    current->Execute();
}

const StateMachine::Transition* StateMachine::FindTransition() const {
    const auto isDue = [](const Transition& each) { return each.condition(); };
    if (const auto any = std::ranges::find_if(anyTransitions, isDue); any != anyTransitions.end()) {
        return &*any;
    }
    const auto own = transitions.find(currentState);
    if (own == transitions.end()) {
        return nullptr;
    }
    const auto due = std::ranges::find_if(own->second, isDue);
    return due == own->second.end() ? nullptr : &*due;
}

}  // namespace HubArea
