#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "engine/interface/PointerEvent.h"
#include "engine/objects/Component.h"

namespace ClawMinigame {

/// Feels the fingers on the machine itself, where no claw and no bubble is in the way.
class BackgroundTouchListener : public engine::Component,
                                public engine::PointerDownHandler,
                                public engine::PointerUpHandler,
                                public engine::DragHandler {
public:
    /// The first finger went down at this place in the world. Further ones are not told.
    engine::Event<void(engine::Vec3 place)> PressedDown;
    /// A drag has begun here. Whoever hears it may hand it over to another object.
    engine::Event<void(engine::PointerEvent& event)> Dragged;

    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override { std::erase(registeredTouches, event.finger); }
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent&) override {}
    void OnEndDrag(engine::PointerEvent&) override {}

    FIELDS(BackgroundTouchListener, engine::Component)

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ForgetTouches() { registeredTouches.clear(); }

    std::vector<int> registeredTouches;
};

}  // namespace ClawMinigame
