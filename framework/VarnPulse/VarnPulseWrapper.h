#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "framework/VarnPulse/PlayerFacts.h"
#include "framework/VarnPulse/VarnPulseConfig.h"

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
    /// Known once there is a configuration, the device's part once events go out.
    static PlayerFacts& Player();

    /// Seconds since the service's answer was accepted, which is the moment that its timestamp tells.
    static double RealtimeSinceStartup();
    /// A moment of this run, in seconds since the program began, as the server dates it: in milliseconds of
    /// Unix time.
    static int64_t ServerTimeOf(double moment);

    FIELDS(VarnPulseWrapper, engine::Component)

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void Update() override;
    void LoadConfig();
    void AcceptConfig(VarnPulseConfig config);
    engine::Routine Initialize();
    void ReadPlayer();

    bool hasInstallSource = false;  // the device has answered, with or without one
    bool hasDeviceId = false;
};

}  // namespace Varnholt
