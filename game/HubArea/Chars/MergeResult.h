#pragma once

#include "engine/base/Enums.h"

namespace HubArea {

/// What came of two pets that were merged.
enum class MergeResult { AdultSpawned = 0, BlobSpawned = 1, ActivatedParty = 2 };
ENUM_NAMES(MergeResult, AdultSpawned, BlobSpawned, ActivatedParty)

}  // namespace HubArea
