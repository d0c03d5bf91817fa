#pragma once

#include <nlohmann/json_fwd.hpp>

namespace engine {

/// A JSON value whose members keep their order. Headers name it by this file alone: the whole library costs
/// every file that includes it a second of compiling.
using Json = nlohmann::ordered_json;

}  // namespace engine
