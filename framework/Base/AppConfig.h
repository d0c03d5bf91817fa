#pragma once

#include <string>

#include "engine/base/Event.h"
#include "framework/Base/Account.h"
#include "framework/Base/AppConfigData.h"

/// The remote configuration. Asks two mirrors in turn, then takes the copy of the last answer, then the one
/// that comes with the application; when all of that fails it begins again half a minute later. What was
/// applied once stays for the run. The framework's root drives it.
namespace Varnholt::AppConfig {

enum class State { Loading, Loaded, Failed, Disabled };

void Init();
void Update();

State GetState();
engine::Event<void(State)>& StateChanged();
/// Raised when a configuration was applied, just before the state becomes Loaded.
engine::Event<void()>& ConfigInitialized();

/// Whether any configuration was applied. Until then everything below has its defaults.
bool HasSettings();
const AppConfigSettings& Settings();
const AppConfigInfo& Info();
const std::vector<AppConfigLocation>& Ads();
const std::vector<AppConfigAdNetwork>& AdNetworks();
bool IsUsingEmbeddedConfig();

Account GetAccount();
/// In the studio's catalogue of applications; "0" when it is not there.
const std::string& ProductionAppId();
/// From the last dot of the application's identifier on: ".free" or ".full".
const std::string& BundleIdPostfix();
inline constexpr const char* BUNDLE_ID_POSTFIX_FULL = ".full";

}  // namespace Varnholt::AppConfig
