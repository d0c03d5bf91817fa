#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

#include "engine/base/OrderedMap.h"

/// The files of the saved data: the main one, the temporary one that the next save goes through, and the
/// backup, which is the main file of the save before.
namespace Varnholt::SaveFiles {

inline constexpr const char* MAIN = "saved_data.json";
inline constexpr const char* TEMPORARY = "saved_data_temp.json";
inline constexpr const char* BACKUP = "saved_data_backup.json";

/// What the first readable one of them holds; nothing when there is none.
engine::OrderedMap<std::string, std::string> Read();

/// Makes the text the main file of a folder, on a worker and after all earlier texts. The old files stay
/// until the new one was read back from the disk without a fault. The second copy of the same moment is
/// written last, and only when no older file would stand beside it: a mixture of both would tell of things
/// that were never paid.
void Write(
    const std::filesystem::path& folder, std::string text, std::function<void()> writeSecondCopy = [] {});
void WaitUntilWritten();
/// Whether a write has failed since this was last asked. What it held must be saved again.
bool HasWriteFailed();

/// Has a file of its own written together with the next text: right before it, and again before each later
/// one until that succeeds. A newer call of the same name takes its place. The call throws when it fails; it
/// is told whether a text has reached the disk since the last file of this name did.
using FileWriter = std::function<void(const std::string& content, bool hasTextFollowed)>;
void WriteBeforeNext(const std::string& name, std::string content, FileWriter write);
/// The content that the disk could not take yet, if any: it counts, and not what lies there.
std::optional<std::string> FindWaiting(const std::string& name);

bool IsMainThere();
void Delete();

/// Tells the log, and the studio a few times, that something is wrong with the files: the beginning of the
/// message, without the player's folders. From any thread.
void Report(const std::string& message);
void AllowReports();

}  // namespace Varnholt::SaveFiles
