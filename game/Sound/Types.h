#pragma once

namespace Sound {

/// Makes the sound manager, the packs and the soundtracks known to the content.
void RegisterTypes();

}  // namespace Sound
