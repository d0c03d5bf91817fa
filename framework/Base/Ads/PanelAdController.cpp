/*
 * Asks for the panel ad frame after frame until one can be shown. Show() goes to Waiting and, if
 * an ad is there, on to Showing; Update() calls it again as long as the state is Waiting, and
 * Hide() ends both by going back to Disabled.
 */
#include "framework/Base/Ads/PanelAdController.h"

#include "framework/Base/AdServices.h"
#include "framework/Base/SDKDebug.h"
#include "framework/Base/VarnLogger.h"

namespace Varnholt {

void PanelAdController::OnStarted() {
    if (autoShow && state == State::Disabled) {
        Show();
    }
    printLogs = SDKDebug::IsServiceInTestMode(SDKDebug::ServiceName::VarnAds);
}

void PanelAdController::Update() {
    if (state == State::Waiting) {
        Show();
    }
}

void PanelAdController::OnDestroyed() {
    if (autoClose) {
        Hide();
    }
}

void PanelAdController::Show() {
    Print("PanelAdController.Show");
    if (state == State::Showing) {
        return;
    }
    // Set before the check, so that without an ad the state stays Waiting and Update() tries again
    // in the next frame.
    state = State::Waiting;
    if (AdServices::CanShowAd(AdLocation::KEYWORD_START_PANEL)) {
        AdServices::ShowAd(AdLocation::KEYWORD_START_PANEL);
        state = State::Showing;
    }
}

void PanelAdController::Hide() {
    Print("PanelAdController.Hide");
    AdServices::HidePanelAd(animationOnClose);
    state = State::Disabled;
}

void PanelAdController::Print(const char* text) const {
    if (printLogs) {
        VarnLogger::Log(text);
    }
}

}  // namespace Varnholt
