#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

/// The files that the game keeps on the device. A write either happens whole or not at all, also when the
/// process or the device dies in the middle of it. All of this may be called from any thread.
namespace engine::DataFiles {

/// Everything that belongs to this installation lies below its home, the system's own place for it unless set
/// otherwise. Set it before anything is read.
void SetHome(const std::filesystem::path& folder);
const std::filesystem::path& Home();

/// Makes the home this program's own until it ends, however it ends. False when another one has it: both
/// would write over each other's files.
bool Claim();

/// Where the game saves. The developer tools copy and empty this folder as a whole, so what must survive that
/// lies beside it, in the home.
std::filesystem::path Folder();

/// The whole file, or nothing when it does not exist. Throws when it cannot be read.
std::optional<std::string> Read(const std::filesystem::path& file);

/// Writes the whole file, on the disk when the call returns. Throws when that fails, and the old file stays.
void Write(const std::filesystem::path& file, std::string_view content);

/// Puts the new file in the place of the old one, which becomes the backup. A file stands in that place all
/// the time.
void Replace(const std::filesystem::path& file, const std::filesystem::path& newFile,
             const std::filesystem::path& backup);

}  // namespace engine::DataFiles
