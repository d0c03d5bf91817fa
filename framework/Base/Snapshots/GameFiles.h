#pragma once

#include <filesystem>
#include <vector>

/// Which files make up a game. The data folder holds others too, which belong to the device: the snapshots
/// themselves, caches, copies of the configuration.
namespace Varnholt::GameFiles {

/// By its path below the data folder, or below a snapshot's.
bool IsExcluded(const std::filesystem::path& name);
/// All files of a game, by such paths.
std::vector<std::filesystem::path> List(const std::filesystem::path& folder);
/// Whether there is anything else in it.
bool HasExcluded(const std::filesystem::path& folder);
/// Throws when one of them can't be copied.
void Copy(const std::filesystem::path& from, const std::filesystem::path& to);
/// Whether the folder holds saved data that can be read.
bool HasSave(const std::filesystem::path& folder);

/// Beside the data folder. What breaks off in there harms nobody, and the next start clears it away.
std::filesystem::path Workplace();

}  // namespace Varnholt::GameFiles
