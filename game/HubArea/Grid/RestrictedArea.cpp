/*
 * Marks every cell whose middle lies in the area as restricted, then the rows around its centre as
 * non-walkable; the second pass has to come later because the last type set wins.
 */
#include "game/HubArea/Grid/RestrictedArea.h"

namespace HubArea {

void MarkRestrictedArea(GridCells& cells, const engine::Rect& area, int nonWalkableRows) {
    const auto cellAt = [&](engine::Vec2 floor) { return cells.GetCellPosition({floor.x, 0, floor.y}); };
    const glm::ivec2 first = cellAt(area.position);
    const glm::ivec2 last = cellAt(area.Max());
    const int middle = cellAt(area.Centre()).y;
    const auto tryMark = [&](glm::ivec2 cell, CellType type) {
        const engine::Vec3 position = cells.GetWorldPosition(cell);
        return area.Contains({position.x, position.z}) && cells.TrySetCellType(cell, type);
    };
    for (int x = first.x; x <= last.x; ++x) {
        for (int y = first.y; y <= last.y; ++y) {
            tryMark({x, y}, CellType::Restricted);
        }
        int marked = 0;
        // Rows are taken alternately from the middle outwards: 3 rows around row 5 are 5, 4 and 6.
        // A row outside the area or the floor isn't counted, so the other side can make up for it.
        for (int distance = 0; distance <= nonWalkableRows && marked < nonWalkableRows; ++distance) {
            marked += tryMark({x, middle - distance}, CellType::NonWalkable);
            if (distance > 0 && marked < nonWalkableRows) {
                marked += tryMark({x, middle + distance}, CellType::NonWalkable);
            }
        }
    }
}

}  // namespace HubArea
