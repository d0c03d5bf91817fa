#pragma once

#include <string>

#include "tools/soundmaker/Samples.h"

namespace SoundMaker {

/// Writes a WAV file with 16 bits a sample, with both sides or with the left one only. Throws when the file
/// can't be written.
void WriteWaveFile(const std::string& file, const Stereo& sound, bool isStereo);

}  // namespace SoundMaker
