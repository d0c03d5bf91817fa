#pragma once

#include <string>

#include "engine/content/JsonFwd.h"

namespace engine {

/// Reads a JSON file of the content, an object at its top. Throws with the file's name when it is missing or
/// wrong.
Json ReadContentFile(const std::string& file);

}  // namespace engine
