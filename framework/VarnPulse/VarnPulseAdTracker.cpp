/*
 * Ad impressions and ad revenue become telemetry events with one common layout. Both public
 * methods end in Track, which builds the parameters and hands the event to the queue, where it
 * waits or is checked against its rule. They differ in the event name and in whether the
 * impression may be missing.
 */
#include "framework/VarnPulse/VarnPulseAdTracker.h"

#include "framework/Base/AdServices.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/SavedData.h"
#include "framework/VarnPulse/EventQueue.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

namespace {

void Track(const char* eventName, const std::string& network, const std::string& adType,
           const std::string& count, const std::string& keyword, const ImpressionData* impression) {
    constexpr int DECIMALS = 10;
    // The cast cuts off fractions, so 59.9 seconds are told as "59".
    const auto seconds = [](double time) { return std::to_string(static_cast<int>(time)); };
    EventParameters parameters = {{"n", network}};
    // Asked here and again below because the order of the parameters counts: the source follows
    // the network, while value and currency close the list. There are 7 parameters without an
    // impression and 10 with one. Empty texts count as well, so a rule with mp at 9 refuses every
    // event that has an impression.
    if (impression) {
        parameters.push_back({"s", TextOrNone(impression->adSource)});
    }
    parameters.insert(parameters.end(), {{"f", adType},
                                         {"i", std::to_string(AdServices::Shown().total)},
                                         {"t", count},
                                         {"st", seconds(VarnPulseWrapper::RealtimeSinceStartup())},
                                         {"tt", seconds(SavedData::Launch().totalPlayTime)},
                                         {"l", TextOrNone(keyword)}});
    if (impression) {
        parameters.push_back({"r", MathUtils::ToText(impression->value, DECIMALS)});
        parameters.push_back({"c", TextOrNone(impression->currency)});
    }
    // The event type is left out and so is defaultEvent, which puts these events under the switch
    // for default events.
    EventQueue::TryTrackEvent({.eventName = eventName, .parameters = std::move(parameters)});
}

}  // namespace

void VarnPulseAdTracker::TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                                const std::string& count, const std::string& keyword,
                                                const ImpressionData* impression) {
    // The impression may be null here; its parameters are then left out.
    Track("ad_impression", network, adType, count, keyword, impression);
}

void VarnPulseAdTracker::TrackAdRevenueEvent(const std::string& network, const std::string& adType,
                                             const std::string& count, const std::string& keyword,
                                             const ImpressionData& impression) {
    Track("ad_revenue", network, adType, count, keyword, &impression);
}

}  // namespace Varnholt
