#pragma once

#include <filesystem>
#include <functional>

namespace Playthrough {
class Driver;
}

namespace tests {

/// Plays several lives of the game in one folder, each in a process of its own that dies without a word: at
/// the end of its play, or before that at a moment of DieWithin.
void PlayLives(uint64_t count,
               const std::function<void(const std::filesystem::path& folder, uint64_t life)>& playLife);

/// The system ends this process at any moment of the next so many seconds of the game, be it in the middle of
/// a frame or of a file. Some of them pass within this call, to see how fast it goes.
void DieWithin(Playthrough::Driver& driver, float seconds);

/// How many sudden ends the environment wants in KILLS, so that a short test can be made a long one.
uint64_t WantedKills(uint64_t otherwise);

}  // namespace tests
