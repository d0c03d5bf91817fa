#pragma once

#include "engine/base/Maths.h"
#include "engine/base/Ref.h"

namespace engine {

class Object;

/// What lies under a finger: the uppermost element of the interface, else the nearest thing in the world.
struct PointerHit {
    Ref<Object> object;
    Vec3 position{0};          // in the world
    float distance = 0;        // from the eye
    bool isInterface = false;  // canvases in the world belong to the world

    explicit operator bool() const { return object != nullptr; }
};

/// One finger on its way from going down to being lifted. Handlers may change it: a drag can be handed over
/// to another object by replacing its target.
struct PointerEvent {
    int finger = 0;
    Vec2 position{0};  // pixels from the lower left corner
    Vec2 pressPosition{0};
    PointerHit hit;
    Ref<Object> pressTarget;  // took the press and will get its end
    Ref<Object> clickTarget;
    Ref<Object> dragTarget;
    bool isDragging = false;
};

// A component hears of the fingers on its object, and on whatever lies below it and does not answer itself,
// by being one of the following. Several on the same object all hear the same.

struct PointerDownHandler {
    virtual ~PointerDownHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};

/// Comes to the object that took the press, wherever the finger is lifted, and also when the press is cut
/// off.
struct PointerUpHandler {
    virtual ~PointerUpHandler() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};

/// Comes after the end of the press, when the finger is lifted over the object or has only slipped off it.
struct PointerClickHandler {
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};

/// A drag begins when the finger has moved a little way, and ends after any click.
struct DragHandler {
    virtual ~DragHandler() = default;
    /// The finger went down and may begin a drag.
    virtual void OnDragPossible(PointerEvent&) {}
    virtual void OnBeginDrag(PointerEvent& event) = 0;
    virtual void OnDrag(PointerEvent& event) = 0;
    virtual void OnEndDrag(PointerEvent& event) = 0;
};

}  // namespace engine
