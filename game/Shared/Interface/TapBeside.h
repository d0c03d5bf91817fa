#pragma once

#include "engine/base/Event.h"
#include "engine/interface/PointerEvent.h"
#include "engine/objects/Component.h"

namespace Shared {

/// Lies on what is darkened around a popup and tells when a player taps there to leave it. A hand that rests
/// or slides there means nothing.
class TapBeside : public engine::Component,
                  public engine::PointerDownHandler,
                  public engine::PointerClickHandler {
public:
    engine::Event<void()> Tapped;

    FIELDS(TapBeside, engine::Component)

private:
    void OnPointerDown(engine::PointerEvent&) override;
    void OnPointerClick(engine::PointerEvent& event) override;

    double pressedAt = 0;
};

}  // namespace Shared
