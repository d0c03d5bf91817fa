#pragma once

#include <optional>

#include "engine/base/Event.h"
#include "game/HubArea/Grid/Cell.h"
#include "game/HubArea/Grid/GridBounds.h"

namespace HubArea {

/// The cells of the hub's floor. Columns are counted from the middle of the world, rows from the front edge
/// of the floor. When the number of pets asks for the other grid, all cells are made anew: whoever marked
/// some marks them again at NewGridGenerated.
class GridCells {
public:
    static constexpr int GRANULATE_GRID_ANIMAL_THRESHOLD = 45;  // from so many pets on the cells are small

    GridCells(engine::AssetRef<const GridBounds> small, engine::AssetRef<const GridBounds> big);
    GridCells(const GridCells&) = delete;
    GridCells& operator=(const GridCells&) = delete;

    engine::Event<void()> NewGridGenerated;

    void UpdateCurrentGridSize(int pombitsCount);
    GridSize CurrentGridSize() const { return currentGridSize; }
    const GridBounds& CurrentGrid() const { return *currentGrid; }

    /// Column by column from the left, each from row 0 on.
    const std::vector<Cell>& Cells() const { return cells; }
    /// The cell, or none outside of the floor.
    const Cell* TryGetCell(glm::ivec2 position) const;
    glm::ivec2 GetCellPosition(engine::Vec3 worldPosition) const;
    engine::Vec3 GetWorldPosition(glm::ivec2 position, float worldPositionY = 0) const;

    /// Any cell, whatever its type and whoever stands there.
    glm::ivec2 GetRandomCellPosition() const;
    bool IsForStrolls(glm::ivec2 position) const;
    bool IsForArrivals(glm::ivec2 position) const;
    bool IsFavourite(glm::ivec2 position) const;
    /// Whether a pet can set out for it: it is free and far enough away.
    bool IsValidMoveTargetCell(glm::ivec2 target, glm::ivec2 current) const;
    /// The free cell of such a type that lies nearest to the target, at least so far from it. With a
    /// direction it lies that way, as far as the cosine between them tells. (0, 0) when there is none.
    glm::ivec2 GetNearestEmptyCellPosition(glm::ivec2 target, CellType cellTypes = CellType::Walkable,
                                           float minDistance = 0,
                                           std::optional<engine::Vec2> directionConstraint = {},
                                           float leastCosine = 0.7f) const;
    /// The first free cell on which a pet may stand, or none.
    const Cell* GetEmptyCell() const;
    int GetCellsCount(bool isOccupied) const;

    /// False when there is no such cell.
    bool TrySetCellState(glm::ivec2 position, bool isOccupied);
    bool TrySetCellType(glm::ivec2 position, CellType type);

private:
    void GenerateNewGrid();
    void FindNeighbours(Cell& cell) const;
    /// The more pets there are, the wider the area is.
    bool IsWithin(const engine::Rect& area, float growthForEach, glm::ivec2 position) const;
    Cell* Find(glm::ivec2 position);

    engine::AssetRef<const GridBounds> small;
    engine::AssetRef<const GridBounds> big;
    engine::AssetRef<const GridBounds> currentGrid;
    GridSize currentGridSize = GridSize::Big;
    int petsCount = 0;

    std::vector<Cell> cells;
    int gridMinX = 0;  // the first and the last column
    int gridMaxX = 0;
    int gridZ = 0;  // the last row
};

}  // namespace HubArea
