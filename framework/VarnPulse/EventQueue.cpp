/*
 * Events are checked, gathered into batches and uploaded from here. What is raised before Open
 * collects unchecked in waiting; afterwards each event is checked as it comes, joins waiting and
 * leaves with all of it in one request. Update finds the requests that have ended and settles
 * their events, and failed ones may return to waiting. All of this shares the variables below
 * without a lock, so the calls must not overlap. Once the road is open, waiting holds only events
 * that are admitted and written.
 */
#include "framework/VarnPulse/EventQueue.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <ranges>

#include "engine/base/Time.h"
#include "engine/net/Http.h"
#include "engine/net/Network.h"
#include "framework/Base/SavedData.h"
#include "framework/VarnPulse/EventJson.h"
#include "framework/VarnPulse/VarnPulseLog.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt::EventQueue {

namespace {

// Closed keeps events unchecked, Open checks and sends them, GivenUp drops them.
enum class Road { Closed, Open, GivenUp };

/// Events on their way to the server.
struct Upload {
    std::vector<VarnPulseEvent> events;
    engine::Http::Request request;
    float secondsLeft = 60;  // of running frames, for an answer

    bool IsOver() const { return request.GetResult() != engine::Http::Result::Running || secondsLeft <= 0; }
};

std::vector<VarnPulseEvent> waiting;  // the oldest first
std::vector<Upload> uploads;
bool isSendingDue = false;  // there were too many uploads for the last events
Road road = Road::Closed;

// Goes from the widest limit to the event's own rule, and the first refusal counts. Success also
// changes the rule's statistics, so an event must pass here only once; failed uploads go back to
// waiting without a second check.
SendResult Check(const VarnPulseEvent& event) {
    VarnPulseConfig& config = *VarnPulseWrapper::Config();
    if (config.maxSessionLength < VarnPulseWrapper::RealtimeSinceStartup()) {
        return SendResult::FailedSessionTooLong;
    }
    const bool isDefault = event.eventType == EventType::defaultEvent;
    if (!(isDefault ? config.defaultEventsEnabled : config.customEventsEnabled)) {
        return SendResult::FailedEventTypeDisabled;
    }
    EventConfig* rule = config.Find(event.eventName);
    if (!rule) {
        return SendResult::FailedEventConfigDoesNotExist;
    }
    const SendResult result = rule->CheckEvent(VarnPulseWrapper::Player().userEventsPercentage,
                                               static_cast<int>(event.parameters.size()));
    if (result == SendResult::Success) {
        // Counted on admission, not on arrival. The two times differ for an event that had to
        // wait: with a window of 10 seconds and no others in it, one raised at 5 and admitted at
        // 20 drops out at once.
        rule->UpdateStats(event.raisedAt, engine::Time::SinceStart());
    }
    return result;
}

// For testers.
std::string Reason(const VarnPulseEvent& event, SendResult result) {
    switch (result) {
        case SendResult::FailedSessionTooLong:
            return "Session is too long!";
        case SendResult::FailedEventTypeDisabled:
            return event.eventType == EventType::defaultEvent ? "Default events disabled!"
                                                              : "Custom events disabled!";
        case SendResult::FailedEventConfigDoesNotExist:
            return "Cannot send event!\nEvent config is null";
        case SendResult::FailedParameterCountExceeded:
            return "Cannot send event! Optional parameters count is higher than allowed!";
        default:
            return "Cannot send event!\n" + engine::NameOf(result);
    }
}

// Only the name makes the key, so there is one saved text for each event name.
std::string SavedKey(const VarnPulseEvent& event) {
    return "varn_pulse_cached_event_" + event.eventName;
}

// A mandatory event goes out as it was first written, in whichever run it arrives.
std::string Write(const VarnPulseEvent& event) {
    if (!event.isMandatory) {
        return ToJson(event);
    }
    std::string json = SavedData::GetJSON(SavedKey(event));
    if (json.empty()) {
        json = ToJson(event);
        // Saved before any upload is tried, so that a later run finds the same text with its first
        // time and session.
        SavedData::SetJSON(SavedKey(event), json);
        SavedData::Save();
    }
    return json;
}

// A refused event is told so here, and an admitted one gets its json, without which ToBatch would
// have nothing to write for it.
bool CanSendEvent(VarnPulseEvent& event) {
    const SendResult result = Check(event);
    if (result != SendResult::Success) {
        VarnPulseLog::LogError(fmt::format("VarnPulseWrapper::CanSendEvent(VarnPulseEvent) - {}, {}",
                                           event.eventName, Reason(event, result)));
        event.Tell(result);
        return false;
    }
    event.json = Write(event);
    return true;
}

// After a failure the saved text of a mandatory event stays, even when caching is off and the
// event itself is dropped. The event may be moved from, so the caller must not use it afterwards.
void CheckEventResult(VarnPulseEvent& event, bool isSuccess) {
    if (isSuccess) {
        event.Tell(SendResult::Success);
        if (event.isMandatory) {
            SavedData::DeleteKey(SavedKey(event));
            SavedData::Save();  // or it would come again after a sudden end
        }
        return;
    }
    event.Tell(SendResult::FailedServerError);
    if (VarnPulseWrapper::Config()->sessionEventCachingEnabled) {
        if (!event.isMandatory) {
            event.whenSent = {};  // told once; who sent a mandatory one has to hear of its arrival too
        }
        waiting.push_back(std::move(event));
    }
}

void Settle(std::vector<VarnPulseEvent>& events, bool isSuccess) {
    for (VarnPulseEvent& each : events) {
        CheckEventResult(each, isSuccess);
    }
}

void SendBatch() {
    constexpr size_t CACHE_ELEMENTS_LIMIT = 100;
    constexpr size_t MOST_UPLOADS = 8;  // a server that never answers must leave the network to others
    std::ranges::stable_sort(waiting, {}, &VarnPulseEvent::raisedAt);  // failed uploads come back late
    if (waiting.size() > CACHE_ELEMENTS_LIMIT) {
        // Of 130 events the first 30 go. The sorting has to come first, or these would not be the
        // oldest.
        waiting.erase(waiting.begin(), waiting.end() - CACHE_ELEMENTS_LIMIT);
    }
    // With 8 uploads under way the events stay in waiting, and Update calls again when one has
    // ended. Any other call clears the mark.
    isSendingDue = uploads.size() >= MOST_UPLOADS;
    if (isSendingDue || waiting.empty()) {
        return;
    }
    // Emptied before anything is settled: Settle puts failed events back into waiting, which must
    // not be the list it walks through.
    std::vector<VarnPulseEvent> batch = std::exchange(waiting, {});
    if (!engine::Network::IsReachable()) {
        // Without a network this counts as a failed upload. No timer tries again; the events go
        // with the next batch.
        return Settle(batch, false);
    }
    const VarnPulseConfig& config = *VarnPulseWrapper::Config();
    // The body is written before the batch is moved into the upload.
    const std::string body = ToBatch(batch, config.valueSchema);
    VarnPulseLog::LogRequest("VarnPulseWrapper::RequestAsync(String)\n" + body);
    uploads.push_back(
        {std::move(batch),
         engine::Http::Send({.address = config.trackingEndpoint, .json = body, .isSentOn = false})});
}

}  // namespace

