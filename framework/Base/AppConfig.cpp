/*
 * Finds a configuration for the run and holds it in one Shared. Init builds the mirrors' addresses
 * and asks the first; Update then drives a small state machine, where CheckRequest ends in Apply
 * or in TryNextSource, which goes on to the next mirror, the cached copy and the embedded one. If
 * none can be read, the state is Failed until the retry time has run out. Every source goes
 * through Apply, so listeners are told in the same order whichever it was. Init must come before
 * Update.
 */
#include "framework/Base/AppConfig.h"

#include "engine/base/Time.h"
#include "engine/files/Settings.h"
#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/AppConfigCopies.h"
#include "framework/Base/BuildSettings.h"
#include "framework/Base/PlatformUtils.h"
#include "framework/Base/PrivacySettings.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Base/VarnPulseListener.h"
#include "framework/Native/SystemLanguage.h"

namespace Varnholt::AppConfig {

namespace Http = engine::Http;

namespace {

constexpr double LOAD_TIMEOUT = 30;
constexpr double RETRY_TIMEOUT = 30;

struct Mirrors {
    std::vector<std::string> mirrors;  // the beginnings of their addresses

    FIELDS(Mirrors, engine::NoBase, mirrors)
};

struct Shared {
    State state = State::Loading;
    AppConfigData data;
    bool hasSettings = false;
    bool isUsingEmbeddedConfig = false;
    Account account{};
    std::string bundleIdPostfix = ".free";
    std::string productionAppId = GetBuildSettings().productionAppId;

