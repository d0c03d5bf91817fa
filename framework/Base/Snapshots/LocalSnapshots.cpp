#include "framework/Base/Snapshots/LocalSnapshots.h"

#include <fcntl.h>
#include <sys/stat.h>

#include <filesystem>

#include "engine/files/DataFiles.h"
#include "engine/files/Workers.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/Snapshots/GameFiles.h"
#include "framework/Native/ZipUtils.h"

namespace Varnholt::LocalSnapshots {

namespace fs = std::filesystem;

namespace {

fs::path Folder() {
    return engine::DataFiles::Folder() / "game_snapshots";
}
fs::path Created() {
    return GameFiles::Workplace() / "created";
}

/// A copy of the present game, as it is in this moment, taken away again at the end.
struct PresentGame {
    const fs::path folder = GameFiles::Workplace() / "copy";

    PresentGame() {
        fs::remove_all(folder);
        SavedData::Save();
        SavedData::WaitUntilSaved();
        engine::Workers::WaitForAll();  // not all files are written by the store
        try {
            GameFiles::Copy(engine::DataFiles::Folder(), folder);
        } catch (...) {
            Remove();
            throw;
        }
    }
    PresentGame(const PresentGame&) = delete;
    ~PresentGame() { Remove(); }

    void Remove() const {
        std::error_code isLocked;
        fs::remove_all(folder, isLocked);
    }
};

engine::DateTime CreationDate(const fs::path& folder) {
    struct statx facts {};
    statx(AT_FDCWD, folder.c_str(), 0, STATX_BTIME | STATX_MTIME, &facts);
    const bool isKnown = (facts.stx_mask & STATX_BTIME) != 0;  // not every file system does
    const auto seconds = isKnown ? facts.stx_btime.tv_sec : facts.stx_mtime.tv_sec;
    return engine::DateTime::FromUnixSeconds(static_cast<double>(seconds)).ToLocal();
}

GameSnapshot Describe(const fs::path& folder) {
    return {SnapshotStorageType::Local, CreationDate(folder), folder.filename().string(), folder.string()};
}

}  // namespace

void Create(const std::string& name) {
    const PresentGame game;
    fs::create_directories(Folder());
    fs::create_directories(Created());
    fs::rename(game.folder, Created() / name);
    FinishCreated();
}

void FinishCreated() {
    if (!fs::exists(Created())) {
        return;
    }
    fs::create_directories(Folder());
    for (const fs::directory_entry& each : fs::directory_iterator(Created())) {
        const fs::path place = Folder() / each.path().filename();
        fs::remove_all(place);
        fs::rename(each.path(), place);
    }
    fs::remove_all(Created());
}

void Remove(const GameSnapshot& snapshot) {
    const fs::path removed = GameFiles::Workplace() / "removed";
    fs::create_directories(GameFiles::Workplace());
    fs::remove_all(removed);
    fs::rename(snapshot.path, removed);  // half of it could still be loaded
    fs::remove_all(removed);
}

std::vector<GameSnapshot> All() {
    std::vector<GameSnapshot> all;
    std::error_code isMissing;
    for (const fs::directory_entry& each : fs::directory_iterator(Folder(), isMissing)) {
        if (each.is_directory(isMissing)) {
            all.push_back(Describe(each.path()));
        }
    }
    return all;
}

std::optional<GameSnapshot> Find(const std::string& name) {
    std::error_code isMissing;
    return fs::is_directory(Folder() / name, isMissing) ? std::optional(Describe(Folder() / name))
                                                        : std::nullopt;
}

std::string MakeArchive() {
    const PresentGame game;
    const fs::path archive = GameFiles::Workplace() / "upload.zip";
    fs::remove(archive);
    const std::string content =
        ZipUtils::Zip(game.folder, archive) ? engine::DataFiles::Read(archive).value_or("") : "";
    fs::remove(archive);
    return content;
}

}  // namespace Varnholt::LocalSnapshots
