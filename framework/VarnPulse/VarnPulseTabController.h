#pragma once

#include "engine/content/Template.h"
#include "engine/interface/Button.h"
#include "engine/interface/TextField.h"
#include "framework/VarnPulse/EventConfig.h"

namespace Varnholt {

/// The console's tab "VarnPulse": who the player is to the telemetry, which events the service wants, and
/// where the player stands among all, which a tester may change.
class VarnPulseTabController : public engine::Component {
public:
    FIELDS(VarnPulseTabController, engine::Component, userIDText, userIDButton, percentageInputField,
           eventEntry, eventContentsParent)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnInitialized();
    void ShowUser();
    void GenerateCurrentEventsText();
    void CreateEventEntry(const EventConfig& rule);
    engine::Routine CopyUserId();

    engine::Ref<engine::Text> userIDText;
    engine::Ref<engine::Button> userIDButton;  // copies the id
    engine::Ref<engine::TextField> percentageInputField;
    engine::AssetRef<engine::Template> eventEntry;  // a LogEntry
    engine::Ref<engine::Object> eventContentsParent;

    bool eventsAdded = false;
};

}  // namespace Varnholt
