#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {

/// Reads the data of a skeleton ahead of time, on a worker. None when the file is missing or wrong.
std::shared_ptr<void> ReadSkeletonFile(const std::string& file);

/// The picture that a skeleton needs as soon as it is seen; none when each of its skins has one of its own.
std::vector<std::string> FindOnlyPage(const void* skeletonData);

}  // namespace engine
