#include "engine/interface/Button.h"

#include "engine/interface/CanvasGroup.h"

namespace engine {

bool Button::IsInteractable() const {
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

}  // namespace engine
