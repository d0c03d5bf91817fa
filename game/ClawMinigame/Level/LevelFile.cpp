#include "game/ClawMinigame/Level/LevelFile.h"

#include <openssl/evp.h>

#include "engine/base/Log.h"
#include "engine/content/FieldWriter.h"
#include "engine/content/Json.h"
#include "engine/files/DataFiles.h"
#include "framework/Base/SavedData.h"
#include "game/SavedData/SavedDataHelper.h"

namespace ClawMinigame {

namespace DataFiles = engine::DataFiles;
namespace Store = Varnholt::SavedData;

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
        text += fmt::format("{:02x}", digest[i]);
    }
    return text;
}

}  // namespace

LevelFile::LevelFile(Enums::HubAreaType area)
    : name("ClawSaveableItemsData_" + engine::NameOf(area) + "_BinaryData"),
      checksumKey(SavedData::AreaSaveKey("ClawLevelChecksum", area)) {}

std::optional<ClawSaveableItemsData> LevelFile::Read() const {
    try {
        std::optional<std::string> content = DataFiles::Read(PathOf(name));
        const std::optional<std::string> backup = DataFiles::Read(BackupOf(name));
        const std::string known = Store::GetString(checksumKey);
        // The process died between the two writes: the store still belongs to the level before.
        if (backup && ChecksumOf(*backup) == known && (!content || ChecksumOf(*content) != known)) {
            content = backup;
            DataFiles::Write(PathOf(name), *backup);
        }
        if (content) {
            ClawSaveableItemsData level;
            engine::FieldReader(engine::JsonStyle::Field).Read(engine::Json::from_cbor(*content), level);
            return level;
        }
    } catch (const std::exception& error) {
        engine::LogError("Error while reading data {}: {}", name, error.what());
    }
    return std::nullopt;
}

void LevelFile::Write(const ClawSaveableItemsData& level, const std::function<void()>& changeStore) const {
    std::string content;
    engine::Json::to_cbor(engine::FieldWriter(engine::JsonStyle::Field).Write(level), content);
    const std::filesystem::path file = PathOf(name);
    Store::WaitUntilSaved();  // the level that the store knows must still be one of the two files
    if (!std::filesystem::exists(file)) {
        // There is no level to go back to, so the store comes first: a machine without a file is filled anew.
        Store::SetString(checksumKey, ChecksumOf(content));
        changeStore();
        Store::Save();
        Store::WaitUntilSaved();
        return Try([&] { DataFiles::Write(file, content); });
    }
    Try([&] {
        const std::filesystem::path newFile = PathOf(name + "_New");
        DataFiles::Write(newFile, content);
        DataFiles::Replace(file, newFile, BackupOf(name));
        Store::SetString(checksumKey, ChecksumOf(content));
    });
    changeStore();
    Store::Save();
}

void LevelFile::Try(const std::function<void()>& write) const {
    try {
        write();
    } catch (const std::exception& error) {
        engine::LogError("Error while writing data {}: {}", name, error.what());
    }
}

}  // namespace ClawMinigame
