/*
 * Finds the ad surface on its object or above and switches itself and its collider with the
 * surface's HandleClick; without a surface it turns itself off.
 */
#include "framework/Base/Ads/InGameAdUnitClickHandler.h"

#include "engine/colliders/Collider.h"

namespace Varnholt {

void InGameAdUnitClickHandler::OnCreated() {
    adUnit = Owner().GetInParents<InGameAdUnit>();
    if (!adUnit) {
        SetEnabled(false);
        return;
    }
    // The event tells of changes only, so the present value is applied by hand first.
    FollowUnit(*adUnit, adUnit->HandleClick());
    adUnit->HandleClickStateChangedEvent.Subscribe(this, &InGameAdUnitClickHandler::FollowUnit);
}

void InGameAdUnitClickHandler::FollowUnit(InGameAdUnit&, bool isHandled) {
    SetEnabled(isHandled);
    if (auto* collider = Get<engine::Collider>()) {
        collider->SetEnabled(isHandled);
    }
}

}  // namespace Varnholt
