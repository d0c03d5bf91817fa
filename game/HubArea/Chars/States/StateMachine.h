#pragma once

#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "game/HubArea/Chars/States/CharState.h"
#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

/// Decides once in each frame whether a pet goes over into another state. Nobody names the next state from
/// outside: whoever steers a pet sets a wish on it, and the conditions of the transitions read these wishes.
class StateMachine {
public:
    using Condition = std::function<bool()>;

    /// Raised after the new state's Enter.
    engine::Event<void(CharState oldState, CharState newState)> StateChanged;

    void AddState(CharState type, std::unique_ptr<IState> state);
    /// Those of one state are tried in the order in which they were added.
    void AddTransition(CharState from, CharState to, Condition condition);
    /// From whatever state, and tried before all others.
    void AddAnyTransition(CharState to, Condition condition);

    CharState CurrentState() const { return currentState; }
    CharState OldState() const { return oldState; }

    /// Does nothing when the state is the current one.
    void SetState(CharState newState);
    /// Leaves and enters it afresh even then.
    void RefreshState(CharState newState);
    /// Leaves the current state and rests until the next SetState or RefreshState.
    void Stop();

    /// At most one transition, then the step of the current state.
    void UpdateManually();

private:
    struct Transition {
        CharState to;
        Condition condition;
    };

    const Transition* FindTransition() const;

    std::map<CharState, std::unique_ptr<IState>> states;
    std::map<CharState, std::vector<Transition>> transitions;
    std::vector<Transition> anyTransitions;
    IState* current = nullptr;  // none before the first state and after Stop
    CharState currentState = CharState::Idle;
    CharState oldState = CharState::Idle;
};

}  // namespace HubArea
