#pragma once

namespace HubArea {

class CharControllerBase;

/// Gives a pet's state machine all states, and the conditions under which one follows another.
void AddCharStates(CharControllerBase& character);

}  // namespace HubArea
