/*
 * Joins the grid, the path finder and the camera to answer where pets can go and how they get
 * there. World places are turned into cells, the grid or the path finder is asked, and the answer
 * is turned back into places where needed. Init has to come first, since nearly everything here
 * reads the grid. TryCalculatePath writes each answer into the same path object, so even a failed
 * call spoils the one before.
 */
#include "game/HubArea/Grid/GridSystem.h"

#include <ranges>

#include "engine/base/Random.h"
#include "game/Utils/MathHelper.h"

namespace HubArea {

using engine::Vec2;
using engine::Vec3;

void GridSystem::Init(engine::Camera& hubCamera) {
    gridCells = std::make_unique<GridCells>(gridBoundsSmall, gridBoundsBig);
    // The path finder keeps a reference to the cells, so it is made after them and has to be
    // replaced whenever they are.
    gridPathFinding = std::make_unique<GridPathFinding>(*gridCells);
    camera = hubCamera;
}

float GridSystem::GetZPosAtX(float x, float z) const {
    float limit = MaxMoveZ();
    if (dragBounds) {
        limit = std::min(limit, dragBounds->FrontAt(x));
    }
    // std::clamp needs a lower bound that is not above the upper one. If the drag bounds end at -3
    // and the floor begins at -2, the inner max lifts the limit to -2.
    return std::clamp(z, MinMoveZ(), std::max(MinMoveZ(), limit));
}

glm::ivec2 GridSystem::GetRandomNonRestrictedOffScreenCellPosition() const {
    constexpr float DEPTH_OF_BACK_WALL = 17.5f;
    const float left = camera->ViewportToWorld({0, 1, DEPTH_OF_BACK_WALL}).x;
    const float right = camera->ViewportToWorld({1, 1, DEPTH_OF_BACK_WALL}).x;
    // Only x decides: neither the type of a cell nor who stands there is looked at. The view is
    // lazy and filters once for the count and again for the pick; it isn't const because a filter
    // view cannot be iterated as const.
    auto unseen = gridCells->Cells() | std::views::filter([&](const Cell& cell) {
                      const float x = gridCells->GetWorldPosition(cell.position).x;
                      return x < left || x > right;
                  });
    const auto count = std::ranges::distance(unseen);
    return count == 0
               ? glm::ivec2(0)
               : std::ranges::next(unseen.begin(), engine::Random::Below(static_cast<int>(count)))->position;
}

glm::ivec2 GridSystem::GetRandomNonRestrictedCellPositionLimitAngle(
    Vec3 charPos, Vec2 minMaxDistance, float limitAngle, std::optional<Enums::Directions> direction,
    CellType cellTypes) const {
    constexpr int MAX_TRIES = 8;
    constexpr float WIDEST_ANGLE = 179;
    const bool isToTheRight = direction ? *direction == Enums::Directions::Right : engine::Random::CoinToss();
    // The angle is spread evenly about the axis: 90 gives -45 to 45.
    const float halfAngle = std::clamp(limitAngle, 0.0f, WIDEST_ANGLE) / 2;

    glm::ivec2 candidate{0};
    for (int i = 0; i < MAX_TRIES; ++i) {
        const float distance = engine::Random::Between(minMaxDistance.x, minMaxDistance.y);
        const Vec2 way = Utils::PointInsideArc(-halfAngle, halfAngle) * (isToTheRight ? distance : -distance);
        candidate = gridCells->GetCellPosition(charPos + Vec3(way.x, 0, way.y));
        const Cell* cell = gridCells->TryGetCell(candidate);
        // Another try is made only when the cell has a wanted type but is taken or too near. A
        // point off the floor or on another type ends the tries, and the search below looks for a
        // free cell around it.
        if (!cell || !IsIn(cell->type, cellTypes) ||
            gridCells->IsValidMoveTargetCell(candidate, gridCells->GetCellPosition(charPos))) {
            break;
        }
    }
    // A free walkable candidate comes back unchanged. Otherwise the result is a cell near it, for
    // which neither the angle nor the distances are tested again.
    return gridCells->GetNearestEmptyCellPosition(candidate);
}

std::optional<glm::ivec2> GridSystem::GetClosestEmptyCellPosition(Vec3 startPosition, Vec3 targetPosition,
                                                                  CellType cellTypes,
                                                                  std::optional<Vec2> directionConstraint,
                                                                  float leastCosine) const {
    constexpr int MAX_RINGS = 4;
    const float wholeWay = glm::distance(startPosition, targetPosition);
    const Cell* centre = gridCells->TryGetCell(gridCells->GetCellPosition(targetPosition));
    for (int ring = 0; centre && ring < MAX_RINGS; ++ring) {
        const Cell* next = centre;
        for (const Cell* cell : centre->neighbours) {
            const Vec3 place = gridCells->GetWorldPosition(cell->position);
            // Only cells nearer to the start than the target is are of use. With the start at x =
            // -5 and the target at 0, a neighbour at -1 is 4 away and is tried, while one at 1 is
            // 6 away and is skipped.
            if (glm::distance(startPosition, place) >= wholeWay) {
                continue;
            }
            next = cell;
            const Vec3 way = place - targetPosition;
            if (!cell->isOccupied && IsIn(cell->type, cellTypes) &&
                (!directionConstraint ||
                 Utils::IsSameVectorDirection({way.x, way.z}, *directionConstraint, leastCosine))) {
                return cell->position;
            }
        }
        // Goes on around the last nearer neighbour that didn't fit, so the search creeps from the
        // target towards the start.
        centre = next;
    }
    return std::nullopt;
}

std::vector<Vec3> GridSystem::TryGetEmptyPositionsInLine(Vec3 targetPosition, bool isHorizontal,
                                                         CellType cellTypes, float minDistanceFromTarget,
                                                         float maxDistanceFromTarget,
                                                         int positionsCount) const {
    constexpr int MAX_STEPS = 20;
    constexpr float STEP = 0.15f;
    const Vec3 direction = isHorizontal ? Vec3(1, 0, 0) : Vec3(0, 0, 1);
    const auto isFree = [&](Vec3 position) {
        const Cell* cell = gridCells->TryGetCell(gridCells->GetCellPosition(position));
        return cell && !cell->isOccupied && IsIn(cell->type, cellTypes);
    };
    const auto wanted = static_cast<size_t>(positionsCount);
    std::vector<Vec3> positions;
    for (int i = 0; i < MAX_STEPS && positions.size() < wanted; ++i) {
        const Vec3 centre = targetPosition + direction * (STEP * static_cast<float>(i));
        if (!isFree(centre)) {
            continue;
        }
        // Begins anew for each centre, so places found around an earlier one are dropped and all
        // places in the answer belong to the same centre.
        positions = {centre};
        // Offsets are whole world units and both distances are exclusive: with 0.5 and 3, the
        // offsets -2, -1, 1 and 2 pass. The negative side is filled first, so three wanted places
        // are the centre, -2 and -1 if these are free.
        for (int offset = -MAX_STEPS - i; offset < MAX_STEPS - i && positions.size() < wanted; ++offset) {
            const float distance = std::abs(static_cast<float>(offset));
            const Vec3 position = centre + direction * static_cast<float>(offset);
            if (distance > minDistanceFromTarget && distance < maxDistanceFromTarget && isFree(position)) {
                positions.push_back(position);
            }
        }
    }
    return positions;
}

const GridPath* GridSystem::TryCalculatePath(Vec3 startingPos, Vec3 targetPos, float worldPositionY,
                                             CellType restrictedTargetCellTypes,
                                             CellType restrictedWalkCellTypes) {
    path.points = {startingPos};
    const glm::ivec2 start = gridCells->GetCellPosition(startingPos);
    // Off the floor there is no cell from which to search. The way then leads straight to a free
    // cell near the start, at height 0, and the wanted target is left for a later call.
    if (!gridCells->TryGetCell(start)) {
        path.targetCell = gridCells->GetNearestEmptyCellPosition(start);
        path.points.push_back(gridCells->GetWorldPosition(path.targetCell));
        return &path;
    }
    const Cell* target = gridCells->TryGetCell(gridCells->GetCellPosition(targetPos));
    if (!target || !gridPathFinding->TryCalculatePath(start, target->position, restrictedTargetCellTypes,
                                                      restrictedWalkCellTypes)) {
        return nullptr;
    }
    for (const Cell* cell : gridPathFinding->Path()) {
        // The exact place is used only in the wanted cell. If the path finder chose another one,
        // the way ends somewhere within that cell, which is why targetCell is read from the path.
        path.points.push_back(cell == target
                                  ? targetPos
                                  : GetRandomPositionInCellTowardsTarget(*cell, *target, worldPositionY));
    }
    path.targetCell = gridPathFinding->Path().back()->position;
    return &path;
}

Vec3 GridSystem::GetRandomPositionInCellTowardsTarget(const Cell& cell, const Cell& target,
                                                      float worldPositionY) const {
    const Vec3 middle = gridCells->GetWorldPosition(cell.position, worldPositionY);
    const Vec3 aim = gridCells->GetWorldPosition(target.position);
    const Vec2 edge =
        Utils::LineIntersectionOnRect(Spacing().x, Spacing().y, {middle.x, middle.z}, {aim.x, aim.z});
    // Both axes are drawn separately, so the point may lie beside the line to the target and pets
    // don't all walk through the middles of the cells.
    return {engine::Random::Between(middle.x, edge.x), worldPositionY,
            engine::Random::Between(middle.z, edge.y)};
}

}  // namespace HubArea
