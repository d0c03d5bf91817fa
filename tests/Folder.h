#pragma once

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <system_error>

namespace tests {

/// Makes an empty folder for one test, which removes it. Nobody else ever gets the same one, so what a killed
/// test has left behind troubles none after it.
inline std::filesystem::path MakeFolder() {
    std::string name = std::filesystem::temp_directory_path() / "pombits.XXXXXX";
    if (!mkdtemp(name.data())) {
        throw std::filesystem::filesystem_error("cannot make a folder", name,
                                                std::error_code(errno, std::generic_category()));
    }
    return name;
}

}  // namespace tests
