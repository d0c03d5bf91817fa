/*
 * Reads content files through SDL, below one folder that the whole process shares. Each path is
 * simply appended to that folder. Listing does not search the disk but filters the lines of a list
 * file, which is itself read as content.
 */
#include "engine/files/ContentFiles.h"

#include <SDL_filesystem.h>
#include <SDL_rwops.h>

#include <memory>
#include <sstream>

namespace engine::ContentFiles {

namespace {

constexpr const char* LIST_FILE = "files.txt";

std::string& FolderSetting() {
    // Never freed: workers may still read while the process ends.
    static auto* folder = [] {
        const std::unique_ptr<char, decltype(&SDL_free)> base(SDL_GetBasePath(), SDL_free);
        return new std::string((base ? std::string(base.get()) : "") + "content/");
    }();
    return *folder;
}

struct CloseFile {
    void operator()(SDL_RWops* file) const { SDL_RWclose(file); }
};

std::unique_ptr<SDL_RWops, CloseFile> Open(const std::string& path) {
    return std::unique_ptr<SDL_RWops, CloseFile>(SDL_RWFromFile((Folder() + path).c_str(), "rb"));
}

}  // namespace

void SetFolder(std::string folder) {
    FolderSetting() = std::move(folder);
    // Open joins folder and path without a separator, so the slash must be there.
    if (!FolderSetting().ends_with('/')) {
        FolderSetting() += '/';
    }
}

const std::string& Folder() {
    return FolderSetting();
}

std::optional<std::string> Read(const std::string& path) {
    const auto file = Open(path);
    if (!file) {
        return std::nullopt;
    }
    // SDL reports an unknown size as a negative number, which becomes 0 here. The resize below
    // then cuts the text to the bytes that were really read.
    std::string content(static_cast<size_t>(std::max<Sint64>(0, SDL_RWsize(file.get()))), '\0');
    content.resize(SDL_RWread(file.get(), content.data(), 1, content.size()));
    return content;
}

bool Exists(const std::string& path) {
    return Open(path) != nullptr;
}

std::vector<std::string> List(std::string_view folder) {
    // Read once, at the first call. A folder set after that no longer changes the list.
    static const std::string all = Read(LIST_FILE).value_or("");
    std::vector<std::string> found;
    std::istringstream lines(all);
    for (std::string line; std::getline(lines, line);) {
        // The slash must follow directly: "art" finds "art/a.png" but not "artwork/a.png".
        if (line.starts_with(folder) && line.size() > folder.size() && line[folder.size()] == '/') {
            found.push_back(line);
        }
    }
    return found;
}

}  // namespace engine::ContentFiles
