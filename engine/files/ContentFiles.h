#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The files that come with the game. Paths are relative to the content folder, with "/" between the names.
/// This is the only place that opens them, since phones keep them inside the application package.
namespace engine::ContentFiles {

/// The folder that holds the content; beside the program unless set otherwise.
void SetFolder(std::string folder);
const std::string& Folder();

/// The whole file, or nothing when it does not exist. May be called from any thread.
std::optional<std::string> Read(const std::string& path);

bool Exists(const std::string& path);

/// All files below a folder, in alphabetical order. They come from the list that the build makes, since a
/// package cannot be searched.
std::vector<std::string> List(std::string_view folder);

}  // namespace engine::ContentFiles
