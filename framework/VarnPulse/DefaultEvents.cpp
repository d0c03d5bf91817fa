/*
 * Builds the named telemetry events from plain arguments and passes them to EventQueue. Most
 * functions turn their numbers into text, gather key and value pairs and go through one private
 * helper; the first open and the custom event fill in the event themselves, since they need a
 * callback and further fields. The state kept here is the time of the last page view, which has to
 * be shifted whenever the clock it was read from starts anew.
 */
#include "framework/VarnPulse/DefaultEvents.h"

#include "framework/Base/AppConfigData.h"
#include "framework/Base/ImpressionData.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Native/InstallTrackerData.h"
#include "framework/VarnPulse/EventQueue.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt::DefaultEvents {

namespace {

// Used for the revenue of an impression and for the value of a custom event alike, so a change
// here touches both.
constexpr int DECIMALS = 10;

// In seconds on the clock of VarnPulseWrapper::RealtimeSinceStartup. It starts at 0, so the first
// page view without a time of its own tells the seconds since that clock began.
float lastPageViewEventTime = 0;

template <class Value>
std::string Text(Value value) {
    return fmt::format("{}", value);
}

// An empty text keeps its key in the list but has no value. Custom events differ: there the key is
// left out too.
std::optional<std::string> OrNone(const std::string& text) {
    return text.empty() ? std::nullopt : std::optional(text);
}

void Track(const char* eventName, EventParameters parameters = {}) {
    EventQueue::TryTrackEvent({.eventName = eventName, .parameters = std::move(parameters)});
}

std::string TotalPlayTime() {
    return Text(static_cast<int>(SavedData::Launch().totalPlayTime));
}

// Both times lose their fraction and are not rounded: 59.9 is told as 59. Keys have a meaning just
// within their event: "t" is the total play time here, but in an impression it is a count and the
// total goes under "tt".
EventParameters PlayTimes(double secondsPlayed) {
    return {{"t", TotalPlayTime()}, {"c", Text(static_cast<int>(secondsPlayed))}};
}

EventParameters AdParameters(const std::string& network, const std::string& source, const std::string& format,
                             const std::string& location) {
    return {{"n", network}, {"s", OrNone(source)}, {"f", format}, {"l", OrNone(location)}};
}

// Shared by the impression and the revenue event, so both keep the same keys. Without an
// impression "s", "r" and "c" are missing altogether; with one whose source is empty, "s" is there
// without a value. The pointer is tested twice so that the source stands right after the network
// and the revenue at the end. The impression is read during the call and not kept.
EventParameters ImpressionParameters(const std::string& network, const std::string& adType, int sessionCount,
                                     const std::string& count, const std::string& keyword,
                                     const ImpressionData* impression) {
    EventParameters parameters = {{"n", network}};
    if (impression) {
        parameters.push_back({"s", OrNone(impression->adSource)});
    }
    parameters.insert(parameters.end(),
                      {{"f", adType},
                       {"i", Text(sessionCount)},
                       {"t", count},
                       {"st", Text(static_cast<int>(VarnPulseWrapper::RealtimeSinceStartup()))},
                       {"tt", TotalPlayTime()},
                       {"l", OrNone(keyword)}});
    if (impression) {
        parameters.push_back({"r", MathUtils::ToText(impression->value, DECIMALS)});
        parameters.push_back({"c", impression->currency});
    }
    return parameters;
}

// Cuts after whole letters.
std::string FirstLetters(const std::string& text, size_t count) {
    // Counts the bytes that begin a UTF-8 letter; those of the form 10xxxxxx continue one and are
    // passed over. The loop stops at the beginning of the letter after the last wanted one. For
    // "aéb" and a count of 2 the bytes are 61 C3 A9 62: it stops at 62 and returns the three bytes
    // of "aé". A shorter text runs to its end and comes back unchanged, on which the caller's
    // comparison relies. Letters are code points, so an accent with a code point of its own counts
    // as one.
    size_t end = 0;
    for (size_t letters = 0; end < text.size(); ++end) {
        const bool isBeginning = (text[end] & 0xC0) != 0x80;
        if (isBeginning && letters++ == count) {
            break;
        }
    }
    return text.substr(0, end);
}

}  // namespace

// Goes past the Track helper, which sets neither a callback nor the mandatory flag.
void TrackFirstOpen(engine::Callback<void(SendResult)> whenSent) {
    EventQueue::TryTrackEvent(
        {.eventName = FIRST_OPEN, .whenSent = std::move(whenSent), .isMandatory = true});
}

void TrackAppOpen() {
    Track("app_open");
}

void TrackSessionStart() {
    Track(SESSION_START);
}

void TrackPing(double secondsPlayed) {
    Track(PING, PlayTimes(secondsPlayed));
}

void TrackGameplayTime(double secondsPlayed) {
    Track("gameplay_time", PlayTimes(secondsPlayed));
}

void TrackConfigLoaded(const std::string& source, int loadMilliseconds) {
    Track("app_config", {{"u", source}, {"t", Text(loadMilliseconds)}});
}

void TrackVarnpulseConfigLoaded(const std::string& address, int milliseconds) {
    Track("varnpulse_config", {{"u", address}, {"t", Text(milliseconds)}});
}

void TrackPageView(const std::string& label, std::optional<int> timeSpent) {
    if (!timeSpent) {
        // A page that brings its own time doesn't come here and so doesn't move the mark: the next
        // one without a time counts from the last that had none either.
        const float now = VarnPulseWrapper::RealtimeSinceStartup();
        timeSpent = static_cast<int>(now - std::exchange(lastPageViewEventTime, now));
    }
    Track("page_view", {{"l", label}, {"t", Text(*timeSpent)}});
}

