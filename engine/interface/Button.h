#pragma once

#include "engine/base/Event.h"
#include "engine/interface/PointerEvent.h"
#include "engine/objects/Component.h"

namespace engine {

/// Tells when its object was tapped. What it looks like, also while it is pressed, is up to others.
class Button : public Component, public PointerClickHandler {
public:
    Event<void()> Clicked;

    bool isInteractable = true;

    /// Whether a tap counts: also false below a group that is shut off.
    bool IsInteractable() const;

    FIELDS(Button, Component, isInteractable)

private:
    void OnPointerClick(PointerEvent& event) override;
};

}  // namespace engine
