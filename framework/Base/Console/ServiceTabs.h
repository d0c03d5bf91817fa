#pragma once

namespace Varnholt {

/// Makes the tabs "Ads", "Stats", "SDK Debugging", "General" and "A/B" known to the content.
void RegisterServiceTabTypes();

}  // namespace Varnholt
