#pragma once

namespace Varnholt {

/// Makes the tabs "Ads", "Stats", "SDK Debugging", "Saved Data", "General" and "A/B" known to the content.
void RegisterServiceTabTypes();

}  // namespace Varnholt
