/*
 * Tells what the floor is like at a cell: NonWalkable wins where areas overlap, and a cell in no
 * area is Walkable.
 */
#include "game/HubArea/Grid/GridBounds.h"

namespace HubArea {

CellType GridBounds::FirstTypeOf(glm::ivec2 cell) const {
    const auto holdsCell = [&](const RestrictedArea& each) { return each.area.Contains(engine::Vec2(cell)); };
    if (std::ranges::any_of(nonWalkableAreas, holdsCell)) {
        return CellType::NonWalkable;
    }
    return std::ranges::any_of(restrictedAreas, holdsCell) ? CellType::Restricted : CellType::Walkable;
}

}  // namespace HubArea
