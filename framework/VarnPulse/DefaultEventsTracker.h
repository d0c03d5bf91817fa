#pragma once

#include "engine/objects/Component.h"
#include "framework/VarnPulse/EventConfig.h"

namespace Varnholt {

/// Raises the telemetry's events that come by themselves: the first start, each start, the session, pings,
/// and the time played when the game goes to the background. Sits in the boot scene after the client and
/// stays for the whole run.
class DefaultEventsTracker : public engine::Component {
public:
    FIELDS(DefaultEventsTracker, engine::Component)

protected:
    void OnCreated() override;
    void OnStarted() override;

private:
    void Update() override;
    void OnPaused(bool isPaused);
    void OnClientInitialized();

    void TryTrackFirstOpen();
    void UpdateSessionStart();
    void UpdatePing();

    // The rules of these events, once the client has them; without one the event never comes.
    const EventConfig* sessionConfig = nullptr;
    const EventConfig* pingConfig = nullptr;

    double secondsPlayed = 0;  // in this run
    int clickCount = 0;
    bool isSessionStartTracked = false;

    int wholeSeconds = -1;  // of the total play time
    int pingStep = 0;       // that holds in this second; 0 for none
};

/// The step between two pings at this total play time, from the ping rule's settings: "0-600" = "60" stands
/// for one a minute in the first ten. None when no range fits.
std::optional<int> GetPingRange(const EventConfig& ping, double totalPlayTime);

}  // namespace Varnholt
