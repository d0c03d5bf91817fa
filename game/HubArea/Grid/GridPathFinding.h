#pragma once

#include "game/HubArea/Grid/GridCells.h"

namespace HubArea {

/// Finds the way from cell to cell. Every search works in the memory of the one before.
class GridPathFinding {
public:
    explicit GridPathFinding(const GridCells& cells) : gridCells(cells) {}

    /// Looks for a way that crosses no cell of the restricted types and none that is taken. A target that is
    /// taken or of a restricted type gives way to a free cell near it. False when there is no way.
    bool TryCalculatePath(glm::ivec2 start, glm::ivec2 target, CellType restrictedTargetCellTypes,
                          CellType restrictedWalkCellTypes);

    /// The way that was found: all cells after the first one, or just that one when the pet is there already.
    const std::vector<const Cell*>& Path() const { return path; }

private:
    struct Step {
        int cost = 0;  // from the start
        const Cell* parent = nullptr;
        size_t place = 0;  // in the list of open cells
        bool isOpen = false;
        bool isClosed = false;
    };
    struct OpenCell {
        int estimate;  // of the whole way through this cell
        const Cell* cell;
    };

    const Cell* FindTarget(const Cell& start, glm::ivec2 target, CellType restrictedTypes) const;
    Step& StepTo(const Cell& cell) { return steps[static_cast<size_t>(&cell - gridCells.Cells().data())]; }
    void Open(const Cell& cell, int estimate);
    const Cell* TakeBestOpen();
    void RetracePath(const Cell& start, const Cell& target);

    const GridCells& gridCells;
    std::vector<const Cell*> path;
    std::vector<Step> steps;            // for each cell of the grid
    std::vector<OpenCell> open;         // the edge of the search; among equals the first place counts
    std::vector<size_t> vacatedPlaces;  // of the list above; the last one is filled first
};

}  // namespace HubArea
