#pragma once

#include <deque>
#include <string>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/base/Fields.h"

namespace Varnholt {

/// What became of an event. Callers are told the number.
enum class SendResult {
    Success,
    SuccessTrimmed,
    FailedSessionTooLong,
    FailedEventTypeDisabled,
    FailedEventConfigDoesNotExist,
    FailedEventDisabled,
    FailedEventPercentage,
    FailedEventTrackLimitsReached,
    FailedThrottleLimitsReached,
    FailedParameterCountExceeded,
    FailedServerError
};
ENUM_NAMES(SendResult, Success, SuccessTrimmed, FailedSessionTooLong, FailedEventTypeDisabled,
           FailedEventConfigDoesNotExist, FailedEventDisabled, FailedEventPercentage,
           FailedEventTrackLimitsReached, FailedThrottleLimitsReached, FailedParameterCountExceeded,
           FailedServerError)

struct KeyValue {
    std::string k;
    std::string v;

    FIELDS(KeyValue, engine::NoBase, k, v)
};

/// What the telemetry service wants of one event: whether at all, how often in a run, and from which share of
/// the players. What it leaves out refuses the event. It counts what was sent, so it lasts for a run.
class EventConfig {
public:
    std::string ev;            // the event
    bool en = false;           // it is wanted
    int mts = 0;               // how often in one run at most; below 0 there is no limit
    int mp = 0;                // how many parameters it may have; below 0 there is no limit
    double p = 0;              // the share of players, from 0 to 1
    std::vector<KeyValue> pr;  // settings for whoever raises the event

    std::string GetString(std::string_view key) const;
    int GetInt(std::string_view key, int otherwise) const;
    float GetFloat(std::string_view key, float otherwise) const;

    /// Whether an event may go out, or why not. The percentage tells where the player stands among all.
    SendResult CheckEvent(double userPercentage, int parameterCount) const;
    /// An event goes out that came up at the first of these seconds of the run; now it is the second.
    void UpdateStats(double raised, double now);

    /// From now on so many events within so many seconds ban the rest of the run.
    void SetThrottlingParameters(double window, int threshold);

    FIELDS(EventConfig, engine::NoBase, ev, en, mts, mp, p, pr)

private:
    void UpdateThrottling(double raised, double now);

    int sentEvents = 0;
    bool isThrottled = false;  // whether the two numbers below count
    double throttlingWindow = 0;
    int throttlingThreshold = 0;
    bool isThrottlingReached = false;
    std::deque<double> lastEvents;
};

}  // namespace Varnholt
