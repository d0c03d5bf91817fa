#pragma once

#include <memory>
#include <string>

namespace engine {

/// Reads the data of a skeleton ahead of time, on a worker. None when the file is missing or wrong.
std::shared_ptr<void> ReadSkeletonFile(const std::string& file);

}  // namespace engine
