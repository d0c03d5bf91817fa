#pragma once

#include "engine/draw/Camera.h"
#include "game/Enums/Directions.h"
#include "game/HubArea/Grid/GridCells.h"
#include "game/HubArea/Grid/GridPathFinding.h"
#include "game/HubArea/Input/DragBoundDataHolder.h"

namespace HubArea {

/// A way over the floor.
struct GridPath {
    std::vector<engine::Vec3> points;  // where the pet stands comes first
    glm::ivec2 targetCell{0};
};

/// The floor on which the hub's pets stand and walk. The hub manager sets it up before anybody asks it for
/// places, walks and ways.
class GridSystem : public engine::Component {
public:
    void Init(engine::Camera& hubCamera);

    GridCells& GetGridCells() const { return *gridCells; }
    float MinMoveZ() const { return gridCells->CurrentGrid().minMoveZ; }
    float MaxMoveZ() const { return gridCells->CurrentGrid().maxMoveZ; }
    engine::Vec2 Spacing() const { return gridCells->CurrentGrid().spacing; }

    /// How deep into the room a dragged pet comes there.
    float GetZPosAtX(float x, float z) const;

    /// Any cell that the player does not see now; (0, 0) when all are seen.
    glm::ivec2 GetRandomNonRestrictedOffScreenCellPosition() const;

    /// A place to walk to beside the pet, between the two distances and within an angle about the x axis.
    /// Without a direction chance chooses it.
    glm::ivec2 GetRandomNonRestrictedCellPositionLimitAngle(engine::Vec3 charPos, engine::Vec2 minMaxDistance,
                                                            float limitAngle,
                                                            std::optional<Enums::Directions> direction = {},
                                                            CellType cellTypes = CellType::Walkable) const;

    /// A free cell next to the target, on the side from which the pet comes; none when there is none.
    std::optional<glm::ivec2> GetClosestEmptyCellPosition(
        engine::Vec3 startPosition, engine::Vec3 targetPosition, CellType cellTypes,
        std::optional<engine::Vec2> directionConstraint = {}, float leastCosine = 0.7f) const;

    /// Free places side by side, or one behind the other: the first is nearest to the target, and the others
    /// are so far from that one. Fewer than wanted when there is no room.
    std::vector<engine::Vec3> TryGetEmptyPositionsInLine(engine::Vec3 targetPosition, bool isHorizontal,
                                                         CellType cellTypes, float minDistanceFromTarget,
                                                         float maxDistanceFromTarget,
                                                         int positionsCount) const;

    /// The way to a place, at a height, or none. It ends near the place when that is taken. The answer holds
    /// until the next question.
    const GridPath* TryCalculatePath(engine::Vec3 startingPos, engine::Vec3 targetPos, float worldPositionY,
                                     CellType restrictedTargetCellTypes, CellType restrictedWalkCellTypes);

    FIELDS(GridSystem, engine::Component, gridBoundsSmall, gridBoundsBig, dragBounds)

private:
    engine::Vec3 GetRandomPositionInCellTowardsTarget(const Cell& cell, const Cell& target,
                                                      float worldPositionY) const;

    engine::AssetRef<GridBounds> gridBoundsSmall;
    engine::AssetRef<GridBounds> gridBoundsBig;
    engine::AssetRef<DragBoundDataHolder> dragBounds;

    std::unique_ptr<GridCells> gridCells;
    std::unique_ptr<GridPathFinding> gridPathFinding;
    engine::Ref<engine::Camera> camera;
    GridPath path;
};

}  // namespace HubArea
