/*
 * Passes typed letters and keys on to listeners while somebody wants them. Otherwise letters and
 * keys are dropped, except the back key, which is raised as BackPressed instead.
 */
#include "engine/input/Keyboard.h"

#include "engine/input/Touches.h"

namespace engine::Keyboard {

namespace {

bool isKeyboardWanted = false;

}  // namespace

bool IsWanted() {
    return isKeyboardWanted;
}

void SetWanted(bool isWanted) {
    isKeyboardWanted = isWanted;
}

Event<void(const std::string&)>& Typed() {
    // Built at first use, so it is ready whenever a listener subscribes.
    static Event<void(const std::string&)> event;
    return event;
}

Event<void(Key)>& Pressed() {
    static Event<void(Key)> event;
    return event;
}

void Type(const std::string& letters) {
    if (IsWanted()) {
        Typed().Raise(letters);
    }
}

void Press(Key key) {
    if (IsWanted()) {
        Pressed().Raise(key);
    } else if (key == Key::Back) {
        BackPressed().Raise();
    }
}

}  // namespace engine::Keyboard
