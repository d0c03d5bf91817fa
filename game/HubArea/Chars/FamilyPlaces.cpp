/*
 * Searches the grid for a place where a group of pets is seen uncovered on the screen, and tries
 * the two sides of a parent for its baby. Both searches keep the best candidate so far and replace
 * it only by a strictly better one. They ask the pets' manager for room and cover on each call and
 * store nothing, so a result holds only for the moment. FindStage falls back to where it starts,
 * whereas FindPlaceBeside can return nothing.
 */
#include "game/HubArea/Chars/FamilyPlaces.h"

#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsDragReactions.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

using engine::Vec3;

namespace {

constexpr std::array WHOLE_FAMILY{Vec3(-2, 0, 0), Vec3(-2, 0.9f, 0.9f), Vec3(-1, 0, 0), Vec3(0),
                                  Vec3(1, 0, 0),  Vec3(2, 0.9f, 0.9f),  Vec3(2, 0, 0)};

// All seven points must pass. Dividing by the screen width makes x run from 0 to 1, so on a screen
// 1000 pixels wide a point from -100 to 1100 still counts as in view.
bool HasWholeFamilyInView(Vec3 place, const PombitsDragReactions& floor) {
    constexpr float BESIDE_VIEW = 0.1f;  // the camera comes along
    const engine::Camera& camera = *engine::Camera::Main();
    return std::ranges::all_of(WHOLE_FAMILY, [&](Vec3 part) {
        const float x = camera.WorldToScreen(place + part).x / camera.PixelSize().x;
        return x > -BESIDE_VIEW && x < 1 + BESIDE_VIEW && !floor.IsCovered(place + part, place.z);
    });
}

}  // namespace

Vec3 FamilyPlaces::FindStage(const CharControllerBase& parent, const CharControllerBase& baby) {
    constexpr float FARTHEST = 7;
    constexpr float ROOM_TO_PLAY = 3;
    const GridCells& cells = parent.Services().gridSystem.GetGridCells();
    PombitsManager& manager = parent.Services().pombitsManager;
    const Vec3 start = (parent.IsPlacedInOccupiableObject() ? baby : parent).GetTransform().Position();
    if (HasWholeFamilyInView(start, manager.DragReactions())) {
        return start;
    }
    Vec3 nearest = start;
    // Also the limit of the search: a cell whose effort is 7 or more is never taken.
    float leastEffort = FARTHEST;
    for (const Cell& cell : cells.Cells()) {
        const Vec3 place = cells.GetWorldPosition(cell.position);
        const float room = PombitsDetector::RoomAt(manager.Pombits(), place, &parent, &baby);
        // Lack of room counts like distance. A cell 2 away with room 1 costs 2 + 2 = 4 and loses
        // to one 3 away with room 3, which costs 3.
        const float effort = glm::distance(place, start) + std::max(0.0f, ROOM_TO_PLAY - room);
        // The cheap tests come first, so the seven points are projected only for a cell that would
        // win.
        if (effort < leastEffort && !cell.isOccupied && cell.type == CellType::Walkable &&
            HasWholeFamilyInView(place, manager.DragReactions())) {
            nearest = place;
            leastEffort = effort;
        }
    }
    return nearest;
}

std::optional<Vec3> FamilyPlaces::FindPlaceBeside(const CharControllerBase& parent,
                                                  const CharControllerBase& baby) {
    constexpr Vec3 BESIDE{1.5f, 0, -0.3f};
    PombitsManager& manager = parent.Services().pombitsManager;
    const GridCells& cells = parent.Services().gridSystem.GetGridCells();
    std::optional<Vec3> best;
    // A side without any room is refused, and with equal room the first side, towards +x, stays.
    float mostRoom = 0;
    for (const float side : {1.0f, -1.0f}) {
        // Only x is mirrored: the offset is 1.5 or -1.5, while z stays at -0.3 on both sides.
        const Vec3 place = parent.GetTransform().Position() + BESIDE * Vec3(side, 1, 1);
        const Cell* cell = cells.TryGetCell(cells.GetCellPosition(place));
        const float room = PombitsDetector::RoomAt(manager.Pombits(), place, &parent, &baby);
        if (cell && cell->type != CellType::NonWalkable && room > mostRoom &&
            manager.DragReactions().IsInSight(place)) {
            best = place;
            mostRoom = room;
        }
    }
    return best;
}

}  // namespace HubArea
