/*
 * Turns calls from the framework and the game into telemetry events with short text keys and hands
 * them to EventQueue. The fixed events share one small helper, while a custom event is put
 * together in its own method, since it also carries a type, a result callback and length limits.
 * Between calls the connector remembers just the time of the last page view. RegisterVarnPulse
 * makes the connector and its two companions and hooks them into the framework, which is how the
 * calls get here.
 */
#include "framework/VarnPulse/BasePackageConnector.h"

#include "engine/base/Time.h"
#include "engine/text/Letters.h"
#include "framework/Base/AppConfigData.h"
#include "framework/Base/Console/DebugConsole.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/VarnLogger.h"
#include "framework/Native/InstallTrackerData.h"
#include "framework/VarnPulse/EventQueue.h"
#include "framework/VarnPulse/FPSTrackerListener.h"
#include "framework/VarnPulse/VarnPulseAdTracker.h"

namespace Varnholt {

using std::to_string;

namespace {

void Track(const char* eventName, EventParameters parameters) {
    EventQueue::TryTrackEvent({.eventName = eventName, .parameters = std::move(parameters)});
}

}  // namespace

void BasePackageConnector::TrackConfigLoaded(const std::string& source, int loadMilliseconds) {
    Track("app_config", {{"u", source}, {"t", to_string(loadMilliseconds)}});
}

void BasePackageConnector::TrackCustomEvent(const std::string& eventName, const std::string& category,
                                            const std::string& action, const std::string& label,
                                            std::optional<double> value,
                                            engine::Callback<void(int)> whenSent) {
    constexpr int DECIMALS = 10;
    constexpr size_t LONGEST_VALUE = 12;
    constexpr size_t EVENT_FIELDS_LENGTH_LIMIT = 80;
    // An event without a name ends here and whenSent is not called, so a caller can't count on the
    // callback to learn of this failure.
    if (eventName.empty()) {
        VarnLogger::LogError("VarnPulseWrapper::TrackCustomEvent() - , Name is null or empty ...");
        return;
    }
    VarnPulseEvent event{.eventName = eventName, .eventType = EventType::customEvent};
    // The listener interface takes the result as a plain int, so the callback is wrapped to
    // convert the enum. The wrapper owns whenSent by move and so doesn't lean on this method's
    // parameter, which is gone on return.
    event.whenSent = {engine::FOREVER, [whenSent = std::move(whenSent)](SendResult result) {
                          whenSent(static_cast<int>(result));
                      }};
    // Writes into the event by reference, so its calls must come before the event is moved into
    // the queue. A category of 85 letters is logged, cut to 80 and marks the whole event as
    // trimmed; an empty text adds no key at all.
    const auto add = [&](const std::string& key, const std::string& text, size_t limit) {
        const std::string cut = engine::FirstLetters(text, limit);
        if (cut != text) {
            VarnLogger::LogWarning(
                fmt::format("VarnPulseWrapper::AddEventParameter - {}, Name '{}' exceeds {} "
                            "characters. Trimming...",
                            eventName, key == "v" ? "value" : key, limit));
            event.isTrimmed = true;
        }
        if (!cut.empty()) {
            event.parameters.push_back({key, cut});
        }
    };
    add("c", category, EVENT_FIELDS_LENGTH_LIMIT);
    add("a", action, EVENT_FIELDS_LENGTH_LIMIT);
    add("l", label, EVENT_FIELDS_LENGTH_LIMIT);
    // The optional is tested, not the number, so a value of 0 still becomes text. What is too long
    // is cut as text, not rounded.
    add("v", value ? MathUtils::ToText(*value, DECIMALS) : "", LONGEST_VALUE);
    EventQueue::TryTrackEvent(std::move(event));
}

void BasePackageConnector::TrackFPS(int seconds, int totalFps, int lastMinuteFps) {
    Track("fps", {{"t", to_string(seconds)}, {"sf", to_string(totalFps)}, {"mf", to_string(lastMinuteFps)}});
}

void BasePackageConnector::TrackLocationFPS(const std::string& source, int fps) {
    Track("fps_location", {{"n", source}, {"f", to_string(fps)}});
}

void BasePackageConnector::TrackPageView(const std::string& label, std::optional<int> timeSpent) {
    if (!timeSpent) {
        // Reads the old mark and moves it to now in one step. Pages at 12.4 and 47.9 seconds tell
        // 12 and 35, the fraction dropped. A page that brings its own time leaves the mark where
        // it was.
        const double now = engine::Time::SinceStart();
        timeSpent = static_cast<int>(now - std::exchange(lastPageView, now));
    }
    Track("page_view", {{"l", label}, {"t", to_string(*timeSpent)}});
}

void BasePackageConnector::TrackAdLoaded(int loadMilliseconds, bool isSuccess, const std::string& failReason,
                                         int attempt, const std::string& network, const std::string& format) {
    Track("ad_load", {{"t", to_string(loadMilliseconds)},
                      {"s", isSuccess ? "1" : "0"},
                      {"e", TextOrNone(failReason)},
                      {"a", to_string(attempt)},
                      {"n", network},
                      {"f", format}});
}

void BasePackageConnector::TrackInstall(const InstallTrackerData& install) {
    EventParameters parameters = {{"t", to_string(install.timestamp)},
                                  {"k", install.keyword},
                                  {"sa", install.SourceBundleId()},
                                  {"ta", install.target},
                                  {"r", install.referrer}};
    // Zero counts as no number and is left out. The braced list needs pairs of one type, so the
    // three getters must return the same number type.
    for (const auto& [key, value] :
         {std::pair("sabid", install.SourceABTestId()), std::pair("sabv", install.SourceABTestVariantId()),
          std::pair("sv", install.SourceVersion())}) {
        if (value != 0) {
            parameters.push_back({key, to_string(value)});
        }
    }
    Track("crosspromo_install", std::move(parameters));
}

void BasePackageConnector::TrackAdFinished(const std::string& network, const std::string& source,
                                           const std::string& format, const std::string& location) {
    Track("ad_finished",
          {{"n", network}, {"s", TextOrNone(source)}, {"f", format}, {"l", TextOrNone(location)}});
}

void BasePackageConnector::TrackAdClick(const std::string& network, const std::string& source,
                                        const std::string& format, const std::string& location) {
    Track("ad_click",
          {{"n", network}, {"s", TextOrNone(source)}, {"f", format}, {"l", TextOrNone(location)}});
}

void BasePackageConnector::TrackAdMisconfiguration(const std::string& keyword,
                                                   const std::vector<AppConfigAd>& ads) {
    // Ids 7 and 12 give "7;12;", with a separator after the last one too; without ads the text
    // stays empty.
    std::string campaigns;
    for (const AppConfigAd& each : ads) {
        campaigns += to_string(each.campaignId) + ";";
    }
    Track("ad_misconfiguration",
          {{"l", keyword}, {"ta", to_string(ads.size())}, {"acd", TextOrNone(campaigns)}});
}

void RegisterVarnPulse() {
    // Static, because the objects are handed on by reference and must outlive this call.
    static BasePackageConnector connector;
    static FPSTrackerListener frameRates;
    static VarnPulseAdTracker ads;
    VarnPulseListener::SetImplementation(connector);
    FPSTrackerController::SetFpsTracker(frameRates);
    AnalyticsHelper::AddTracker(ads);
    DebugConsole::AddTab("VarnPulse", "templates/console/VarnPulseTab");
}

}  // namespace Varnholt
