#pragma once

#include "game/HubArea/Input/InputType.h"
#include "game/HubArea/Input/TouchableDetector.h"

namespace HubArea {

/// Answers to the finger for one kind of things in the hub. The input manager offers each touch to one
/// handler after the other, until one takes it.
class ITouchableObjectHandler : public engine::Tracked {
public:
    /// None when nothing of its kind lies under the finger. Otherwise the touch is taken, and the answer says
    /// what the finger does from now on.
    virtual std::optional<InputState> ProcessInput(InputType type, engine::Vec2 touchPosition) = 0;
    /// The press is over. It was no tap when it has moved the camera.
    virtual void ClearInput(bool isTap) = 0;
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

    std::optional<InputState> ProcessInput(InputType type, engine::Vec2 touchPosition) override {
        TObject* found = detector.TryGetTouchable<TObject>(touchPosition, filter);
        return found ? std::optional(HandleDetectedTouchable(*found, type, touchPosition)) : std::nullopt;
    }

    void ClearInput(bool isTap) override {
        const engine::Ref<TObject> object = std::exchange(selectedObject, nullptr);
        if (object && isTap) {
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

    const TouchableDetector& detector;
    const engine::ColliderFilter filter;

private:
    engine::Ref<TObject> selectedObject;  // under the finger since it went down
};

}  // namespace HubArea
