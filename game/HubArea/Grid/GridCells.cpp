/*
 * Lays out the floor as a flat list of cells and answers where a cell lies, whether it is free and
 * which free one is nearest. The list runs column after column, so TryGetCell turns a position
 * into an index by arithmetic alone. Neighbours, like the cells handed out to callers, are
 * pointers into this list and end with it when UpdateCurrentGridSize changes the grid. World
 * places become positions by rounding, which may lead off the floor; TryGetCell tells whether
 * there is a cell.
 */
#include "game/HubArea/Grid/GridCells.h"

#include "engine/base/Random.h"
#include "game/Utils/MathHelper.h"

namespace HubArea {

using engine::Vec2;
using engine::Vec3;

namespace {

Vec2 OnFloor(Vec3 position) {
    return {position.x, position.z};
}

int SquaredLength(glm::ivec2 way) {
    return way.x * way.x + way.y * way.y;
}

}  // namespace

// The grid starts from this->big because the parameter of that name has been moved from by then.
// The event raised in here reaches nobody, as nobody can listen yet: the first marks have to be
// made without it.
GridCells::GridCells(engine::AssetRef<const GridBounds> small, engine::AssetRef<const GridBounds> big)
    : small(std::move(small)), big(std::move(big)), currentGrid(this->big) {
    GenerateNewGrid();
}

void GridCells::UpdateCurrentGridSize(int pombitsCount) {
    // Kept even when the grid stays, since it widens the areas in IsWithin. 44 pets still get the
    // big grid, 45 the small one.
    petsCount = pombitsCount;
    currentGridSize = pombitsCount < GRANULATE_GRID_ANIMAL_THRESHOLD ? GridSize::Big : GridSize::Small;
    const engine::AssetRef<const GridBounds>& wanted = currentGridSize == GridSize::Big ? big : small;
    if (currentGrid != wanted) {
        currentGrid = wanted;
        GenerateNewGrid();
    }
}

void GridCells::GenerateNewGrid() {
    const GridBounds& bounds = *currentGrid;
    // The cast cuts towards zero: bounds from -5.5 to 5.5 with a spacing of 1 give columns -5 to
    // 5. The depth is rounded up instead, so 4.2 gives rows 0 to 5, and the last row may lie
    // beyond maxMoveZ.
    gridMinX = static_cast<int>(bounds.minMoveX / bounds.spacing.x);
    gridMaxX = static_cast<int>(bounds.maxMoveX / bounds.spacing.x);
    gridZ = static_cast<int>(std::ceil((bounds.maxMoveZ - bounds.minMoveZ) / bounds.spacing.y));

    cells.clear();
    for (int x = gridMinX; x <= gridMaxX; ++x) {
        for (int y = 0; y <= gridZ; ++y) {
            cells.push_back({{x, y}, bounds.FirstTypeOf({x, y})});
        }
    }
    // Only once the list is full: it may move in memory while it grows, which would leave the
    // neighbours' pointers dangling.
    for (Cell& cell : cells) {
        FindNeighbours(cell);
    }
    NewGridGenerated.Raise();
}

void GridCells::FindNeighbours(Cell& cell) const {
    for (int x = -1; x <= 1; ++x) {
        for (int y = -1; y <= 1; ++y) {
            const Cell* neighbour = TryGetCell(cell.position + glm::ivec2(x, y));
            if (neighbour && neighbour != &cell) {
                cell.neighbours.push_back(neighbour);
            }
        }
    }
}

const Cell* GridCells::TryGetCell(glm::ivec2 position) const {
    if (position.x < gridMinX || position.x > gridMaxX || position.y < 0 || position.y > gridZ) {
        return nullptr;
    }
    // With gridMinX -5 and gridZ 5, (-3, 2) is at 2 * 6 + 2 = 14. Without the test above, row 6
    // would land in the next column.
    return &cells[static_cast<size_t>((position.x - gridMinX) * (gridZ + 1) + position.y)];
}

Cell* GridCells::Find(glm::ivec2 position) {
    return const_cast<Cell*>(TryGetCell(position));
}

glm::ivec2 GridCells::GetCellPosition(Vec3 worldPosition) const {
    return {std::nearbyint(worldPosition.x / currentGrid->spacing.x),
            std::nearbyint((worldPosition.z - currentGrid->minMoveZ) / currentGrid->spacing.y)};
}

Vec3 GridCells::GetWorldPosition(glm::ivec2 position, float worldPositionY) const {
    const Vec2 place = Vec2(position) * currentGrid->spacing;
    return {place.x, worldPositionY, place.y + currentGrid->minMoveZ};
}

glm::ivec2 GridCells::GetRandomCellPosition() const {
    return cells[static_cast<size_t>(engine::Random::Below(static_cast<int>(cells.size())))].position;
}

bool GridCells::IsForStrolls(glm::ivec2 position) const {
    return IsWithin(currentGrid->strollArea, currentGrid->strollGrowth, position);
}

bool GridCells::IsForArrivals(glm::ivec2 position) const {
    return IsWithin(currentGrid->arrivalArea, currentGrid->arrivalGrowth, position);
}

bool GridCells::IsFavourite(glm::ivec2 position) const {
    return IsWithin(currentGrid->favouriteArea, 0, position);
}

bool GridCells::IsWithin(const engine::Rect& area, float growthForEach, glm::ivec2 position) const {
    // A growth of 0.1 with 20 pets moves the left edge by 2 and adds 4 to the width, so both sides
    // widen alike.
    const float growth = growthForEach * static_cast<float>(petsCount);
    return engine::Rect{area.position - Vec2(growth, 0), area.size + Vec2(2 * growth, 0)}.Contains(
        OnFloor(GetWorldPosition(position)));
}

bool GridCells::IsValidMoveTargetCell(glm::ivec2 target, glm::ivec2 current) const {
    const Cell* cell = TryGetCell(target);
    const float halfCell = currentGrid->spacing.x * 0.5f;
    return cell && !cell->isOccupied && static_cast<float>(SquaredLength(target - current)) > halfCell;
}

glm::ivec2 GridCells::GetNearestEmptyCellPosition(glm::ivec2 target, CellType cellTypes, float minDistance,
                                                  std::optional<Vec2> directionConstraint,
                                                  float leastCosine) const {
    const auto isAvailable = [&](glm::ivec2 position) {
        const Cell* cell = TryGetCell(position);
        if (!cell || cell->isOccupied || !IsIn(cell->type, cellTypes)) {
            return false;
        }
        // Measured in world units, while the ranking below counts in cells.
        const Vec2 way = OnFloor(GetWorldPosition(position) - GetWorldPosition(target));
        return glm::length(way) >= minDistance &&
               (!directionConstraint || Utils::IsSameVectorDirection(way, *directionConstraint, leastCosine));
    };
    if (isAvailable(target)) {
        return target;
    }

    std::optional<glm::ivec2> best;
    const auto consider = [&](glm::ivec2 position) {
        // The cheap comparison comes first. It is strict, so of two equally near cells the earlier
        // one stays: the right column wins over the left one.
        if ((!best || SquaredLength(position - target) < SquaredLength(*best - target)) &&
            isAvailable(position)) {
            best = position;
        }
    };
    const auto scanColumn = [&](int x) {
        constexpr int ROWS_EACH_WAY = 3;
        consider({x, target.y});
        for (int row = 1; row <= ROWS_EACH_WAY; ++row) {
            if (target.y + row < gridZ) {
                consider({x, target.y + row});
            }
            if (target.y - row > 0) {
                consider({x, target.y - row});
            }
        }
    };
    constexpr int COLUMNS_EACH_WAY = 4;
    for (int column = 1; column <= COLUMNS_EACH_WAY; ++column) {
        if (target.x + column <= gridMaxX) {
            scanColumn(target.x + column);
        }
        if (target.x - column > gridMinX) {
            scanColumn(target.x - column);
        }
    }
    return best.value_or(glm::ivec2(0));
}

const Cell* GridCells::GetEmptyCell() const {
    // Restricted cells count as free here, too; only the non-walkable ones are left out.
    const auto found = std::ranges::find_if(
        cells, [](const Cell& cell) { return !cell.isOccupied && cell.type != CellType::NonWalkable; });
    return found == cells.end() ? nullptr : &*found;
}

int GridCells::GetCellsCount(bool isOccupied) const {
    return static_cast<int>(std::ranges::count(cells, isOccupied, &Cell::isOccupied));
}

bool GridCells::TrySetCellState(glm::ivec2 position, bool isOccupied) {
    Cell* cell = Find(position);
    if (cell) {
        // A flag and no count: marking twice is the same as once, and a single release frees the
        // cell.
        cell->isOccupied = isOccupied;
    }
    return cell;
}

bool GridCells::TrySetCellType(glm::ivec2 position, CellType type) {
    Cell* cell = Find(position);
    if (cell) {
        cell->type = type;
    }
    return cell;
}

}  // namespace HubArea