void ShiftTimes(float seconds) {
    // Keeps the difference right across a restart of the clock. With the last page at 70 and a
    // restart at 100, the mark becomes -30, so a page at 5 on the new clock tells 35 seconds.
    // Without the shift it would tell -65.
    lastPageViewEventTime -= seconds;
}

void TrackAdLoaded(int loadMilliseconds, bool isSuccess, const std::string& failReason, int attempt,
                   const std::string& network, const std::string& format) {
    // The success is spelled out as 1 or 0 because Text, which uses fmt, would write a bool as
    // "true" or "false".
    Track("ad_load", {{"t", Text(loadMilliseconds)},
                      {"s", isSuccess ? "1" : "0"},
                      {"e", OrNone(failReason)},
                      {"a", Text(attempt)},
                      {"n", network},
                      {"f", format}});
}

void TrackAdImpression(const std::string& network, const std::string& adType, int sessionCount,
                       const std::string& count, const std::string& keyword,
                       const ImpressionData* impression) {
    Track("ad_impression", ImpressionParameters(network, adType, sessionCount, count, keyword, impression));
}

void TrackAdRevenue(const std::string& network, const std::string& adType, int sessionCount,
                    const std::string& count, const std::string& keyword, const ImpressionData& impression) {
    Track("ad_revenue", ImpressionParameters(network, adType, sessionCount, count, keyword, &impression));
}

void TrackAdFinished(const std::string& network, const std::string& source, const std::string& format,
                     const std::string& location) {
    Track("ad_finished", AdParameters(network, source, format, location));
}

void TrackAdClick(const std::string& network, const std::string& source, const std::string& format,
                  const std::string& location) {
    Track("ad_click", AdParameters(network, source, format, location));
}

void TrackAdMisconfiguration(const std::string& keyword, const std::vector<AppConfigAd>& ads) {
    // Stays without a value when there are no ads, while "ta" then tells 0. The first ad starts
    // from an empty text, so ids 7 and 12 give "7;" and then "7;12;".
    std::optional<std::string> campaigns;
    for (const AppConfigAd& each : ads) {
        campaigns = campaigns.value_or("") + Text(each.campaignId) + ";";
    }
    Track("ad_misconfiguration", {{"l", keyword}, {"ta", Text(ads.size())}, {"acd", campaigns}});
}

void TrackInstall(const InstallTrackerData& install) {
    EventParameters parameters = {{"t", Text(install.timestamp)},
                                  {"k", install.keyword},
                                  {"sa", install.SourceBundleId()},
                                  {"ta", install.target},
                                  {"r", install.referrer}};
    for (const auto& [key, value] :
         {std::pair("sabid", install.SourceABTestId()), std::pair("sabv", install.SourceABTestVariantId()),
          std::pair("sv", install.SourceVersion())}) {
        // Zero counts as no number: the key is left out, not sent without a value.
        if (value != 0) {
            parameters.push_back({key, Text(value)});
        }
    }
    Track("crosspromo_install", std::move(parameters));
}

void TrackFPS(int seconds, int totalFps, int lastMinuteFps) {
    Track(FPS, {{"t", Text(seconds)}, {"sf", Text(totalFps)}, {"mf", Text(lastMinuteFps)}});
}

void TrackLocationFPS(const std::string& source, int fps) {
    Track("fps_location", {{"n", source}, {"f", Text(fps)}});
}

void TrackCustomEvent(const std::string& eventName, const std::string& category, const std::string& action,
                      const std::string& label, std::optional<double> value,
                      engine::Callback<void(SendResult)> whenSent) {
    constexpr size_t LONGEST_VALUE = 12;
    constexpr size_t EVENT_FIELDS_LENGTH_LIMIT = 80;
    // Checked before the event is made, so whenSent is not called for a nameless event.
    if (eventName.empty()) {
        VarnLogger::LogError("VarnPulseWrapper::TrackCustomEvent() - , Name is null or empty ...");
        return;
    }
    VarnPulseEvent event{.eventName = eventName, .eventType = EventType::customEvent, .whenSent = whenSent};
    // Changes the event by reference and must run before the event is moved into the queue. The
    // cut text is the beginning of the given one, so a difference means that letters were lost;
    // one such field marks the whole event as trimmed.
    const auto add = [&](const char* key, const std::string& text, size_t limit) {
        const std::string cut = FirstLetters(text, limit);
        if (cut != text) {
            VarnLogger::LogWarning(
                fmt::format("VarnPulseWrapper::AddEventParameter - {}, Name '{}' exceeds {} "
                            "characters. Trimming...",
                            eventName, key, limit));
            event.isTrimmed = true;
        }
        if (!cut.empty()) {
            event.parameters.push_back({key, cut});
        }
    };
    add("c", category, EVENT_FIELDS_LENGTH_LIMIT);
    add("a", action, EVENT_FIELDS_LENGTH_LIMIT);
    add("l", label, EVENT_FIELDS_LENGTH_LIMIT);
    // A missing value becomes an empty text, which add leaves out. The test is on the optional, so
    // 0 is not taken for missing.
    add("v", value ? MathUtils::ToText(*value, DECIMALS) : "", LONGEST_VALUE);
    EventQueue::TryTrackEvent(std::move(event));
}

}  // namespace Varnholt::DefaultEvents
