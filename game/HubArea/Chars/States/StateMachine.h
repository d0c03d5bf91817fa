#pragma once

#include <map>
#include <memory>
#include <optional>
#include <span>

#include "engine/base/Event.h"
#include "game/HubArea/Chars/States/CharState.h"
#include "game/HubArea/Chars/States/IState.h"

namespace HubArea {

class CharControllerBase;

struct StateTransition {
    std::optional<CharState> from;  // none: from whatever state
    CharState to;
    bool (*isDue)(const CharControllerBase& pet);
};

/// Decides once in each frame whether a pet goes over into another state. Nobody names the next state from
/// outside: whoever steers a pet sets a wish on it, and the conditions of the transitions read these wishes.
class StateMachine {
public:
    /// The table must live on. Its first line that is due counts.
    StateMachine(const CharControllerBase& pet, std::span<const StateTransition> transitions)
        : pet(pet), transitions(transitions) {}

    /// Raised after the new state's Enter.
    engine::Event<void(CharState oldState, CharState newState)> StateChanged;

    void AddState(CharState type, std::unique_ptr<IState> state);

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
    const CharControllerBase& pet;
    const std::span<const StateTransition> transitions;
    std::map<CharState, std::unique_ptr<IState>> states;
    IState* current = nullptr;  // none before the first state and after Stop
    CharState currentState = CharState::Idle;
    CharState oldState = CharState::Idle;
};

}  // namespace HubArea
