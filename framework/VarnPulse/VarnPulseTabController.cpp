/*
 * Fills a console tab with the telemetry state and lets a tester change the event percentage. Each
 * time the tab is enabled it loads the saved player facts, subscribes to the client's
 * initialization event and shows at once what is known so far; the event, raised later, runs the
 * same handler again. The event list waits until the client is initialized and is added once per
 * tab object.
 */
#include "framework/VarnPulse/VarnPulseTabController.h"

#include "engine/app/Clipboard.h"
#include "framework/Base/Console/LogEntry.h"
#include "framework/Base/MathUtils.h"
#include "framework/VarnPulse/VarnPulseWrapper.h"

namespace Varnholt {

void VarnPulseTabController::OnCreated() {
    userIDButton->Clicked.Subscribe(this, [this] { StartRoutine(CopyUserId()); });
    percentageInputField->Ended.Subscribe(this, [this](const std::string& text) {
        VarnPulseWrapper::Player().SetUserEventsPercentage(MathUtils::ParseDouble(text));
        // Writes the stored number back into the field, so the tester sees what was kept rather
        // than what was typed.
        ShowUser();
    });
}

void VarnPulseTabController::OnEnabled() {
    VarnPulseWrapper::Player().ReadSaved(0);  // the service may not have answered yet, or never will
    VarnPulseWrapper::Initialized().Subscribe(this, &VarnPulseTabController::OnInitialized);
    // Called by hand as well, because an event raised before this subscription does not reach the
    // tab.
    OnInitialized();
}

void VarnPulseTabController::OnDisabled() {
    VarnPulseWrapper::Initialized().Unsubscribe(this);
}

void VarnPulseTabController::OnInitialized() {
    ShowUser();
    GenerateCurrentEventsText();
}

void VarnPulseTabController::ShowUser() {
    constexpr int MOST_DECIMALS = 15;
    constexpr size_t MOST_LETTERS = 10;
    const PlayerFacts& player = VarnPulseWrapper::Player();
    userIDText->SetText(fmt::format("User ID: {}", player.userId));
    // Cuts by letters and does not round: 12.3456789012 is shown as 12.3456789.
    percentageInputField->SetText(
        MathUtils::ToText(player.userEventsPercentage, MOST_DECIMALS).substr(0, MOST_LETTERS));
}

void VarnPulseTabController::GenerateCurrentEventsText() {
    // The handler runs on each enabling and on the event, so without the flag the entries would
    // double. Being initialized also guarantees the configuration dereferenced below.
    if (eventsAdded || !VarnPulseWrapper::IsInitialized()) {
        return;
    }
    const VarnPulseConfig& config = *VarnPulseWrapper::Config();
    for (const EventConfig& each : config.defaultEvents.value_or(std::vector<EventConfig>())) {
        CreateEventEntry(each);
    }
    for (const EventConfig& each : config.customEvents) {
        CreateEventEntry(each);
    }
    eventsAdded = true;
}

void VarnPulseTabController::CreateEventEntry(const EventConfig& rule) {
    // A limit of zero or less reads as "infinite", while 3 reads as "3".
    std::string text = fmt::format(
        "{}\nEnabled: {}\nMaximum times event can be tracked: {}\n"
        "Maximum amount of additional parameters: {}\nPercentage of events tracked: {}",
        rule.ev, rule.en ? "True" : "False", rule.mts <= 0 ? "infinite" : std::to_string(rule.mts), rule.mp,
        rule.p);
    if (!rule.pr.empty()) {
        text += "\nCustom Parameters: ";
    }
    for (const KeyValue& each : rule.pr) {
        text += fmt::format("\n  '{}': '{}'", each.k, each.v);
    }
    eventEntry->Copy<LogEntry>(eventContentsParent.Get()).Init(text);
}

engine::Routine VarnPulseTabController::CopyUserId() {
    engine::Clipboard::SetText(std::to_string(VarnPulseWrapper::Player().userId));
    userIDText->SetText("User ID copied");
    co_yield engine::RealSeconds(1);
    // Brings back the id in place of the notice, and rewrites the percentage field too.
    ShowUser();
}

}  // namespace Varnholt
