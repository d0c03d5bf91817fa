#pragma once

#include "engine/skeleton/SkeletonRenderer.h"
#include "game/Enums/HubAreaType.h"
#include "game/Enums/PombitType.h"

namespace Map {

/// A grown pet of the player's, which waves from its island in what it wears there. It begins switched off;
/// its area lets it in.
class Resident : public engine::Component {
public:
    Enums::PombitType Type() const { return type; }
    void MoveIn(Enums::HubAreaType area);

    FIELDS(Resident, engine::Component, type, figure)

private:
    Enums::PombitType type{};
    engine::Ref<engine::SkeletonRenderer> figure;
};

}  // namespace Map
