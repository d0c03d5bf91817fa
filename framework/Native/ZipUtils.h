#pragma once

#include <cstdint>
#include <filesystem>
#include <string_view>

/// Packs folders into zip archives and unpacks them. What goes wrong is logged and gives false.
namespace Varnholt::ZipUtils {

enum class Compression { Optimal, Fastest, None };

/// Packs every file below the folder. The archive must not exist yet.
bool Zip(const std::filesystem::path& folder, const std::filesystem::path& archive,
         Compression compression = Compression::Optimal, bool includeBaseFolder = false);

/// Unpacks everything into the folder, up to the first entry that fails: one whose file exists already, or
/// that would land outside of the folder.
bool Extract(const std::filesystem::path& archive, const std::filesystem::path& folder);
/// How much may come out of an archive.
struct Limits {
    uint64_t bytes = UINT64_MAX;
    uint64_t files = UINT64_MAX;  // with its folders
};
/// The same for an archive in memory. One that would unpack to more fails.
bool ExtractContent(std::string_view content, const std::filesystem::path& folder, Limits limits = {});

}  // namespace Varnholt::ZipUtils
