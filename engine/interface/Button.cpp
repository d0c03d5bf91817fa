/*
 * Raises a click when the button and the groups above it allow it, and fades the picture's tint to
 * match the state. Changes of state go through ShowState, which picks the colour.
 */
#include "engine/interface/Button.h"

#include "engine/interface/CanvasGroup.h"
#include "engine/tweens/TweenRunner.h"

namespace engine {

void Button::SetInteractable(bool interactable) {
    isInteractable = interactable;
    ShowState(colors.fadeTime);
}

bool Button::IsInteractable() const {
    // Starts at the button's own object and goes up to the root; one enabled group that is shut
    // off is enough.
    for (const Object* object = &Owner(); object; object = object->Parent()) {
        const auto* group = object->Get<CanvasGroup>();
        if (group && group->IsEnabled() && !group->isInteractable) {
            return false;
        }
    }
    return isInteractable;
}

void Button::OnPointerClick(PointerEvent&) {
    if (IsInteractable()) {
        Clicked.Raise();
    }
}

void Button::SetPressed(bool pressed) {
    isPressed = pressed;
    ShowState(colors.fadeTime);
}

void Button::ShowState(float fadeTime) {
    auto* picture = Get<Graphic>();
    if (!picture) {
        return;
    }
    const Color color = !isInteractable ? colors.disabled : isPressed ? colors.pressed : colors.normal;
    // Ends the running fade first, or it would go on to overwrite the tint that is set directly
    // below.
    TweenRunner::Instance().Kill(&fade);
    if (fadeTime <= 0 || !IsRunning()) {
        picture->tint = color;
    } else if (picture->tint != color) {
        Tween::To(
            &fade, [picture] { return picture->tint; }, [picture](Color value) { picture->tint = value; },
            color, fadeTime);
    }
}

}  // namespace engine
