#include "framework/Base/GoogleAnalytics.h"

#include "engine/base/Strings.h"
#include "framework/Base/AppConfig.h"

namespace Varnholt::GoogleAnalytics {

namespace {

// Country codes with ";" around each, so that one is not found inside another.
std::string AsItems(const std::string& countries) {
    return ";" + engine::ToLower(countries) + ";";
}

}  // namespace

bool CanSendEvent() {
    const AppConfigSettings& settings = AppConfig::Settings();
    const std::string country = AsItems(AppConfig::Info().country);
    return !settings.gaDisabled && !settings.gaDisabledCountries.empty() &&
           AsItems(settings.gaDisabledCountries).find(country) == std::string::npos;
}

}  // namespace Varnholt::GoogleAnalytics
