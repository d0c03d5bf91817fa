#pragma once

#include <string>

#include "engine/base/Event.h"

/// Draws, in the first run of an installation, whether the player takes part in one of the configuration's
/// tests and in which variant of it. The answer stays the same in all later runs.
namespace Varnholt::ABTesting {

enum class State { Disabled, Initializing, Enabled };

/// The test that the player takes part in.
struct Assignment {
    int testId = 0;  // 0 for none
    int variantId = 0;
    std::string variantParameters;
};

void Init();
/// Draws, when this is the first run. Called for every configuration that was applied.
void AssignTest();
void DisableTest();

State GetState();
engine::Event<void(State)>& StateChanged();
const Assignment& Current();
/// Puts the player into this variant from now on.
void Assign(const Assignment& assignment);

/// Whether a list of countries ("ALL", "DE;FR") holds the one that the configuration was made for.
bool CountriesStringHasCurrentCountry(const std::string& countries);

}  // namespace Varnholt::ABTesting
