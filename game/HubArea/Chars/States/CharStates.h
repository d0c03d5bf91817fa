#pragma once

#include "game/HubArea/Chars/States/StateMachine.h"

namespace HubArea {

/// Gives a pet's state machine all its states.
void AddCharStates(CharControllerBase& character);
/// The conditions under which one follows another, for all pets.
std::span<const StateTransition> CharTransitions();

}  // namespace HubArea
