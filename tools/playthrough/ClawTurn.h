#pragma once

#include <string>

namespace Playthrough {

/// Stands in for a turn at the claw machine: takes a unit of energy and puts the prizes into the box of the
/// player's area. Prizes are names with commas between them, such as "Momo,Apple*2,Coins*5,Premium/HatCap".
void PlayClawTurn(const std::string& prizes);

}  // namespace Playthrough
