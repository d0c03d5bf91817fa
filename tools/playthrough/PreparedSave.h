#pragma once

#include <filesystem>
#include <string>

namespace Playthrough {

/// Makes a save of the game out of a file that people write: keys with their values, as they stand in
/// docs/game.md.
///
///     { "Coins": 100, "Area_Home_Blobs": { "Momo": 2 }, "Area_Home_Toys": [4, 5] }
void WritePreparedSave(const std::string& file, const std::filesystem::path& home);

}  // namespace Playthrough
