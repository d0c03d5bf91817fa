#include "framework/VarnPulse/DefaultEventsTracker.h"

#include <algorithm>

#include "engine/app/Application.h"
#include "engine/input/Touches.h"
#include "engine/objects/KeepFirst.h"
#include "framework/Base/MathUtils.h"
#include "framework/Base/SavedData.h"
#include "framework/Base/TimeUtils.h"
#include "framework/VarnPulse/DefaultEvents.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

namespace {

constexpr const char* SAVED_DATA_PING_KEY = "varnpulse_ping_last_timestamp";
constexpr const char* SAVED_DATA_FIRST_OPEN_KEY = "varnpulse_first_open_event_sent";

enum FirstOpenEventStatus { Disabled, MarkedToSend, EventSent };

}  // namespace

void DefaultEventsTracker::OnCreated() {
    if (!engine::KeepFirst(*this)) {
        return;
    }
    engine::Application::Paused().Subscribe(this, &DefaultEventsTracker::OnPaused);
}

void DefaultEventsTracker::OnStarted() {
    if (!VarnPulseWrapper::HasEndpoint()) {
        SetEnabled(false);
        return;
    }
    TryTrackFirstOpen();
    DefaultEvents::TrackAppOpen();
    VarnPulseWrapper::Initialized().Subscribe(this, &DefaultEventsTracker::OnClientInitialized);
}

void DefaultEventsTracker::OnClientInitialized() {
    sessionConfig = VarnPulseWrapper::GetConfigForEvent(DefaultEvents::SESSION_START);
    pingConfig = VarnPulseWrapper::GetConfigForEvent(DefaultEvents::PING);
}

void DefaultEventsTracker::TryTrackFirstOpen() {
    if (SavedData::Launch().isFirstRun) {
        SavedData::SetInt(SAVED_DATA_FIRST_OPEN_KEY, MarkedToSend);
        SavedData::Save();  // a first run may be a very short one
    }
    if (SavedData::GetInt(SAVED_DATA_FIRST_OPEN_KEY) == MarkedToSend) {
        DefaultEvents::TrackFirstOpen({engine::FOREVER, [](SendResult result) {
                                           if (result == SendResult::Success) {
                                               SavedData::SetInt(SAVED_DATA_FIRST_OPEN_KEY, EventSent);
                                           }
                                       }});
    }
}

void DefaultEventsTracker::Update() {
    secondsPlayed += TimeUtils::CappedUnscaledDeltaTime();
    if (!isSessionStartTracked) {
        UpdateSessionStart();
    }
    if (pingConfig) {
        UpdatePing();
    }
}

void DefaultEventsTracker::OnPaused(bool isPaused) {
    if (isPaused && IsEnabled()) {
        DefaultEvents::TrackGameplayTime(secondsPlayed);
    }
}

void DefaultEventsTracker::UpdateSessionStart() {
    constexpr int USUAL_CLICKS = 3;
    constexpr float USUAL_SECONDS = 5;
    clickCount += std::ranges::any_of(engine::Touches::All(), [](const engine::Touch& each) {
        return each.finger == 0 && each.phase == engine::TouchPhase::Began;
    });
    if (sessionConfig && clickCount >= sessionConfig->GetInt("minClicks", USUAL_CLICKS) &&
        secondsPlayed >= sessionConfig->GetFloat("minSessionLength", USUAL_SECONDS)) {
        isSessionStartTracked = true;
        DefaultEvents::TrackSessionStart();
    }
}

void DefaultEventsTracker::UpdatePing() {
    const double total = SavedData::Launch().totalPlayTime;
    if (std::exchange(wholeSeconds, static_cast<int>(total)) != wholeSeconds) {
        const int step = GetPingRange(*pingConfig, total).value_or(0);
        pingStep = step > 0 && wholeSeconds % step == 0 ? step : 0;
    }
    if (pingStep > 0 && SavedData::GetDouble(SAVED_DATA_PING_KEY) + pingStep < total) {
        SavedData::SetDouble(SAVED_DATA_PING_KEY, total);
        DefaultEvents::TrackPing(secondsPlayed);
    }
}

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
