#pragma once

#include "engine/base/Event.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/PointerEvent.h"

namespace engine {

/// How a button is coloured, together with all that lies on it.
struct ButtonColors {
    Color normal = WHITE;
    Color pressed = WHITE;
    Color disabled = WHITE;
    float fadeTime = 0.1f;  // from one to the next

    FIELDS(ButtonColors, NoBase, normal, pressed, disabled, fadeTime)
};

/// Tells when its object was tapped, and colours the picture there by its state.
class Button : public Component,
               public PointerDownHandler,
               public PointerUpHandler,
               public PointerClickHandler {
public:
    Event<void()> Clicked;

    const ButtonColors& Colors() const { return colors; }

    virtual void SetInteractable(bool interactable);
    /// Whether a tap counts: also false below a group that is shut off.
    bool IsInteractable() const;
    /// Whether a finger holds it down.
    bool IsPressed() const { return isPressed; }

    FIELDS(Button, Component, isInteractable, colors)

protected:
    void OnEnabled() override { ShowState(0); }
    void OnDisabled() override { isPressed = false; }

    void OnPointerDown(PointerEvent&) override { SetPressed(true); }
    void OnPointerUp(PointerEvent&) override { SetPressed(false); }
    void OnPointerClick(PointerEvent& event) override;

    void SetPressed(bool pressed);

private:
    void ShowState(float fadeTime);

    bool isInteractable = true;
    ButtonColors colors;

    bool isPressed = false;
    Tracked fade;  // the target of the fade, which KillTweens must not end
};

}  // namespace engine
