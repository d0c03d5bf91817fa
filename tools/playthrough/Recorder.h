#pragma once

#include <string>

namespace Playthrough {

/// Keeps what a play sounds like: the mix as a WAV file, and beside it a text with every sound that begins,
/// in the form of Audacity's labels. Each label tells from when to when, which clip, and how many decibels
/// its own volume, its group and its distance take from it. Files that are there already are carried on.
namespace Recorder {

void Start(const std::string& file);

/// The driver calls it after each frame.
void AddFrame();

}  // namespace Recorder

}  // namespace Playthrough
