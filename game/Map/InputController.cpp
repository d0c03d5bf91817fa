/*
 * Tracks one finger between frames. UpdateManually has to run once a frame, since hasBegun holds
 * for a single call.
 */
#include "game/Map/InputController.h"

#include "engine/input/Touches.h"

namespace Map {

void InputController::UpdateManually() {
    const std::vector<engine::Touch>& touches = engine::Touches::All();
    if (touches.empty()) {
        return CancelTouch();
    }
    hasBegun = !finger;
    if (hasBegun) {
        finger = touches.front().position;
        return;
    }
    const auto first = std::ranges::find(touches, 0, &engine::Touch::finger);
    // Once set, this stays until no touch is left, and finger keeps its last place meanwhile.
    hasLeft = hasLeft || first == touches.end() || first->phase == engine::TouchPhase::Ended ||
              first->phase == engine::TouchPhase::Canceled;
    if (!hasLeft) {
        finger = first->position;
    }
}

void InputController::CancelTouch() {
    finger.reset();
    hasBegun = false;
    hasLeft = false;
}

}  // namespace Map