    std::vector<std::string> addresses;
    size_t mirror = 0;  // the one that is being asked
    Http::Request request;
    double loadTime = 0;
    double retryTimeout = 0;
    double startTime = 0;
};

// Built at the first call, since the default of productionAppId asks GetBuildSettings().
Shared& Config() {
    static Shared config;
    return config;
}

// Raises the event on a real change alone: going from the first mirror to the second stays Loading
// and tells nobody.
void SetState(State state) {
    if (std::exchange(Config().state, state) != state) {
        StateChanged().Raise(state);
    }
}

std::string AddressAt(const std::string& mirror) {
    std::string address = fmt::format("{}{}.{}.json?lang={}&cl={}", mirror, SystemUtils::GetBundleID(),
                                      PlatformUtils::GetCurrentPlatformName(), GetSystemLanguageISOCode(),
                                      GetSystemLanguageBCPCode());
    const std::string& productionAppId = GetBuildSettings().productionAppId;
    // 0 stands for an application that is not in the catalogue, so it is left out. The identifier
    // is encoded because it becomes part of the query.
    return productionAppId == "0" ? address : address + "&production_app_id=" + Http::Encode(productionAppId);
}

void AskMirror(size_t mirror) {
    Shared& config = Config();
    SetState(State::Loading);
    config.mirror = mirror;
    config.loadTime = 0;
    // Without a network nothing is sent, but the state is Loading all the same, so CheckRequest
    // moves on to the next source in the following frame if the network is still out of reach.
    if (mirror < config.addresses.size() && engine::Network::IsReachable()) {
        VarnLogger::Log("Loading config: " + config.addresses[mirror]);
        config.request = Http::Send({.address = config.addresses[mirror]});
    }
}

bool Apply(const std::string& text) {
    Shared& config = Config();
    try {
        // Parse throws before the assignment, so a bad text leaves the data as it was.
        config.data = AppConfigData::Parse(text);
    } catch (const std::exception& error) {
        VarnLogger::Log(
            fmt::format("AppConfig: Failed to initialize AppConfig with error: {}", error.what()));
        return false;
    }
    config.hasSettings = true;
    config.productionAppId = config.data.info.productionAppId;
    // Both run after the new data is in place and before the listeners of ConfigInitialized.
    engine::Guard(ABTesting::AssignTest);
    engine::Guard(PrivacySettings::Init);
    ConfigInitialized().Raise();
    VarnLogger::Log("Config loaded: " + config.data.info.bundleId);
    const auto word = [](bool value) { return value ? "True" : "False"; };
    VarnLogger::Log(fmt::format("App config rewarded_ads_enabled: {}", word(Settings().rewardedAdsEnabled)));
    VarnLogger::Log(
        fmt::format("App config interstitial_ads_enabled: {}", word(Settings().interstitialAdsEnabled)));
    SetState(State::Loaded);
    return true;
}

void TellSource(const std::string& source) {
    VarnLogger::Log("Config loaded from: " + source);
    // Counted from the end of Init, with failed mirrors and retry waits included: a source found
    // after 31.5 seconds gives 31500.
    const double milliseconds = (engine::Time::RealNow() - Config().startTime) * 1000;
    VarnPulseListener::Instance().TrackConfigLoaded(source, static_cast<int>(milliseconds));
}

bool ApplyCopy(const std::optional<std::string>& text, const std::string& source) {
    if (!text || !Apply(*text)) {
        return false;
    }
    TellSource(source);
    return true;
}

bool ApplyEmbedded() {
    Config().isUsingEmbeddedConfig = ApplyCopy(AppConfigCopies::ReadEmbedded(), "embedded");
    if (Config().isUsingEmbeddedConfig) {
        // The copy was made before the device was known, so its country cannot be the device's.
        Config().data.info.country = "XX";
    }
    return Config().isUsingEmbeddedConfig;
}

void TryNextSource() {
    Shared& config = Config();
    if (config.mirror < config.addresses.size()) {  // else nobody was asked
        VarnLogger::Log("Config failed to load");
    }
    config.request = {};
    // With two addresses, mirror 0 leads to 1, and 1 leads to the copies, as 1 + 1 is not below 2.
    // An empty list goes straight to the copies.
    if (config.mirror + 1 < config.addresses.size()) {
        AskMirror(config.mirror + 1);
    } else if (!ApplyCopy(AppConfigCopies::ReadCached(), "cached") && !ApplyEmbedded()) {
        config.retryTimeout = RETRY_TIMEOUT;
        SetState(State::Failed);
    }
}

void CheckRequest() {
    Shared& config = Config();
    const Http::Response& response = config.request.GetResponse();
    // Looked at before the network, so that an answer that has arrived counts even if the
    // connection has gone since. A text that Apply refuses falls through, is no longer Running and
    // so leads to the next source.
    if (response.result == Http::Result::Success && Apply(response.text)) {
        // Only what was understood takes the place of the last good copy.
        AppConfigCopies::Keep(response.text, config.productionAppId);
        TellSource(config.addresses[config.mirror]);
        return;
    }
    const bool isWaiting = response.result == Http::Result::Running && config.loadTime < LOAD_TIMEOUT;
    if (!isWaiting || !engine::Network::IsReachable()) {
        // Replaces the request, so response must not be used after it.
        TryNextSource();
    }
}

}  // namespace

void Init() {
    Shared& config = Config();
    const std::string bundleId = SystemUtils::GetBundleID();
    config.account = AccountOf(bundleId);
    // An identifier that ends in game.full gives .full; without a dot the default .free stays.
    if (const size_t dot = bundleId.rfind('.'); dot != std::string::npos) {
        config.bundleIdPostfix = bundleId.substr(dot);
        VarnLogger::Log("Bundle ID postfix: " + config.bundleIdPostfix);
    }
    for (const std::string& mirror : engine::Settings::Read<Mirrors>("configuration").mirrors) {
        if (Http::IsPrivate(mirror)) {  // else a stranger could choose the ads of a children's game
            config.addresses.push_back(AddressAt(mirror));
        }
    }
    AskMirror(0);
    config.startTime = engine::Time::RealNow();
}

void Update() {
    Shared& config = Config();
    const double seconds = engine::Time::CappedDelta();
    if (config.state == State::Loading) {
        config.loadTime += seconds;
        CheckRequest();
    } else if (config.state == State::Failed) {
        config.retryTimeout -= seconds;
        if (config.retryTimeout <= 0) {
            AskMirror(0);
        }
    }
}

State GetState() {
    return Config().state;
}

engine::Event<void(State)>& StateChanged() {
    static engine::Event<void(State)> event;
    return event;
}

engine::Event<void()>& ConfigInitialized() {
    static engine::Event<void()> event;
    return event;
}

bool HasSettings() {
    return Config().hasSettings;
}
// Refers into the one Shared, so a kept reference sees the new values once Apply replaces the
// data.
const AppConfigSettings& Settings() {
    return Config().data.settings;
}
const AppConfigInfo& Info() {
    return Config().data.info;
}
const std::vector<AppConfigLocation>& Ads() {
    return Config().data.ads;
}
const std::vector<AppConfigAdNetwork>& AdNetworks() {
    return Config().data.adNetworks;
}
bool IsUsingEmbeddedConfig() {
    return Config().isUsingEmbeddedConfig;
}

Account GetAccount() {
    return Config().account;
}

const std::string& ProductionAppId() {
    return Config().productionAppId;
}
const std::string& BundleIdPostfix() {
    return Config().bundleIdPostfix;
}

}  // namespace Varnholt::AppConfig
