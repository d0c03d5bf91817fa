#include "framework/Base/Snapshots/GameExchange.h"

#include <stdexcept>

#include "engine/files/DataFiles.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/Snapshots/GameFiles.h"

namespace Varnholt::GameExchange {

namespace fs = std::filesystem;

namespace {

// The next game's folder tells by its name how far it has come.
fs::path Making() {
    return GameFiles::Workplace() / "making";
}
fs::path Ready() {
    return GameFiles::Workplace() / "ready";
}
fs::path MovingIn() {
    return GameFiles::Workplace() / "moving_in";
}

// Nothing may stop the exchange once it has begun: each file finds its folder, and no folder in its place.
void MakeRoom() {
    const fs::path data = engine::DataFiles::Folder();
    for (const fs::path& name : GameFiles::List(Making())) {
        fs::create_directories((data / name).parent_path());
        if (fs::is_directory(data / name)) {
            throw std::runtime_error(name.string() + " is a folder");
        }
    }
}

void RemoveOldGame() {
    SavedData::Clear();
    for (const fs::path& name : GameFiles::List(engine::DataFiles::Folder())) {
        fs::remove(engine::DataFiles::Folder() / name);
    }
}

}  // namespace

void Prepare(const std::optional<fs::path>& source) {
    fs::remove_all(Making());
    if (fs::exists(Ready())) {  // half removed it would still count
        fs::rename(Ready(), Making());
        fs::remove_all(Making());
    }
    try {
        fs::create_directories(Making());
        if (source) {
            GameFiles::Copy(*source, Making());
            if (!GameFiles::HasSave(Making())) {
                throw std::runtime_error("There is no save in " + source->string());
            }
            MakeRoom();
        }
        fs::rename(Making(), Ready());
    } catch (...) {
        std::error_code isLocked;
        fs::remove_all(Making(), isLocked);  // the disk may be full
        throw;
    }
}

void Finish() {
    const fs::path data = engine::DataFiles::Folder();
    fs::create_directories(data);
    if (fs::exists(Ready())) {
        RemoveOldGame();
        fs::rename(Ready(), MovingIn());
    }
    if (fs::exists(MovingIn())) {
        for (const fs::path& name : GameFiles::List(MovingIn())) {
            fs::create_directories((data / name).parent_path());
            fs::rename(MovingIn() / name, data / name);
        }
        fs::remove_all(MovingIn());
    }
}

}  // namespace Varnholt::GameExchange
