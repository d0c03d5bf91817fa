/*
 * Allows analytics only if they are not disabled, the list of disabled countries is filled and the
 * player's country, compared in lower case, is not on it.
 */
#include "framework/Base/GoogleAnalytics.h"

#include "engine/base/Strings.h"
#include "framework/Base/AppConfig.h"

namespace Varnholt::GoogleAnalytics {

bool CanSendEvent() {
    const AppConfigSettings& settings = AppConfig::Settings();
    return !settings.gaDisabled && !settings.gaDisabledCountries.empty() &&
           !engine::ListHasItem(engine::ToLower(settings.gaDisabledCountries),
                                engine::ToLower(AppConfig::Info().country));
}

}  // namespace Varnholt::GoogleAnalytics
