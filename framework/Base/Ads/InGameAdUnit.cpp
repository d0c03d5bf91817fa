/*
 * Moves one ad surface between Disabled, Enabled and ShowingAd. Enabling it registers it and asks
 * for an ad; the service that draws answers through SetShowing, and disabling it takes it off the
 * list and clears that service. Taps come in through Interact and go out as InteractEvent.
 */
#include "framework/Base/Ads/InGameAdUnit.h"

#include "engine/draw/Renderer.h"
#include "engine/interface/Graphic.h"
#include "framework/Base/AdServices.h"
#include "framework/Base/Ads/AdService.h"

namespace Varnholt {

bool InGameAdUnit::Show() {
    return internalState != State::ShowingAd &&
           AdServices::ShowAd(AdLocation::KEYWORD_IN_GAME, {}, {.inGameAdUnit = this});
}

void InGameAdUnit::SetShowing(AdService& service) {
    if (internalState == State::Enabled) {
        activeService = service;
        internalState = State::ShowingAd;
    }
}

void InGameAdUnit::Reset() {
    activeService = nullptr;
    internalState = State::Disabled;
}

void InGameAdUnit::Interact() {
    if (interactableUnit) {
        InteractEvent.Raise(*this);
    }
}

void InGameAdUnit::SetHandleClick(bool isHandled) {
    // exchange gives back the old value, so setting true over true raises nothing.
    if (std::exchange(handleClick, isHandled) != isHandled) {
        HandleClickStateChangedEvent.Raise(*this, isHandled);
    }
}

void InGameAdUnit::OnCreated() {
    if (deactivatePlaceholderRendererOnAwake && placeholder) {
        for (engine::Component* look :
             {static_cast<engine::Component*>(placeholder->Get<engine::Renderer>()),
              static_cast<engine::Component*>(placeholder->Get<engine::Graphic>())}) {
            if (look) {
                look->SetEnabled(false);
            }
        }
    }
}

void InGameAdUnit::OnEnabled() {
    // Comes before Show(), because SetShowing takes a service in the Enabled state alone.
    internalState = State::Enabled;
    AdServices::AddInGameAdUnit(*this);
    Show();
}

void InGameAdUnit::OnDisabled() {
    // Comes before Reset(), so that listeners of the removal still find the service that was
    // drawing.
    AdServices::RemoveInGameAdUnit(*this);
    Reset();
}

}  // namespace Varnholt
