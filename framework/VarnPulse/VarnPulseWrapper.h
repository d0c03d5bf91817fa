#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/Native/InstallRefererData.h"
#include "framework/VarnPulse/VarnPulseConfig.h"
#include "framework/VarnPulse/VarnPulseEvent.h"

namespace Varnholt {

/// The studio's telemetry client. Sits in the boot scene and stays for the whole run: it asks the service
/// which events it wants, finds out who the player is, and then sends what has come up meanwhile. Without an
/// address in the settings it never asks, and everything that is told is dropped. What it does can be read in
/// the console, never in the game's log.
class VarnPulseWrapper : public engine::Component {
public:
    /// Whether this build has an address to ask.
    static bool HasEndpoint();

    // Of the form in which events are sent.
    static constexpr int MAJOR_VERSION = 2;
    static constexpr int MINOR_VERSION = 1;

    /// Whether events go out.
    static bool IsInitialized();
    static engine::Event<void()>& Initialized();
    /// The service's answer; none before it has come.
    static VarnPulseConfig* Config();
    /// The rule of an event; none when there is none.
    static EventConfig* GetConfigForEvent(const std::string& eventName);

    /// What is known of the player and the device, for every event.
    struct Facts {
        int64_t userId = 0;  // drawn once for an installation, and tied to nothing else
        double userEventsPercentage =
            0;                         // where the player stands among all, from 0 to 1; drawn once as well
        std::string installTimestamp;  // in milliseconds of Unix time
        std::optional<InstallRefererData> installSource;
        std::string deviceId;
    };
    static const Facts& GetFacts();

    /// From 0 to 1; saved, and in force at once. What is no number is refused.
    static void SetUserEventsPercentage(double value);

    /// Seconds since the service's answer was accepted, which is the moment that its timestamp tells.
    static float RealtimeSinceStartup();

    FIELDS(VarnPulseWrapper, engine::Component)

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void LoadConfig();
    void OnConfigReceived(const std::string& address, const std::string& text);
    engine::Routine Initialize();
    void ReadPlayer();

    bool isLoadingConfig = false;
    bool hasInstallSource = false;  // the device has answered, with or without one
    bool hasDeviceId = false;
};

}  // namespace Varnholt
