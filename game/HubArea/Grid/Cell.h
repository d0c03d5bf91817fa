#pragma once

#include <glm/vec2.hpp>
#include <vector>

#include "game/HubArea/Grid/CellType.h"

namespace HubArea {

/// One cell of the hub's floor. A pet keeps the cell on which it stands, or to which it walks, occupied.
struct Cell {
    glm::ivec2 position{0};  // column and row
    CellType type = CellType::Walkable;
    bool isOccupied = false;
    std::vector<const Cell*> neighbours{};  // from the left column to the right one, each from its lowest row
};

}  // namespace HubArea
