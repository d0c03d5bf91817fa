#pragma once

#include <glm/vec2.hpp>

#include "engine/base/Maths.h"
#include "engine/content/DataAsset.h"
#include "game/HubArea/Grid/CellType.h"

namespace HubArea {

/// Which of an area's two grids is in use: the small cells serve many pets.
enum class GridSize { Small = 0, Big = 1 };
ENUM_NAMES(GridSize, Small, Big)

/// Cells that are special from the beginning. The corner counts in, the opposite one does not.
struct RestrictedArea {
    std::string name;   // for the designers
    engine::Rect area;  // in cells

    FIELDS(RestrictedArea, engine::NoBase, name, area)
};

/// How far pets may walk in an area, and how large its cells are.
class GridBounds : public engine::DataAsset {
public:
    float minMoveX = 0;
    float maxMoveX = 0;
    float minMoveZ = 0;
    float maxMoveZ = 0;
    engine::Vec2 spacing{1};                                // width and depth of a cell
    engine::Rect strollArea{{-1000, -1000}, {2000, 2000}};  // x and z; beyond it pets only go for something
    float strollGrowth = 0;                 // so much further it reaches to either side for each pet
    engine::Rect favouriteArea;             // where they like to rest
    engine::Rect arrivalArea = strollArea;  // where the player finds them, while there is room
    float arrivalGrowth = 0;                // the same for this one

    CellType FirstTypeOf(glm::ivec2 cell) const;

    FIELDS(GridBounds, engine::DataAsset, minMoveX, maxMoveX, minMoveZ, maxMoveZ, spacing, strollArea,
           strollGrowth, favouriteArea, arrivalArea, arrivalGrowth, restrictedAreas, nonWalkableAreas)

private:
    std::vector<RestrictedArea> restrictedAreas;
    std::vector<RestrictedArea> nonWalkableAreas;
};

}  // namespace HubArea
