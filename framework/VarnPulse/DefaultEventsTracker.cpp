/*
 * Raises the telemetry events that follow from starting, playing and leaving the game. On start it
 * queues the first open, if due, and the app open, then subscribes to pauses, to the client's
 * readiness and to replaced saved data. From then on Update adds up the time played and checks the
 * session start and the pings, which wait until the client has delivered their rules. Without an
 * endpoint the component switches itself off before it queues or subscribes to anything.
 */
#include "framework/VarnPulse/DefaultEventsTracker.h"

#include <algorithm>

#include "engine/app/Application.h"
#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "engine/objects/KeepFirst.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/SavedData.h"
#include "framework/VarnPulse/EventQueue.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

namespace {

constexpr const char* SESSION_START = "session_start";
constexpr const char* PING = "ping";
// Holds the total play time at the last ping, not a time of day.
constexpr const char* SAVED_DATA_PING_KEY = "varnpulse_ping_last_timestamp";
constexpr const char* SAVED_DATA_FIRST_OPEN_KEY = "varnpulse_first_open_event_sent";

// Stored as numbers in the saved data, so the order must stay: a phone may hold a 1 from an
// earlier run.
enum FirstOpenEventStatus { Disabled, MarkedToSend, EventSent };

// The time played in this run goes with the total.
void TrackPlayTime(const char* eventName, double secondsPlayed) {
    const auto text = [](double seconds) { return std::to_string(static_cast<int>(seconds)); };
    EventQueue::TryTrackEvent(
        {.eventName = eventName,
         .parameters = {{"t", text(SavedData::Launch().totalPlayTime)}, {"c", text(secondsPlayed)}}});
}

}  // namespace

void DefaultEventsTracker::OnCreated() {
    engine::KeepFirst(*this);
}

void DefaultEventsTracker::OnStarted() {
    if (!VarnPulseWrapper::HasEndpoint()) {
        SetEnabled(false);
        return;
    }
    TryTrackFirstOpen();
    EventQueue::TryTrackEvent({.eventName = "app_open"});
    engine::Application::Paused().Subscribe(this, &DefaultEventsTracker::OnPaused);
    VarnPulseWrapper::Initialized().Subscribe(this, &DefaultEventsTracker::OnClientInitialized);
    SavedData::Replaced().Subscribe(this, &DefaultEventsTracker::TryTrackFirstOpen);
}

// The rules are kept as pointers, so what they point to must stay alive while Update runs.
void DefaultEventsTracker::OnClientInitialized() {
    sessionConfig = VarnPulseWrapper::GetConfigForEvent(SESSION_START);
    pingConfig = VarnPulseWrapper::GetConfigForEvent(PING);
}

void DefaultEventsTracker::TryTrackFirstOpen() {
    if (SavedData::Launch().isFirstRun) {
        SavedData::SetInt(SAVED_DATA_FIRST_OPEN_KEY, MarkedToSend);
        SavedData::Save();  // a first run may be a very short one
    }
    // The mark outlives the run. If sending fails, it stays at MarkedToSend and the next start
    // queues the event again, though isFirstRun is false by then; Success ends this. The callback
    // touches no member, so it may be bound forever.
    if (SavedData::GetInt(SAVED_DATA_FIRST_OPEN_KEY) == MarkedToSend) {
        const auto finish = [](SendResult result) {
            if (result == SendResult::Success) {
                SavedData::SetInt(SAVED_DATA_FIRST_OPEN_KEY, EventSent);
            }
        };
        EventQueue::TryTrackEvent({.eventName = VarnPulseEvent::FIRST_OPEN,
                                   .whenSent = {engine::FOREVER, finish},
                                   .isMandatory = true});
    }
}

void DefaultEventsTracker::Update() {
    secondsPlayed += engine::Time::CappedDelta();
    if (!isSessionStartTracked) {
        UpdateSessionStart();
    }
    if (pingConfig) {
        UpdatePing();
    }
}

void DefaultEventsTracker::OnPaused(bool isPaused) {
    if (isPaused) {
        // The count is not reset, so pauses after 40 and 70 seconds of play tell 40 and then 70.
        TrackPlayTime("gameplay_time", secondsPlayed);
    }
}

void DefaultEventsTracker::UpdateSessionStart() {
    constexpr int USUAL_CLICKS = 3;
    constexpr float USUAL_SECONDS = 5;
    // Adds at most one click a frame, when the first finger comes down. It counts before the rule
    // is looked at, so clicks made while the client is still loading count too. With the usual
    // values a third click at 3 seconds waits until 5; one at 9 raises the event at once.
    clickCount += std::ranges::any_of(engine::Touches::All(), [](const engine::Touch& each) {
        return each.finger == 0 && each.phase == engine::TouchPhase::Began;
    });
    if (sessionConfig && clickCount >= sessionConfig->GetInt("minClicks", USUAL_CLICKS) &&
        secondsPlayed >= sessionConfig->GetFloat("minSessionLength", USUAL_SECONDS)) {
        isSessionStartTracked = true;
        EventQueue::TryTrackEvent({.eventName = SESSION_START});
    }
}

void DefaultEventsTracker::UpdatePing() {
    const double total = SavedData::Launch().totalPlayTime;
    if (std::exchange(wholeSeconds, static_cast<int>(total)) != wholeSeconds) {
        const int step = GetPingRange(*pingConfig, total).value_or(0);
        // A step below 1 is ruled out first, which also keeps the remainder from dividing by zero.
        // With a step of 60 and a total of 120.4 the second 120 fits, and the step is held.
        pingStep = step > 0 && wholeSeconds % step == 0 ? step : 0;
    }
    // Tested in each frame while the step holds: after a ping at 60.5 the next is not yet due at
    // 120.4, but is at 120.6.
    if (pingStep > 0 && SavedData::GetDouble(SAVED_DATA_PING_KEY) + pingStep < total) {
        pingStep = 0;
        SavedData::SetDouble(SAVED_DATA_PING_KEY, total);
        TrackPlayTime(PING, secondsPlayed);
    }
}

// Compares the range with the play time one step ago, both ends excluded. With "0-600" = "60", a
// total of 120.4 gives 60.4 and fits; 60 gives 0 and 660 gives 600, and neither does. The first
// fitting entry wins, so the order of the settings counts. Entries without a dash or with text
// that is no number are passed over.
std::optional<int> GetPingRange(const EventConfig& ping, double totalPlayTime) {
    for (const KeyValue& each : ping.pr) {
        const size_t separator = each.k.find('-');
        const auto from = MathUtils::ParseInt(each.k.substr(0, separator));
        const auto to =
            separator == std::string::npos ? std::nullopt : MathUtils::ParseInt(each.k.substr(separator + 1));
        const auto step = MathUtils::ParseInt(each.v);
        if (from && to && step && *from < totalPlayTime - *step && totalPlayTime - *step < *to) {
            return step;
        }
    }
    return std::nullopt;
}

}  // namespace Varnholt
