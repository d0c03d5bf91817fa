/*
 * Registers the console command and creates the pop-up when it is first wanted. Later calls switch
 * that same copy on and off. Whether it returns at the next start is a separate saved flag, which
 * EnablePopUp and DisablePopUp leave alone.
 */
#include "framework/Base/Performance/PerformanceSwitch.h"

#include "framework/Base/Console/ConsoleLock.h"
#include "framework/Base/Console/DebugConsole.h"
#include "framework/Base/SavedData.h"

namespace Varnholt {

namespace {

constexpr const char* SAVED_DATA_KEY = "varn_perfomance_monitor_enabled";

}  // namespace

void PerformanceSwitch::OnCreated() {
    instance = this;
    DebugConsole::AddCommand("performance", "Enables performance graph",
                             {this, [this](const std::string&) { EnablePopUp(); }}, true);
}

void PerformanceSwitch::OnStarted() {
    if (IsLeftOn() && ConsoleLock::CanBeOpened()) {  // or nobody could end it
        EnablePopUp();
    }
}

void PerformanceSwitch::EnablePopUp() {
    // The copy is kept after hiding, so the template is opened and copied just once while the
    // pop-up exists.
    if (!popUp) {
        popUp = engine::Assets::Open<engine::Template>(popUpTemplate)->Copy(&Owner());
    }
    popUp->SetActive(true);
}

void PerformanceSwitch::DisablePopUp() {
    if (popUp) {
        popUp->SetActive(false);
    }
}

bool PerformanceSwitch::IsLeftOn() const {
    return SavedData::GetInt(SAVED_DATA_KEY) == 1;
}

void PerformanceSwitch::SetLeftOn(bool isOn) {
    SavedData::SetInt(SAVED_DATA_KEY, isOn ? 1 : 0);
}

}  // namespace Varnholt
