/*
 * Brings the analytics SDK up in steps and holds events back until it is known whether they may go
 * out. The start goes from the dependency check to a routine that waits for the configuration, and
 * that routine then sends what has gathered. Events reach the SDK through LogEvent, which queues,
 * sends or drops them by the state that all static methods share. The Track methods only put names
 * and parameters together for it.
 */
#include "framework/AppAnalytics/AnalyticsSdkWrapper.h"

#include "engine/objects/KeepFirst.h"
#include "framework/Base/Ads/AdMilestones.h"
#include "framework/Base/AppConfig.h"
#include "framework/Base/GoogleAnalytics.h"
#include "framework/Base/ImpressionData.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

namespace {

struct Event {
    std::string name;
    std::vector<AnalyticsParameter> parameters;
};

// Starts with all flags off, which means that events are queued. Either isMissing or isInitialized
// ends that; isEnabled counts only after isInitialized.
struct State {
    bool isInitialized = false;
    bool isMissing = false;  // for the whole run
    bool isEnabled = false;
    std::vector<Event> waiting{};
};

State& Shared() {
    static State state;
    return state;
}

}  // namespace

bool AnalyticsSdkWrapper::IsInitialized() {
    return Shared().isInitialized;
}

void AnalyticsSdkWrapper::OnStarted() {
    // A component that KeepFirst turns down must not start the SDK a second time.
    if (!engine::KeepFirst(*this)) {
        return;
    }
    VarnLogger::Log("App analytics are starting");
    AnalyticsSdk::Instance().CheckDependencies({this, &AnalyticsSdkWrapper::OnDependenciesChecked});
}

void AnalyticsSdkWrapper::OnDependenciesChecked(const std::string& status) {
    if (status == "Available") {
        StartRoutine(Initialize());
    } else {
        VarnLogger::LogError("The dependencies of the app analytics were not resolved: " + status);
        // Assigning a whole new state also throws away the events that were waiting, since nothing
        // will ever send them. From here on LogEvent drops whatever comes.
        Shared() = {.isMissing = true};
    }
}

engine::Routine AnalyticsSdkWrapper::Initialize() {
    // Asks once a second, in real time, and goes on for as long as the configuration has not
    // loaded.
    while (AppConfig::GetState() != AppConfig::State::Loaded) {
        co_yield engine::RealSeconds(1);
    }
    State& state = Shared();
    if (!state.isInitialized) {
        // Read once, after the configuration has loaded, and kept for all later events.
        state.isEnabled = GoogleAnalytics::CanSendEvent();
        engine::Guard([&] { AnalyticsSdk::Instance().SetCollectionEnabled(state.isEnabled); }, *this);
        // Must be set before the queue is sent, or LogEvent would put each event back into it.
        state.isInitialized = true;
        VarnLogger::Log("App analytics are initialized");
        // The queue is moved out first, so the loop runs over a list that LogEvent can't change.
        // When sending is not allowed, LogEvent drops these events one by one.
        for (const Event& event : std::exchange(state.waiting, {})) {
            LogEvent(event.name, event.parameters);
        }
    }
}

// Has four outcomes: dropped when the SDK is missing, queued before the start is done, sent when
// enabled, and dropped without a word when not.
void AnalyticsSdkWrapper::LogEvent(const std::string& name,
                                   const std::vector<AnalyticsParameter>& parameters) {
    State& state = Shared();
    if (state.isMissing) {
        return;
    }
    if (!state.isInitialized) {
        state.waiting.push_back({name, parameters});
    } else if (state.isEnabled) {
        // A failing SDK costs one event and a warning; the exception does not reach the game code
        // that reported the event.
        try {
            AnalyticsSdk::Instance().LogEvent(name, parameters);
        } catch (...) {
            VarnLogger::LogWarning("Could not send event:\n" + engine::DescribeCurrentException());
        }
    }
}

void AnalyticsSdkWrapper::TrackEvent(const std::string& category, const std::string& action,
                                     const std::string& label, double value) {
    LogEvent("custom_event",
             {{"category", category}, {"action", action}, {"label", label}, {"value", value}});
}

void AnalyticsSdkWrapper::TrackGenericEvent(const std::string& name) {
    // Checked here because LogEvent would queue the event instead of letting it go.
    if (IsInitialized()) {
        LogEvent(name);
    }
}

void AnalyticsSdkWrapper::TrackAdImpressionEvent(const std::string& network, const std::string& adType,
                                                 const std::string& count, const ImpressionData* impression) {
    std::vector<AnalyticsParameter> parameters = {
        {"ad_network", network}, {"ad_type", adType}, {"finished_count", count}};
    // Without impression data the event still goes out, with its first three parameters only.
    if (impression) {
        parameters.insert(parameters.end(), {{"ad_platform", impression->adPlatform},
                                             {"ad_source", impression->adSource},
                                             {"ad_unit_name", impression->adUnitName},
                                             {"ad_format", impression->adFormat},
                                             {"currency", "USD"},
                                             {"revenue", impression->value}});
    }
    LogEvent("ad_finished", parameters);
    // An empty milestone means that this count is none, so no second event follows.
    if (const std::string milestone = AdMilestone(count); !milestone.empty()) {
        LogEvent(milestone);
    }
}

void AnalyticsSdkWrapper::TrackAdImpressionDay(const std::string& day) {
    LogEvent("ad_impression_day", {{"day", day}});
}

void AnalyticsSdkWrapper::TrackAdFirst24hImpressions(int daysSinceInstall, const std::string& count) {
    if (const std::string milestone = AdMilestoneOfFirstDay(daysSinceInstall, count); !milestone.empty()) {
        LogEvent(milestone);
    }
}

}  // namespace Varnholt
