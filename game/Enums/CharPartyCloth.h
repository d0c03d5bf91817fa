#pragma once

#include "engine/base/Enums.h"

namespace Enums {

/// What pets wear at parties.
enum class CharPartyCloth { Glasses01, Glasses02, Glasses03, Glasses04, Hat01, Hat02, Hat03, Hat04 };
ENUM_NAMES(CharPartyCloth, Glasses01, Glasses02, Glasses03, Glasses04, Hat01, Hat02, Hat03, Hat04)

}  // namespace Enums
