#pragma once

#include "engine/interface/PointerEvent.h"
#include "framework/Base/Ads/InGameAdUnit.h"

namespace Varnholt {

/// Tells a surface of taps on the collider, or the element of the interface, that this sits on: its own
/// object or one below it.
class InGameAdUnitClickHandler : public engine::Component, public engine::PointerClickHandler {
public:
    void OnPointerClick(engine::PointerEvent&) override { adUnit->Interact(); }

    FIELDS(InGameAdUnitClickHandler, engine::Component)

protected:
    void OnCreated() override;

private:
    void FollowUnit(InGameAdUnit&, bool isHandled);

    engine::Ref<InGameAdUnit> adUnit;
};

}  // namespace Varnholt
