#pragma once

#include "game/Map/MapArea.h"

namespace Map {

/// What the player sees of a sleeping island from next door. It is switched off while he is there.
class IslandEdge : public engine::Component, public engine::PointerClickHandler {
public:
    engine::Event<void()> Tapped;

    FIELDS(IslandEdge, engine::Component)

private:
    void OnPointerClick(engine::PointerEvent& event) override {
        if (!HasSwiped(event)) {
            Tapped.Raise();
        }
    }
};

}  // namespace Map
