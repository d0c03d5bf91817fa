#pragma once

namespace Varnholt {

/// Hands the configuration's settings for house ads to their library.
void ApplyVarnAdsSettings();

}  // namespace Varnholt
