#pragma once

namespace ClawMinigame {

/// Makes the interface of the claw machine known to the content.
void RegisterInterfaceTypes();

}  // namespace ClawMinigame
