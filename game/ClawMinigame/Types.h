#pragma once

namespace ClawMinigame {

/// Makes the module's classes known to the content.
void RegisterTypes();

}  // namespace ClawMinigame
