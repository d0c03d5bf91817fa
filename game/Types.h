#pragma once

namespace Game {

/// Makes the components and data classes of every module of the game known to the content.
void RegisterTypes();

}  // namespace Game
