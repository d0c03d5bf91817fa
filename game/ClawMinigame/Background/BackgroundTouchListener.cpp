/*
 * Keeps a list of the fingers that are down on the machine, tells of a press only while that list
 * was empty, and passes on a drag only while it is not.
 */
#include "game/ClawMinigame/Background/BackgroundTouchListener.h"

#include "engine/app/Application.h"

namespace ClawMinigame {

void BackgroundTouchListener::OnEnabled() {
    engine::Application::FocusLost().Subscribe(this, &BackgroundTouchListener::ForgetTouches);
}

void BackgroundTouchListener::OnDisabled() {
    engine::Application::FocusLost().Unsubscribe(this, &BackgroundTouchListener::ForgetTouches);
    // A finger left in the list would make the first press after switching on again look like a
    // second one, and PressedDown would stay silent.
    ForgetTouches();
}

void BackgroundTouchListener::OnPointerDown(engine::PointerEvent& event) {
    const bool isFirst = registeredTouches.empty();
    registeredTouches.push_back(event.finger);
    if (isFirst && event.hit) {
        PressedDown.Raise(event.hit.position);
    }
}

void BackgroundTouchListener::OnBeginDrag(engine::PointerEvent& event) {
    if (!registeredTouches.empty()) {
        Dragged.Raise(event);
    }
}

}  // namespace ClawMinigame
