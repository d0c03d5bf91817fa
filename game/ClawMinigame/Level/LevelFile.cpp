/*
 * Keeps a level as a CBOR file and its SHA-256 in the store, so that one can be checked against
 * the other. Write queues the file ahead of the store's save and has the former file kept as a
 * backup. Read takes a level that still waits for its write, or else the one on the disk that fits
 * the stored checksum.
 */
#include "game/ClawMinigame/Level/LevelFile.h"

#include <openssl/evp.h>

#include "engine/base/Log.h"
#include "engine/content/BinaryJson.h"
#include "engine/content/FieldWriter.h"
#include "engine/files/DataFiles.h"
#include "framework/Base/SaveFiles.h"
#include "framework/Base/SavedData.h"
#include "game/SavedData/SavedDataHelper.h"

namespace ClawMinigame {

namespace DataFiles = engine::DataFiles;
namespace Store = SavedData::Store;

namespace {

std::filesystem::path PathOf(const std::string& name) {
    return DataFiles::Folder() / name;
}

std::filesystem::path BackupOf(const std::string& name) {
    return PathOf(name + "_Backup");
}

std::string ChecksumOf(const std::string& content) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned int length = 0;
    EVP_Digest(content.data(), content.size(), digest, &length, EVP_sha256(), nullptr);
    std::string text;
    for (unsigned int i = 0; i < length; ++i) {
        // Padded to two digits, so byte 10 becomes "0a" and the text has 64 characters.
        text += fmt::format("{:02x}", digest[i]);
    }
    return text;
}

}  // namespace

LevelFile::LevelFile(Enums::HubAreaType area)
    : name("ClawSaveableItemsData_" + engine::NameOf(area) + "_BinaryData"),
      checksumKey(SavedData::AreaSaveKey("ClawLevelChecksum", area)) {}

std::optional<std::string> LevelFile::ReadDisk() const {
    std::optional<std::string> content = DataFiles::Read(PathOf(name));
    const std::optional<std::string> backup = DataFiles::Read(BackupOf(name));
    const std::string known = Store::GetString(checksumKey);
    // The process died between the two writes: the store still belongs to the level before.
    const bool isOlderKnown = backup && (backup->empty() || known.empty() || ChecksumOf(*backup) == known);
    // Say the store knows A, the file holds B and the backup A: then A comes back. If the store
    // knows B, the file stays. An empty backup stands for "no level before" and counts as a match.
    if (isOlderKnown && (!content || ChecksumOf(*content) != known)) {
        content = backup;
        std::filesystem::rename(BackupOf(name), PathOf(name));  // which needs no room
    }
    return content;
}

std::optional<ClawSaveableItemsData> LevelFile::Read() const {
    try {
        std::optional<std::string> content = Varnholt::SaveFiles::FindWaiting(name);
        if (!content) {
            content = ReadDisk();
        }
        // An empty file is what Write puts down where there was no level, so it is read as none.
        if (content && !content->empty()) {
            ClawSaveableItemsData level;
            engine::FieldReader(engine::JsonStyle::Field).Read(engine::ParseCbor(*content), level);
            constexpr size_t MOST_THINGS = 400;  // more than twice a new filling
            // The minimum lets the lists only shrink: 500 entries become 400, and 30 stay 30.
            level.savedItems.resize(std::min(level.savedItems.size(), MOST_THINGS));
            level.savedObstacles.resize(std::min(level.savedObstacles.size(), MOST_THINGS));
            return level;
        }
    } catch (const std::exception& error) {
        // A failed rename in ReadDisk throws too, and ends here as no level.
        engine::LogError("Error while reading data {}: {}", name, error.what());
    }
    return std::nullopt;
}

void LevelFile::Write(const ClawSaveableItemsData& level, const std::function<void()>& changeStore) const {
    std::string content;
    engine::Json::to_cbor(engine::FieldWriter(engine::JsonStyle::Field).Write(level), content);
    Store::SetString(checksumKey, ChecksumOf(content));
    changeStore();
    // The name is copied, since this object may be gone when the worker runs the function.
    const auto write = [name = name](const std::string& content, bool hasStoreFollowed) {
        const std::filesystem::path file = PathOf(name);
        if (!std::filesystem::exists(file)) {
            DataFiles::Write(file, "");  // there is no level to go back to
        }
        // Say the store on the disk knows A, B was written without a store save, and now C comes.
        // Replacing would make B the backup and lose A; overwriting B keeps A.
        if (hasStoreFollowed) {
            const std::filesystem::path newFile = PathOf(name + "_New");
            DataFiles::Write(newFile, content);
            DataFiles::Replace(file, newFile, BackupOf(name));
        } else {
            DataFiles::Write(file, content);  // the store on the disk still belongs to the backup
        }
    };
    // Queued before the save, or the store could reach the disk with a checksum whose file isn't
    // there yet.
    Varnholt::SaveFiles::WriteBeforeNext(name, std::move(content), write);
    Store::Save();
}

}  // namespace ClawMinigame
