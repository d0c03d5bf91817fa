#pragma once

#include <cstdint>
#include <optional>

#include "framework/VarnPulse/EventConfig.h"

namespace Varnholt {

/// What the telemetry service answers when the game asks which events it wants.
struct VarnPulseConfig {
    std::string country;           // the player's
    std::string trackingEndpoint;  // where events go
    std::string valueSchema;       // stands at the head of each batch, if there is one
    bool defaultEventsEnabled = false;
    bool customEventsEnabled = false;
    double maxSessionLength = 0;  // seconds after which a run sends nothing more
    int platformId = 0;
    int64_t timestamp = 0;  // the server's time, in milliseconds of Unix time
    bool eventThrottlingEnabled = false;
    int eventThrottlingWindow = 0;  // seconds
    int eventThrottlingThreshold = 0;
    bool sessionEventCachingEnabled = true;  // what the server could not take goes out with the next event
    std::optional<std::vector<EventConfig>> defaultEvents;  // of the framework and the client itself
    std::vector<EventConfig> customEvents;                  // of the game

    /// Throws for a text that is not JSON.
    static VarnPulseConfig Parse(const std::string& text);

    /// Whether anything can be sent with it.
    bool IsValid() const { return defaultEvents && !trackingEndpoint.empty(); }
    /// The rule of an event; none when there is none.
    EventConfig* Find(const std::string& eventName);

    FIELDS(VarnPulseConfig, engine::NoBase, country, trackingEndpoint, defaultEventsEnabled,
           customEventsEnabled, maxSessionLength, platformId, timestamp, eventThrottlingEnabled,
           eventThrottlingWindow, eventThrottlingThreshold, sessionEventCachingEnabled, defaultEvents,
           customEvents)

private:
    /// Those of the framework first.
    std::vector<EventConfig*> AllRules();
};

}  // namespace Varnholt
