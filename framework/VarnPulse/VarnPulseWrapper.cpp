#include "framework/VarnPulse/VarnPulseWrapper.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <utility>

#include "engine/base/Time.h"
#include "engine/files/Settings.h"
#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/BuildSettings.h"
#include "framework/Base/PlatformUtils.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Native/Secure.h"
#include "framework/Native/VarnTools.h"
#include "framework/VarnPulse/DefaultEvents.h"
#include "framework/VarnPulse/EventQueue.h"
#include "framework/VarnPulse/VarnPulseLog.h"

namespace Varnholt {

namespace Http = engine::Http;

namespace {

constexpr const char* PSEUDO_ID_LONG_SAVE_KEY = "varn_pulse_pseudo_id_long";
constexpr const char* INSTALL_TIMESTAMP_LONG_SAVE_KEY = "varn_pulse_install_timestamp";
// "1" while the installation still has to be dated by the server.
constexpr const char* INSTALL_TIMESTAMP_INIT_SAVE_KEY = "varn_pulse_install_timestamp_init";
constexpr const char* PERCENTAGE_KEY = "varn_pulse_percentage";

struct TelemetrySettings {
    std::string endpoint;

    FIELDS(TelemetrySettings, engine::NoBase, endpoint)
};

struct State {
    engine::Ref<VarnPulseWrapper> instance;
    std::optional<VarnPulseConfig> config;
    VarnPulseWrapper::Facts facts;
    float realtimeOffset = 0;
    bool isInitialized = false;
};

State& Shared() {
    static State state;
    return state;
}

// The store's own numbers are too small for these.
std::optional<int64_t> GetSavedLong(const char* key) {
    const std::string text = SavedData::GetString(key);
    int64_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    const bool isNumber = error == std::errc() && end == text.data() + text.size();
    return isNumber ? std::optional(value) : std::nullopt;
}

int64_t GetUserPseudoId() {
    if (const auto saved = GetSavedLong(PSEUDO_ID_LONG_SAVE_KEY)) {
        return *saved;
    }
    uint64_t id = 0;
    for (const uint8_t each : Secure::RandomBytes(sizeof(id))) {
        id = id << 8 | each;
    }
    SavedData::SetString(PSEUDO_ID_LONG_SAVE_KEY, fmt::format("{}", static_cast<int64_t>(id)));
    return static_cast<int64_t>(id);
}

double GetUserEventsPercentage() {
    if (!SavedData::HasKey(PERCENTAGE_KEY)) {
        SavedData::SetDouble(PERCENTAGE_KEY, Secure::RandomUnit());
    }
    return SavedData::GetDouble(PERCENTAGE_KEY);
}

// An installation is dated by the server, in the first run that reaches it.
void NoteInstallation() {
    if (SavedData::Launch().isFirstRun) {
        SavedData::SetString(INSTALL_TIMESTAMP_INIT_SAVE_KEY, "1");
    }
}

std::string GetInstallTimestamp(int64_t serverTime) {
    if (SavedData::GetString(INSTALL_TIMESTAMP_INIT_SAVE_KEY) == "1" && serverTime > 0) {
        SavedData::SetString(INSTALL_TIMESTAMP_LONG_SAVE_KEY, fmt::format("{}", serverTime));
        SavedData::DeleteKey(INSTALL_TIMESTAMP_INIT_SAVE_KEY);
    }
    const auto firstLaunch = static_cast<int64_t>(SavedData::Launch().firstLaunchTimestamp) * 1000;
    return fmt::format("{}", GetSavedLong(INSTALL_TIMESTAMP_LONG_SAVE_KEY).value_or(firstLaunch));
}

const std::string& Endpoint() {
    static const std::string endpoint = engine::Settings::Read<TelemetrySettings>("telemetry").endpoint;
    return endpoint;
}

std::string ConfigAddress() {
    return fmt::format("{}/api/v1/config?bundle_id={}&app_id={}&platform={}&cl={}", Endpoint(),
                       Http::Encode(SystemUtils::GetBundleID()), Http::Encode(GetBuildSettings().appId),
                       PlatformUtils::GetCurrentPlatformName(),
                       Http::Encode(SystemUtils::GetSystemLanguageBCPCode()));
}

}  // namespace

bool VarnPulseWrapper::HasEndpoint() {
    return !Endpoint().empty();
}

bool VarnPulseWrapper::IsInitialized() {
    return Shared().isInitialized;
}

engine::Event<void()>& VarnPulseWrapper::Initialized() {
    static engine::Event<void()> event;
    return event;
}

VarnPulseConfig* VarnPulseWrapper::Config() {
    return Shared().config ? &*Shared().config : nullptr;
}

EventConfig* VarnPulseWrapper::GetConfigForEvent(const std::string& eventName) {
    return Config() ? Config()->Find(eventName) : nullptr;
}

const VarnPulseWrapper::Facts& VarnPulseWrapper::GetFacts() {
    return Shared().facts;
}

void VarnPulseWrapper::SetUserEventsPercentage(double value) {
    if (std::isnan(value)) {
        return;
    }
    Shared().facts.userEventsPercentage = std::clamp(value, 0.0, 1.0);
    SavedData::SetDouble(PERCENTAGE_KEY, Shared().facts.userEventsPercentage);
}

float VarnPulseWrapper::RealtimeSinceStartup() {
    return static_cast<float>(engine::Time::SinceStart()) - Shared().realtimeOffset;
}

void VarnPulseWrapper::OnCreated() {
    if (Shared().instance) {  // the boot scene was visited again
        Owner().DestroyNow();
        return;
    }
    Shared().instance = this;
    Owner().KeepAcrossScenes();
    SavedData::Replaced().Subscribe(this, &VarnPulseWrapper::ReadPlayer);
    if (HasEndpoint()) {
        NoteInstallation();
    }
    LoadConfig();
}

void VarnPulseWrapper::OnStarted() {
    SDKDebug::InitDebugService(SDKDebug::ServiceName::VarnPulse);
    if (!isLoadingConfig) {
        return;  // nobody will be told, so nobody is asked
    }
    VarnTools& tools = VarnTools::Instance();
    tools.ReceivedInstallReferer.Subscribe(this, [this](const InstallRefererData& referer) {
        if (!referer.source.empty()) {
            Shared().facts.installSource = referer;
        }
        hasInstallSource = true;
    });
    tools.ReceivedDeviceAppSetId.Subscribe(this, [this](const std::string& deviceId) {
        Shared().facts.deviceId = deviceId;
        hasDeviceId = true;
    });
    tools.RequestInstallReferer();
    tools.RequestDeviceId();
}

void VarnPulseWrapper::LoadConfig() {
    const std::string address = ConfigAddress();
    if (!SystemUtils::IsBundleIdValid() || !engine::Network::IsReachable() || !Http::IsPrivate(address)) {
        EventQueue::GiveUp();
        return;
    }
    isLoadingConfig = true;
    VarnPulseLog::LogInfo("VarnPulseWrapper::LoadConfig(string) - Config Link\n" + address);
    Http::Send({.address = address}, {this, [this, address](const Http::Response& response) {
                                          isLoadingConfig = false;
                                          if (response.result == Http::Result::Success) {
                                              OnConfigReceived(address, response.text);
                                          } else {
                                              VarnPulseLog::LogError(
                                                  "VarnPulseWrapper::LoadConfig(string) - Could not download "
                                                  "config\n" +
                                                  response.text);
                                              EventQueue::GiveUp();
                                          }
                                      }});
}

void VarnPulseWrapper::OnConfigReceived(const std::string& address, const std::string& text) {
    State& state = Shared();
    try {
        VarnPulseConfig config = VarnPulseConfig::Parse(text);
        if (!config.IsValid()) {
            throw std::runtime_error("Config is null");
        }
        state.config = std::move(config);
    } catch (const std::exception& error) {
        VarnPulseLog::LogError(
            fmt::format("VarnPulseWrapper::OnConfigLoaded(VarnPulseConfig) - {}", error.what()));
        EventQueue::GiveUp();
        return;
    }
    state.realtimeOffset = static_cast<float>(engine::Time::SinceStart());
    EventQueue::ShiftTimes(state.realtimeOffset);
    DefaultEvents::ShiftTimes(state.realtimeOffset);
    ReadPlayer();
    StartRoutine(Initialize());
    DefaultEvents::TrackVarnpulseConfigLoaded(address, static_cast<int>(state.realtimeOffset * 1000));
}

engine::Routine VarnPulseWrapper::Initialize() {
    while (ABTesting::GetState() == ABTesting::State::Initializing || !hasInstallSource || !hasDeviceId) {
        co_yield engine::NextFrame;
    }
    VarnPulseLog::LogInfo("VarnPulseWrapper::OnConfigLoaded(VarnPulseConfig) - Package initialized");
    Shared().isInitialized = true;
    Initialized().Raise();
    EventQueue::SendWaiting();
}

void VarnPulseWrapper::ReadPlayer() {
    if (!Shared().config) {
        return;
    }
    NoteInstallation();
    Facts& facts = Shared().facts;
    facts.userId = GetUserPseudoId();
    facts.userEventsPercentage = GetUserEventsPercentage();
    facts.installTimestamp = GetInstallTimestamp(Shared().config->timestamp);
}

}  // namespace Varnholt
