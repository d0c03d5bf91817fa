#pragma once

#include "game/HubArea/Grid/GridCells.h"

namespace HubArea {

/// Keeps pets from ending their walks around an object, and from walking through the rows in its middle.
void MarkRestrictedArea(GridCells& cells, const engine::Rect& area, int nonWalkableRows);

}  // namespace HubArea
