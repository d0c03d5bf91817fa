/*
 * Gives each activated service a row that flips its test mode. The state lives in SDKDebug alone:
 * a press only asks for the change, and the row is redrawn when TestModeChanged reports one.
 */
#include "framework/Base/Console/ContentSDKDebugging.h"

#include "framework/Base/Console/ConsoleStyle.h"

namespace Varnholt {

void SDKDebuggingEntry::Init(SDKDebug::ServiceName newService) {
    service = newService;
    textTitle->SetText(engine::NameOf(service));
    btn->Clicked.Subscribe(
        this, [this] { SDKDebug::SetServiceInTestMode(service, !SDKDebug::IsServiceInTestMode(service)); });
    // A service that is listed twice has two switches for the same thing.
    SDKDebug::TestModeChanged().Subscribe(this, [this](SDKDebug::ServiceName, bool) { ShowState(); });
    ShowState();
}

void SDKDebuggingEntry::ShowState() {
    const bool isEnabled = SDKDebug::IsServiceInTestMode(service);
    textButton->SetText(isEnabled ? "Enabled" : "Disabled");
    img->color = isEnabled ? SUCCESS_COLOR : ERROR_COLOR;
}

void ContentSDKDebugging::OnCreated() {
    // Services activated before the tab was made are listed here, later ones through the event
    // below. With only one of the two, some could be absent.
    for (const SDKDebug::ServiceName service : SDKDebug::ActivatedServices()) {
        InitDebugEntry(service);
    }
    SDKDebug::ServiceActivated().Subscribe(this, &ContentSDKDebugging::InitDebugEntry);
}

void ContentSDKDebugging::OnEnabled() {
    scrollRect->SetNormalizedPosition({0, 1});
}

void ContentSDKDebugging::InitDebugEntry(SDKDebug::ServiceName service) {
    entryTemplate->Copy<SDKDebuggingEntry>(list.Get()).Init(service);
}

}  // namespace Varnholt
