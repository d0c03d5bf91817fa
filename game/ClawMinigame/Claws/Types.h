#pragma once

namespace ClawMinigame {

/// Makes the claws known to the content.
void RegisterClawTypes();

}  // namespace ClawMinigame
