#pragma once

#include <string>

#include "engine/base/Callback.h"

/// Opens the privacy policy of the company that the application belongs to.
namespace Varnholt::PrivacyPolicyController {

/// In the way that the build has chosen, or else as a page in the browser inside the application.
void Show();
void SetCustomPrivacyPolicyHandler(engine::Callback<void()> show);

/// What the configuration names, or else the company's own page.
std::string GetPrivacyPolicyURL();

}  // namespace Varnholt::PrivacyPolicyController
