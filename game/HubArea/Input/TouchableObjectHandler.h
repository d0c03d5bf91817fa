#pragma once

#include "game/HubArea/Input/InputType.h"
#include "game/HubArea/Input/TouchableDetector.h"

namespace HubArea {

/// What the finger did between coming down and leaving.
struct PressEnd {
    bool hasSwiped = false;  // quickly; a slow finger that slips still means what it touched
    bool hasStayed = false;  // within its own width
    bool isEcho = false;     // of a tap on something that has gone
    engine::Vec2 position{0};
};

/// Answers to the finger for one kind of things in the hub. The input manager offers each touch to one
/// handler after the other, until one takes it.
class ITouchableObjectHandler : public engine::Tracked {
public:
    /// None when nothing of its kind lies under the finger. Otherwise the touch is taken, and the answer says
    /// what the finger does from now on.
    virtual std::optional<InputState> ProcessInput(InputType type, engine::Vec2 touchPosition) = 0;
    virtual void ClearInput(const PressEnd& end) = 0;
};

/// The usual answer: the thing feels the finger until that is lifted, and a tap raises both events. Meanwhile
/// the finger may drag the camera.
template <class TObject>
class TouchableObjectHandler : public ITouchableObjectHandler {
public:
    engine::Event<void(TObject&, engine::Vec3 worldPosition)> TouchStarted;
    engine::Event<void(TObject&)> TouchEnded;

    TouchableObjectHandler(const TouchableDetector& detector, const engine::ColliderFilter& filter)
        : detector(detector), filter(filter) {}

    /// Whether the finger went down on one of them and has not left yet.
    bool IsHeld() const { return selectedObject != nullptr; }

    std::optional<InputState> ProcessInput(InputType type, engine::Vec2 touchPosition) override {
        TObject* found = detector.TryGetTouchable<TObject>(touchPosition, filter);
        return found ? std::optional(HandleDetectedTouchable(*found, type, touchPosition)) : std::nullopt;
    }

    void ClearInput(const PressEnd& end) override {
        const engine::Ref<TObject> object = std::exchange(selectedObject, nullptr);
        if (object && !end.hasSwiped && IsMeant(*object, end)) {
            TouchEnded.Raise(*object);
        }
        if (object) {
            object->HandleTouchEnd();
        }
    }

protected:
    /// A short press, whatever the finger goes on to do.
    void Tap(TObject& object, engine::Vec2 touchPosition) {
        object.HandleTouchStart();
        TouchStarted.Raise(object, detector.CalculateWorldPosition(object, touchPosition));
        object.HandleTouchEnd();
    }

    virtual InputState HandleDetectedTouchable(TObject& object, InputType type, engine::Vec2 touchPosition) {
        if (type != InputType::Clicked) {
            return InputState::Normal;
        }
        selectedObject = object;
        object.HandleTouchStart();
        TouchStarted.Raise(object, detector.CalculateWorldPosition(object, touchPosition));
        return InputState::DragCamera;
    }

    /// Whether a press that was no swipe was a tap.
    virtual bool IsMeant(const TObject&, const PressEnd&) const { return true; }

    const TouchableDetector& detector;
    const engine::ColliderFilter filter;

private:
    engine::Ref<TObject> selectedObject;  // under the finger since it went down
};

/// For what opens a window, which would cover the things that a child taps on.
template <class TObject>
class TouchableDoorHandler : public TouchableObjectHandler<TObject> {
public:
    using TouchableObjectHandler<TObject>::TouchableObjectHandler;

protected:
    bool IsMeant(const TObject&, const PressEnd& end) const override { return !end.isEcho; }
};

/// For what a tap pays for: nobody buys by looking around, however slowly.
template <class TObject>
class TouchableOfferHandler : public TouchableDoorHandler<TObject> {
public:
    using TouchableDoorHandler<TObject>::TouchableDoorHandler;

private:
    bool IsMeant(const TObject& object, const PressEnd& end) const override {
        return TouchableDoorHandler<TObject>::IsMeant(object, end) && end.hasStayed &&
               this->detector.template TryGetTouchable<TObject>(end.position, this->filter) == &object;
    }
};

}  // namespace HubArea
