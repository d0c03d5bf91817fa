/*
 * One event's rule is held here against what the run has seen. CheckEvent only reads, and its
 * count of sent events grows in UpdateStats alone, so the caller has to report each admitted event
 * there. A reached throttle switches the rule off, which the next check then sees.
 */
#include "framework/VarnPulse/EventConfig.h"

#include <algorithm>

#include "framework/Base/MathUtils.h"
#include "framework/Base/SDKDebug.h"

namespace Varnholt {

std::string EventConfig::GetString(std::string_view key) const {
    const auto found = std::ranges::find(pr, key, &KeyValue::k);
    return found != pr.end() ? found->v : "";
}

int EventConfig::GetInt(std::string_view key, int otherwise) const {
    return MathUtils::ParseInt(GetString(key)).value_or(otherwise);
}

float EventConfig::GetFloat(std::string_view key, float otherwise) const {
    const std::string text = GetString(key);
    // A missing key and an empty value both arrive as empty text and give the fallback.
    return text.empty() ? otherwise : MathUtils::ParseFloat(text, otherwise);
}

SendResult EventConfig::CheckEvent(double userPercentage, int parameterCount) const {
    if (!en) {
        return isThrottlingReached ? SendResult::FailedThrottleLimitsReached
                                   : SendResult::FailedEventDisabled;
    }
    // With p at 0.25, players at 0.1 and 0.25 pass and one at 0.3 does not.
    if (p < userPercentage) {
        return SendResult::FailedEventPercentage;
    }
    // With mts at 3 the counts 0, 1 and 2 pass, and the fourth event is refused; 0 refuses all.
    if (mts >= 0 && sentEvents >= mts) {
        return SendResult::FailedEventTrackLimitsReached;
    }
    if (mp >= 0 && parameterCount > mp) {
        return SendResult::FailedParameterCountExceeded;
    }
    return SendResult::Success;
}

void EventConfig::UpdateStats(double raised, double now) {
    ++sentEvents;
    if (isThrottled) {
        UpdateThrottling(raised, now);
    }
}

void EventConfig::SetThrottlingParameters(double window, int threshold) {
    isThrottled = true;
    throttlingWindow = window;
    throttlingThreshold = threshold;
}

void EventConfig::UpdateThrottling(double raised, double now) {
    lastEvents.push_back(raised);
    while (!lastEvents.empty() && lastEvents.front() + throttlingWindow < now) {
        lastEvents.pop_front();
    }
    // The event that reaches the threshold was checked before and still goes out; the ban meets
    // the next one. The extra flag lets CheckEvent tell this ban from a rule that was off from the
    // start.
    if (static_cast<int>(lastEvents.size()) >= throttlingThreshold) {
        en = false;
        isThrottlingReached = true;
        SDKDebug::Log(SDKDebug::ServiceName::VarnPulse, "EventConfig::UpdateThrottling(VarnPulseEvent) - " +
                                                            ev + " is banned for this session!");
    }
}

}  // namespace Varnholt
