/*
 * Stores files so that a reader finds either the old content or the new. Content goes into a
 * neighbouring ".new" file, is synced to the disk and then takes the final name by a rename.
 * Replace does the same with a finished file and keeps the old one as a backup. The home folder,
 * under which the lock and the data lie, is either set or asked from the system at first need.
 */
#include "engine/files/DataFiles.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <fstream>
#include <memory>
#include <system_error>

#include "engine/files/Settings.h"

namespace engine::DataFiles {

namespace fs = std::filesystem;

namespace {

fs::path& HomeSetting() {
    static fs::path home;
    return home;
}

// Takes the reason from errno, so no other system call may come between the failure and this.
[[noreturn]] void Fail(const char* what, const fs::path& file) {
    throw std::system_error(errno, std::generic_category(), std::string(what) + " " + file.string());
}

fs::path FindSystemHome() {
    const AppInfo& app = Settings::App();
    const std::unique_ptr<char, decltype(&SDL_free)> path(
        SDL_GetPrefPath(app.studio.c_str(), app.name.c_str()), SDL_free);
    return path ? path.get() : ".";
}

/// An open file or folder, closed at the end.
class Handle {
public:
    Handle(const fs::path& path, int flags)
        : path(path), number(open(path.c_str(), flags | O_CLOEXEC, 0644)) {
        // A throwing constructor means that the destructor does not run, so no invalid number is
        // closed.
        if (number < 0) {
            Fail("Cannot open", path);
        }
    }
    Handle(const Handle&) = delete;
    ~Handle() { close(number); }

    void Write(std::string_view content) const {
        while (!content.empty()) {
            const ssize_t written = write(number, content.data(), content.size());
            if (written < 0 && errno != EINTR) {
                Fail("Cannot write", path);
            }
            // A write may take only part of the content; the rest goes into the next round. An
            // interrupted one returns -1 with EINTR, counts as 0 bytes and is tried again.
            content.remove_prefix(static_cast<size_t>(std::max<ssize_t>(0, written)));
        }
    }

    bool Sync() const { return fsync(number) == 0; }

private:
    fs::path path;
    int number;
};

// The new name must reach the disk as well, as far as the file system can promise it.
void Rename(const fs::path& from, const fs::path& to) {
    fs::rename(from, to);
    Handle(to.parent_path(), O_RDONLY | O_DIRECTORY).Sync();
}

// The same folder means the same file system, which a rename needs to swap the name in one step.
fs::path Beside(const fs::path& file) {
    return file.string() + ".new";
}

}  // namespace

void SetHome(const fs::path& folder) {
    HomeSetting() = folder;
}

const fs::path& Home() {
    if (!HomeSetting().empty()) {
        return HomeSetting();
    }
    // Runs only when no home was set, and then once. It needs the application's names from the
    // settings.
    static const fs::path systemHome = FindSystemHome();
    return systemHome;
}

bool Claim() {
    fs::create_directories(Home());
    // The descriptor stays open on purpose: the lock hangs on it, and the system releases it when
    // the process ends, even by a crash.
    static const int file = open((Home() / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // Only a lock held elsewhere counts as a refusal. Other errors, such as a file system without
    // locks, let the program go on.
    return flock(file, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

fs::path Folder() {
    return Home() / "data";
}

std::optional<std::string> Read(const fs::path& file) {
    if (!fs::exists(file)) {
        return std::nullopt;
    }
    std::ifstream stream(file, std::ios::binary);
    std::string content(static_cast<size_t>(fs::file_size(file)), '\0');
    if (!stream.read(content.data(), static_cast<std::streamsize>(content.size()))) {
        Fail("Cannot read", file);
    }
    return content;
}

void Write(const fs::path& file, std::string_view content) {
    fs::create_directories(file.parent_path());
    const fs::path newFile = Beside(file);
    {
        const Handle handle(newFile, O_WRONLY | O_CREAT | O_TRUNC);
        handle.Write(content);
        // The content must be on the disk before the rename, or a power cut could leave the final
        // name on an incomplete file.
        if (!handle.Sync()) {
            Fail("Cannot write", newFile);
        }
    }
    Rename(newFile, file);
}

void Replace(const fs::path& file, const fs::path& newFile, const fs::path& backup) {
    // The old file gets its second name first. Moving it away would leave a moment without any file.
    const fs::path newBackup = Beside(backup);
    // An interrupted earlier call may have left this file, and neither the link nor the copy would
    // overwrite it.
    fs::remove(newBackup);
    std::error_code noLinks;
    fs::create_hard_link(file, newBackup, noLinks);
    if (noLinks) {
        fs::copy_file(file, newBackup);
    }
    // The previous backup stays until this step. If the process dies before the next one, file and
    // backup both hold the old content.
    fs::rename(newBackup, backup);
    Rename(newFile, file);
}

}  // namespace engine::DataFiles
