#include "framework/Base/Snapshots/GameFiles.h"

#include <algorithm>
#include <array>

#include "engine/files/DataFiles.h"
#include "framework/Base/SaveFiles.h"
#include "framework/Base/SaveText.h"
#include "framework/Base/Snapshots/SnapshotSettings.h"

namespace Varnholt::GameFiles {

namespace fs = std::filesystem;
namespace DataFiles = engine::DataFiles;

bool IsExcluded(const fs::path& name) {
    static constexpr std::array ALWAYS = {"game_snapshots", "app_config", "cache/",
                                          "vungle_cache/",  "no_backup/", ".DS_Store"};
    const std::string text = name.generic_string();
    const auto isIn = [&](const std::string& part) {
        return !part.empty() && text.find(part) != std::string::npos;
    };
    return std::ranges::any_of(ALWAYS, isIn) || std::ranges::any_of(SnapshotSettings::Get().excluded, isIn);
}

std::vector<fs::path> List(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const fs::directory_entry& each : fs::recursive_directory_iterator(folder)) {
        const fs::path name = each.path().lexically_relative(folder);
        if (each.is_regular_file() && !IsExcluded(name)) {
            files.push_back(name);
        }
    }
    return files;
}

bool HasExcluded(const fs::path& folder) {
    const auto all = fs::recursive_directory_iterator(folder);
    return std::ranges::any_of(begin(all), end(all), [&](const fs::directory_entry& each) {
        return IsExcluded(each.path().lexically_relative(folder));
    });
}

void Copy(const fs::path& from, const fs::path& to) {
    fs::create_directories(to);
    for (const fs::path& name : List(from)) {
        DataFiles::Write(to / name, DataFiles::Read(from / name).value());
    }
}

bool HasSave(const fs::path& folder) {
    return std::ranges::any_of(std::array{SaveFiles::MAIN, SaveFiles::TEMPORARY, SaveFiles::BACKUP},
                               [&](const char* name) {
                                   try {
                                       const auto text = DataFiles::Read(folder / name);
                                       return text && !SaveText::Read(*text).IsEmpty();
                                   } catch (const std::exception&) {
                                       return false;
                                   }
                               });
}

fs::path Workplace() {
    return DataFiles::Home() / "exchange";
}

}  // namespace Varnholt::GameFiles
