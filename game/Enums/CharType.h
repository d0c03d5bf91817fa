#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The form of a pet.
enum class CharType { Blob, Adult };
ENUM_NAMES(CharType, Blob, Adult)

}  // namespace Enums