void TryTrackEvent(VarnPulseEvent event) {
    if (road == Road::GivenUp) {
        return;
    }
    // Overwrites whatever the caller has set, since sorting and throttling rely on this time.
    event.raisedAt = engine::Time::SinceStart();
    if (road == Road::Closed) {
        waiting.push_back(std::move(event));
    } else if (CanSendEvent(event)) {
        VarnPulseLog::LogInfo(
            fmt::format("VarnPulseWrapper::SendEvent(VarnPulseEvent) - {}, {}", event.eventName,
                        waiting.empty() ? "event sent." : "sending event with cached events."));
        waiting.push_back(std::move(event));
        SendBatch();
    }
}

void Open() {
    // Set before the checks, because a refusal calls back its sender, who may raise another event.
    // With the road still closed that one would land in waiting unchecked and be sent without its
    // text.
    road = Road::Open;
    // The newest first: where a rule lets only some of them through, those count.
    std::vector<VarnPulseEvent> admitted;
    // If a rule allows one event in a run and three have waited, the last raised is admitted and
    // the two older ones are refused.
    for (VarnPulseEvent& each : std::exchange(waiting, {}) | std::views::reverse) {
        if (CanSendEvent(each)) {
            admitted.push_back(std::move(each));
        }
    }
    VarnPulseLog::LogInfo(
        fmt::format("VarnPulseWrapper::TrySendCachedEvents() - sending {} events", admitted.size()));
    // Reversed again, so the oldest stands first. It is an insertion because callbacks may have
    // put events into waiting in the meantime.
    waiting.insert(waiting.begin(), std::make_move_iterator(admitted.rbegin()),
                   std::make_move_iterator(admitted.rend()));
    SendBatch();
}

void Update() {
    for (Upload& each : uploads) {
        each.secondsLeft -= engine::Time::CappedDelta();
    }
    const auto over = std::ranges::partition(uploads, std::not_fn(&Upload::IsOver));
    // The ended uploads leave the shared list before anyone is told. A callback can start a new
    // upload, and growing the list would break a loop over it.
    std::vector<Upload> ended(std::make_move_iterator(over.begin()), std::make_move_iterator(over.end()));
    uploads.erase(over.begin(), over.end());
    for (Upload& each : ended) {  // who is told may raise the next event at once
        const engine::Http::Response& response = each.request.GetResponse();
        VarnPulseLog::LogInfo("VarnPulseWrapper::RequestAsync(String) Response:\n" + response.text);
        // Only Success counts as arrival; after any other result the events are treated as failed.
        Settle(each.events, response.result == engine::Http::Result::Success);
    }
    if (isSendingDue && !ended.empty()) {
        // Comes after the settling, so events that have just failed can go along.
        SendBatch();
    }
}

void GiveUp() {
    road = Road::GivenUp;
    // Uploads under way are left alone, and Update still settles them.
    waiting.clear();
}

int CountWaiting() {
    return static_cast<int>(waiting.size());
}

}  // namespace Varnholt::EventQueue
