#pragma once

#include "tools/soundmaker/Piece.h"
#include "tools/soundmaker/Samples.h"

namespace SoundMaker {

/// Plays all tracks of a piece together, lets the end of a loop flow into its start, and brings the whole to
/// the loudness of its sort. Empty when nothing can be heard.
Stereo Mix(const Piece& piece);

}  // namespace SoundMaker
