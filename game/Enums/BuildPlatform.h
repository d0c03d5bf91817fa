#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// The stores for which content is made.
enum class BuildPlatform { Android, iOS, AmazonKids };
ENUM_NAMES(BuildPlatform, Android, iOS, AmazonKids)

}  // namespace Enums
