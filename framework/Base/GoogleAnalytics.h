#pragma once

namespace Varnholt::GoogleAnalytics {

/// Whether the configuration allows the app analytics in the player's country. Without its list of countries
/// it does not.
bool CanSendEvent();

}  // namespace Varnholt::GoogleAnalytics
