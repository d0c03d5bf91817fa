#pragma once

#include <string>

#include "tools/soundmaker/Samples.h"

namespace SoundMaker {

/// Writes an Ogg Vorbis file, exactly as long as the sound, with both sides or with the left one only. Throws
/// when the file can't be written.
void WriteSoundFile(const std::string& file, const Stereo& sound, bool isStereo);

}  // namespace SoundMaker
