#pragma once

#include "engine/base/Event.h"
#include "engine/interface/Image.h"
#include "engine/interface/PointerEvent.h"

namespace Shared {

/// Darkens the scene behind a popup, or around something that the player shall look at, and keeps touches
/// from what lies below. Several may ask for it; it goes when the last one has let it go. Sits on an image
/// that is larger than any screen, and is switched off while nobody needs it.
class TransparentFade : public engine::Component, public engine::PointerClickHandler {
public:
    /// A finger tapped what is darkened, and did not slide over it.
    engine::Event<void()> Tapped;

    /// Lies down directly below the element.
    void Show(const engine::Object& element, float alpha);
    void Hide();

    /// Moves below another element without being asked for once more.
    void MoveBelow(const engine::Object& element);

    FIELDS(TransparentFade, engine::Component)

private:
    void OnPointerClick(engine::PointerEvent& event) override;

    int requests = 0;
};

}  // namespace Shared
