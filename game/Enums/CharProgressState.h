#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// How far a kind has been reached in an area; a higher one comes later.
enum class CharProgressState { Unknown, Capsule, Blob, Adult };
ENUM_NAMES(CharProgressState, Unknown, Capsule, Blob, Adult)

}  // namespace Enums
