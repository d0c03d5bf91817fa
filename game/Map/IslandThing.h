#pragma once

#include "game/Shared/Interface/LivingPicture.h"

namespace Map {

/// A tree, a toy or another thing on an island that answers a tap itself. Whatever has no such answer leads
/// into the area.
class IslandThing : public Shared::LivingPicture, public engine::PointerClickHandler {
public:
    void OnPointerClick(engine::PointerEvent&) override {}  // or the island would take it

    FIELDS(IslandThing, Shared::LivingPicture)
};

}  // namespace Map
