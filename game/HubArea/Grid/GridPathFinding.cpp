/*
 * Searches the grid for a cheap way by always going on from the open cell with the lowest cost so
 * far plus estimate. TryCalculatePath settles the target, then takes cells from the open list,
 * closes them and opens their neighbours until the target itself is taken. RetracePath then
 * follows the parents back to the start. The notes of a search are found by a cell's index in the
 * grid's list, so the grid must not change while it runs.
 */
#include "game/HubArea/Grid/GridPathFinding.h"

#include <limits>

namespace HubArea {

namespace {

int GetDistance(const Cell& a, const Cell& b) {
    constexpr int DIAGONAL_COST = 14;
    constexpr int NORMAL_COST = 10;
    const glm::ivec2 way = glm::abs(a.position - b.position);
    const int diagonal = std::min(way.x, way.y);
    return DIAGONAL_COST * diagonal + NORMAL_COST * (std::max(way.x, way.y) - diagonal);
}

/// Far below the real cost, so that all ways of about the same length are tried.
int EstimateWay(const Cell& from, const Cell& to) {
    const glm::ivec2 way = glm::abs(from.position - to.position);
    return way.x + way.y;
}

}  // namespace

bool GridPathFinding::TryCalculatePath(glm::ivec2 start, glm::ivec2 target,
                                       CellType restrictedTargetCellTypes, CellType restrictedWalkCellTypes) {
    path.clear();
    const Cell* first = gridCells.TryGetCell(start);
    const Cell* last = first ? FindTarget(*first, target, restrictedTargetCellTypes) : nullptr;
    if (!last) {
        return false;
    }
    // Resets the notes and fits them to the grid, which may have another number of cells than last
    // time. The open list and its vacated places are emptied together, as the latter are indices
    // into the former.
    steps.assign(gridCells.Cells().size(), {});
    open.clear();
    vacatedPlaces.clear();
    Open(*first, 0);
    while (const Cell* current = TakeBestOpen()) {
        if (current == last) {
            RetracePath(*first, *last);
            return true;
        }
        for (const Cell* next : current->neighbours) {
            Step& step = StepTo(*next);
            if (step.isClosed || next->isOccupied || IsIn(next->type, restrictedWalkCellTypes)) {
                continue;
            }
            const int cost = StepTo(*current).cost + GetDistance(*current, *next);
            // A cheaper way to a cell that is open already replaces its parent and estimate. From
            // (0, 0) to (3, 0), the neighbour (1, 0) gets 10 + 2 = 12 and (1, 1) gets 14 + 3 = 17.
            if (!step.isOpen || cost < step.cost) {
                step.cost = cost;
                step.parent = current;
                Open(*next, cost + EstimateWay(*next, *last));
            }
        }
    }
    return false;
}

const Cell* GridPathFinding::FindTarget(const Cell& start, glm::ivec2 target,
                                        CellType restrictedTypes) const {
    const Cell* cell = gridCells.TryGetCell(target);
    // The start is taken by the pet itself and must not count as an obstacle.
    const bool isTaken = cell && cell->isOccupied && cell != &start;
    if (!cell || isTaken || IsIn(cell->type, restrictedTypes)) {
        return gridCells.TryGetCell(gridCells.GetNearestEmptyCellPosition(target));
    }
    return cell;
}

void GridPathFinding::Open(const Cell& cell, int estimate) {
    Step& step = StepTo(cell);
    if (!std::exchange(step.isOpen, true)) {
        if (vacatedPlaces.empty()) {
            vacatedPlaces.push_back(open.size());
            open.emplace_back();
        }
        step.place = vacatedPlaces.back();
        vacatedPlaces.pop_back();
    }
    open[step.place] = {estimate, &cell};
}

const Cell* GridPathFinding::TakeBestOpen() {
    // Emptied places stay in the list with the highest estimate, so they lose against real cells.
    // When one of them wins, nothing is open any more, and the null ends the search.
    constexpr OpenCell NOTHING{std::numeric_limits<int>::max(), nullptr};
    const auto best = std::ranges::min_element(open, {}, &OpenCell::estimate);
    const Cell* cell = std::exchange(*best, NOTHING).cell;
    if (cell) {
        vacatedPlaces.push_back(static_cast<size_t>(best - open.begin()));
        StepTo(*cell).isOpen = false;
        StepTo(*cell).isClosed = true;
    }
    return cell;
}

void GridPathFinding::RetracePath(const Cell& start, const Cell& target) {
    for (const Cell* cell = &target; cell != &start; cell = StepTo(*cell).parent) {
        path.push_back(cell);
    }
    // Start and target are the same cell. After a success the path is thus never empty, and
    // callers may read its last cell.
    if (path.empty()) {
        path.push_back(&start);
    }
    std::ranges::reverse(path);
}

}  // namespace HubArea
