#pragma once

#include "framework/Ironsource/IronSourceSdk.h"

namespace Varnholt {

/// Tells the library, and through it each network behind it, what the player's age and consent allow.
void SetPrivacyMetaData(IronSourceSdk& sdk);

}  // namespace Varnholt
