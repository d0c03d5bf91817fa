#pragma once

#include "tools/soundmaker/Samples.h"

namespace SoundMaker {

/// How loud ears find a sound, as the level of a steady tone that seems equally loud. Bass counts for less
/// and the tones of speech count for more.
namespace Loudness {

/// At the loudest moment, as long as it takes an ear to judge; for single sounds. Counts what a good speaker
/// plays, or only what remains of it on a phone.
double Peak(const Stereo& sound);
double PeakOnPhone(const Stereo& sound);

/// Over the whole length; for music.
double Mean(const Stereo& sound);

}  // namespace Loudness

}  // namespace SoundMaker
