/*
 * Shows the privacy policy through the build's own handler if one is set, otherwise by opening its
 * address.
 */
#include "framework/Base/PrivacyPolicyController.h"

#include "framework/Base/AppConfig.h"
#include "framework/Native/UrlOpener.h"

namespace Varnholt::PrivacyPolicyController {

namespace {

engine::Callback<void()> customHandler;

}  // namespace

void Show() {
    if (customHandler) {
        customHandler();
    } else {
        UrlOpener::Show(GetPrivacyPolicyURL());
    }
}

void SetCustomPrivacyPolicyHandler(engine::Callback<void()> show) {
    // A later handler replaces the earlier one, and an empty one brings back the default page.
    customHandler = std::move(show);
}

std::string GetPrivacyPolicyURL() {
    const std::string& link = AppConfig::Settings().privacyPolicyLink;
    return link.empty() ? PrivacyPolicyOf(AppConfig::GetAccount()) : link;
}

}  // namespace Varnholt::PrivacyPolicyController
