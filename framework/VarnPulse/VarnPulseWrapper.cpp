/*
 * Fetches the telemetry configuration, gathers facts about the player and opens the event queue
 * once both are there. OnCreated starts the download, and OnStarted asks the device for the
 * install referrer and the device id. An accepted answer is stored with its arrival time; a
 * routine then waits for the A/B test state and both device answers before it marks the client
 * initialized, raises the event and opens the queue. A refused or failed download gives the queue
 * up instead. The static accessors read one shared state, so callers need no instance.
 */
#include "framework/VarnPulse/VarnPulseWrapper.h"

#include <utility>

#include "engine/base/Time.h"
#include "engine/files/Settings.h"
#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "engine/objects/KeepFirst.h"
#include "framework/Base/ABTesting.h"
#include "framework/Base/BuildSettings.h"
#include "framework/Base/PlatformUtils.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/SystemUtils.h"
#include "framework/Native/SystemLanguage.h"
#include "framework/Native/VarnTools.h"
#include "framework/VarnPulse/EventQueue.h"
#include "framework/VarnPulse/VarnPulseLog.h"

namespace Varnholt {

namespace Http = engine::Http;

namespace {

struct TelemetrySettings {
    std::string endpoint;

    FIELDS(TelemetrySettings, engine::NoBase, endpoint)
};

struct State {
    std::optional<VarnPulseConfig> config;
    PlayerFacts player;
    double realtimeOffset = 0;  // when the configuration came, in seconds since the program began
    bool isInitialized = false;
};

// Built on first use, so the static accessors work whatever the order in which other statics are
// set up.
State& Shared() {
    static State state;
    return state;
}

// Read once and kept: a change of the settings during the run has no effect here.
const std::string& Endpoint() {
    static const std::string endpoint = engine::Settings::Read<TelemetrySettings>("telemetry").endpoint;
    return endpoint;
}

std::string ConfigAddress() {
    return fmt::format("{}/api/v1/config?bundle_id={}&app_id={}&platform={}&cl={}", Endpoint(),
                       Http::Encode(SystemUtils::GetBundleID()), Http::Encode(GetBuildSettings().appId),
                       PlatformUtils::GetCurrentPlatformName(), Http::Encode(GetSystemLanguageBCPCode()));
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

PlayerFacts& VarnPulseWrapper::Player() {
    return Shared().player;
}

double VarnPulseWrapper::RealtimeSinceStartup() {
    return engine::Time::SinceStart() - Shared().realtimeOffset;
}

// Needs a configuration, since the pointer is not checked. With a timestamp of 1000000, an offset
// of 5 and a moment of 7.5 the result is 1002500; a moment before the answer came gives a time
// before the timestamp.
int64_t VarnPulseWrapper::ServerTimeOf(double moment) {
    return Config()->timestamp + static_cast<int64_t>((moment - Shared().realtimeOffset) * 1000);
}

void VarnPulseWrapper::OnCreated() {
    if (!engine::KeepFirst(*this)) {
        return;
    }
    if (HasEndpoint()) {
        // Replaced saved data would leave the old player facts in memory, so they are read again.
        SavedData::Replaced().Subscribe(this, &VarnPulseWrapper::ReadPlayer);
        ReadPlayer();
    }
    LoadConfig();
}

void VarnPulseWrapper::OnStarted() {
    SDKDebug::InitDebugService(SDKDebug::ServiceName::VarnPulse);
    if (!HasEndpoint()) {
        return;  // nobody will be told, so nobody is asked
    }
    VarnTools& tools = VarnTools::Instance();
    tools.ReceivedInstallReferer.Subscribe(this, [this](const InstallRefererData& referer) {
        if (!referer.source.empty()) {
            Player().installSource = referer;
        }
        // Stands outside the condition because Initialize waits for this flag; an empty source
        // would otherwise hold it up for the whole run.
        hasInstallSource = true;
    });
    tools.ReceivedDeviceAppSetId.Subscribe(this, [this](const std::string& deviceId) {
        Player().deviceId = deviceId;
        hasDeviceId = true;
    });
    // Asked only after both subscriptions, so that an answer given within the request itself is
    // not missed.
    tools.RequestInstallReferer();
    tools.RequestDeviceId();
}

void VarnPulseWrapper::Update() {
    EventQueue::Update();
}

void VarnPulseWrapper::LoadConfig() {
    const std::string address = ConfigAddress();
    // One failed condition ends the attempt for the whole run, as OnCreated is the only caller and
    // nothing tries again.
    if (!SystemUtils::IsBundleIdValid() || !engine::Network::IsReachable() || !Http::IsPrivate(address)) {
        EventQueue::GiveUp();
        return;
    }
    VarnPulseLog::LogInfo("VarnPulseWrapper::LoadConfig(string) - Config Link\n" + address);
    const auto finish = [this, address](const Http::Response& response) {
        // A failed download and a refused configuration end in the same catch, which logs the
        // reason and gives up the queue.
        try {
            if (response.result != Http::Result::Success) {
                throw std::runtime_error("Could not download config\n" + response.text);
            }
            AcceptConfig(VarnPulseConfig::Parse(response.text));
            // AcceptConfig has just set the offset, so it has to run first. An offset of 2.5
            // seconds is reported as 2500.
            const int milliseconds = static_cast<int>(Shared().realtimeOffset * 1000);
            EventQueue::TryTrackEvent({.eventName = "varnpulse_config",
                                       .parameters = {{"u", address}, {"t", std::to_string(milliseconds)}}});
        } catch (const std::exception& error) {
            VarnPulseLog::LogError(fmt::format("VarnPulseWrapper::LoadConfig(string) - {}", error.what()));
            EventQueue::GiveUp();
        }
    };
    Http::Send({.address = address, .isSentOn = false}, {this, finish});
}

void VarnPulseWrapper::AcceptConfig(VarnPulseConfig config) {
    // Checked before anything is stored, so a refused configuration leaves the shared state as it
    // was. The handler in LoadConfig catches the exception.
    if (!config.IsValid() || !Http::IsPrivate(config.trackingEndpoint)) {
        throw std::runtime_error("Config is null");
    }
    Shared().config = std::move(config);
    Shared().realtimeOffset = engine::Time::SinceStart();
    // Has to follow the assignment of the configuration, because ReadPlayer loads the saved facts
    // only when there is one, and passes on its timestamp.
    ReadPlayer();
    StartRoutine(Initialize());
}

engine::Routine VarnPulseWrapper::Initialize() {
    while (ABTesting::GetState() == ABTesting::State::Initializing || !hasInstallSource || !hasDeviceId) {
        co_yield engine::NextFrame;
    }
    VarnPulseLog::LogInfo("VarnPulseWrapper::OnConfigLoaded(VarnPulseConfig) - Package initialized");
    // Set before the event is raised: listeners such as the console tab ask IsInitialized in their
    // handler and would skip their work if it were still false.
    Shared().isInitialized = true;
    Initialized().Raise();
    EventQueue::Open();
}

void VarnPulseWrapper::ReadPlayer() {
    // Runs even without a configuration, as in the call from OnCreated; the saved facts wait for
    // the server's timestamp.
    PlayerFacts::NoteInstallation();
    if (Config()) {
        Player().ReadSaved(Config()->timestamp);
    }
}

}  // namespace Varnholt
