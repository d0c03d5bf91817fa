// How a pet gets from place to place.

#include "engine/base/Random.h"
#include "game/Effects/HubAreaEffectManager.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/Intentions/IntentionType.h"
#include "game/HubArea/Chars/PombitsDetector.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

using Animation::CharAnimations;

namespace {

// What a goal cell must not be. The way to it may be judged more mildly: TryForceWalk lets the
// path cross Restricted cells, and TryWalkToNearestWalkableCell sets no limit on the path.
constexpr CellType NOT_WALKABLE = CellType::Restricted | CellType::NonWalkable;

}  // namespace

// The best of what is found to both sides: a favourite place with room to play, or at least one with room,
// and neither next door nor at the other end. Some lie off the floor, where nobody looks or beside somebody.
engine::Vec3 CharControllerBase::FindPlaceBeside(engine::Vec2 minMaxDistance) const {
    constexpr float LIMIT_ANGLE = 70;
    constexpr int TRIES = 20;
    // Cell (0, 0) stands for "nothing found", so a try that returns it is skipped below.
    constexpr glm::ivec2 NO_CELL{0};
    const GridSystem& grid = services->gridSystem;
    const GridCells& cells = grid.GetGridCells();
    const engine::Vec3 start = GetTransform().Position();
    const auto howGood = [&](glm::ivec2 cell, engine::Vec3 place) {
        constexpr float UNFIT = -100;
        constexpr float ROOM_TO_PLAY = 1.8f;
        constexpr float ENOUGH_ROOM = 3;
        constexpr float FAVOURITE = 5;  // worth so much room
        constexpr float USUAL_WAY = 4;
        constexpr float EFFORT = 0.5f;
        const float room = PombitsDetector::RoomAt(services->pombitsManager.Pombits(), place, this);
        if (!cells.IsForStrolls(cell) || room < PombitsDetector::ELBOW_ROOM) {
            // Far below a fit place, yet above the lowest float that the search begins with: an
            // unfit place wins only when no try finds a fit one. At a distance of 18 the way costs
            // just (18 - 4) * 0.5 = 7, so the two kinds don't mix.
            return UNFIT;
        }
        // Room counts up to 3, and each unit of distance more or less than 4 costs 0.5. A place 6
        // away with room 2.5 gets 2.5 - 1 = 1.5, or 6.5 when it is a favourite. A favourite with
        // room of 1.8 or less gets no bonus.
        return std::min(room, ENOUGH_ROOM) - std::abs(glm::distance(place, start) - USUAL_WAY) * EFFORT +
               (cells.IsFavourite(cell) && room > ROOM_TO_PLAY ? FAVOURITE : 0);
    };
    // Returned as it is when no try finds a cell, so the caller gets a place in that case too.
    engine::Vec3 best = cells.GetWorldPosition(NO_CELL);
    float goodnessOfBest = std::numeric_limits<float>::lowest();
    // Even tries look to the right and odd ones to the left, ten each.
    for (int i = 0; i < TRIES; ++i) {
        const glm::ivec2 cell = grid.GetRandomNonRestrictedCellPositionLimitAngle(
            start, minMaxDistance, LIMIT_ANGLE, i % 2 == 0 ? Directions::Right : Directions::Left);
        const engine::Vec3 place = cells.GetWorldPosition(cell);
        const float goodness = howGood(cell, place);
        // Among equally good places the first one found stays.
        if (cell != NO_CELL && goodness > goodnessOfBest) {
            best = place;
            goodnessOfBest = goodness;
        }
    }
    return best;
}

// Plans the way to targetPos, or to a place of its own choice when there is none. The cell types
// to avoid are read from the fields, so they must be set before, as TryWalkTo and TryForceWalk do.
bool CharControllerBase::TrySetWalkStatePath(bool isRunning) {
    constexpr engine::Vec2 MIN_MAX_WALK_DISTANCE{2, 18};
    GridSystem& grid = services->gridSystem;
    if (!targetPos) {
        targetPos = FindPlaceBeside(MIN_MAX_WALK_DISTANCE);
    }
    engine::Vec3 position = GetTransform().LocalPosition();
    position.y = 0;  // it may still sit in an object
    const GridPath* way =
        grid.TryCalculatePath(position, *targetPos, 0, restrictedTargetCellTypes, restrictedWalkCellTypes);
    // Without a way the goal is forgotten too, so that the next call looks for a new place and
    // doesn't try the same one again.
    if (!way) {
        TryClearIntentions();
        ClearWalkPath();
        targetPos.reset();
        return false;
    }
    // A pet with a broom or a duster keeps its walk type, whatever isRunning says. Otherwise it
    // would lose the animation that goes with the tool.
    if (currentWalkType == WalkType::Normal || currentWalkType == WalkType::Run) {
        SetWalkType(isRunning ? WalkType::Run : WalkType::Normal);
    }
    // The goal is taken before the path is set, because SetWalkPath raises WalkPathUpdated:
    // whoever listens finds the new cell already marked.
    SetTargetGridPos(way->targetCell);
    SetWalkPath(way->points);
    return true;
}

// Goal and restrictions stay in the fields after the call, and TryFindNewWay plans with them again
// later.
bool CharControllerBase::TryWalkTo(engine::Vec3 position, CellType newRestrictedTargetCellTypes,
                                   CellType newRestrictedWalkCellTypes, bool isRunning) {
    targetPos = position;
    restrictedTargetCellTypes = newRestrictedTargetCellTypes;
    restrictedWalkCellTypes = newRestrictedWalkCellTypes;
    return TrySetWalkStatePath(isRunning);
}

// Returns the world position of the cell when the pet sets off, and nothing when there is no way
// to it.
std::optional<engine::Vec3> CharControllerBase::TryWalkTo(glm::ivec2 cell,
                                                          CellType newRestrictedTargetCellTypes,
                                                          CellType newRestrictedWalkCellTypes,
                                                          bool isRunning) {
    const engine::Vec3 position = services->gridSystem.GetGridCells().GetWorldPosition(cell);
    const bool isWalking =
        TryWalkTo(position, newRestrictedTargetCellTypes, newRestrictedWalkCellTypes, isRunning);
    return isWalking ? std::optional(position) : std::nullopt;
}

std::optional<engine::Vec3> CharControllerBase::TryWalkToDirection(engine::Vec2 direction, float distance,
                                                                   CellType newRestrictedTargetCellTypes,
                                                                   CellType newRestrictedWalkCellTypes,
                                                                   bool isRunning) {
    constexpr float MAX_DISTANCE_DIRECTIONAL_WALK = 10;
    // With a direction of length 1, a distance of 25 becomes a walk of 10, while one of 6 stays as
    // it is. The y of the direction runs along the z of the world.
    const engine::Vec2 way = direction * std::min(distance, MAX_DISTANCE_DIRECTIONAL_WALK);
    const engine::Vec3 position = GetTransform().Position();
    const GridCells& cells = services->gridSystem.GetGridCells();
    const glm::ivec2 aim = cells.GetCellPosition({position.x + way.x, 0, position.z + way.y});
    return TryWalkTo(cells.GetNearestEmptyCellPosition(aim), newRestrictedTargetCellTypes,
                     newRestrictedWalkCellTypes, isRunning);
}

// Drops the present goal, so that TrySetWalkStatePath picks a place with FindPlaceBeside. The
// result tells only about this walk: it is false even when the pet then sets off for the nearest
// walkable cell.
bool CharControllerBase::TryForceWalk() {
    targetPos.reset();
    restrictedTargetCellTypes = NOT_WALKABLE;
    restrictedWalkCellTypes = CellType::NonWalkable;
    const bool isWalking = TrySetWalkStatePath(false);
    if (!isWalking) {
        // The intentions needn't be reset here, since the failed TrySetWalkStatePath has already
        // tried to clear them.
        TryWalkToNearestWalkableCell(false);
    }
    return isWalking;
}

// Leads a pet off a NonWalkable cell. On another cell it does nothing, leaves the intentions alone
// and returns nothing.
std::optional<engine::Vec3> CharControllerBase::TryWalkToNearestWalkableCell(bool resetIntention) {
    if (!IsCurrentCellNonWalkable()) {
        return std::nullopt;
    }
    if (resetIntention) {
        TryClearIntentions();
    }
    const GridCells& cells = services->gridSystem.GetGridCells();
    const glm::ivec2 cell = cells.GetCellPosition(GetTransform().Position());
    // The path has no forbidden cells, because the pet begins on a NonWalkable one and may have to
    // cross more of them to get out. Only the goal must be walkable.
    return TryWalkTo(cells.GetNearestEmptyCellPosition(cell), NOT_WALKABLE, CellType{});
}

// Plans again to the same goal under the same restrictions. When that fails, the old path, the
// goal and its mark stay as they were, unlike in TrySetWalkStatePath, which gives them up.
bool CharControllerBase::TryFindNewWay() {
    if (!targetPos) {
        return false;
    }
    MarkTargetGridPos(false);  // its own goal is not taken
    const GridPath* way = services->gridSystem.TryCalculatePath(
        GetTransform().LocalPosition(), *targetPos, 0, restrictedTargetCellTypes, restrictedWalkCellTypes);
    // Marked again before the result is looked at, so that the cell stays taken when there is no
    // new way. If the new way ends elsewhere, SetTargetGridPos frees this cell.
    MarkTargetGridPos(true);
    if (way) {
        SetTargetGridPos(way->targetCell);
        SetWalkPath(way->points);
    }
    return way;
}

// The event comes after the path is stored, so listeners read the new one.
void CharControllerBase::SetWalkPath(const std::vector<engine::Vec3>& path) {
    walkPath = path;
    WalkPathUpdated.Raise();
}

// Only the flag changes. Path, goal and the mark on the grid are kept, so the pet can go on after
// ResumeMove.
void CharControllerBase::StopAndPauseMove(bool changeIntention) {
    isMovementPaused = true;
    if (changeIntention) {
        SetCurrentIntention(IntentionType::HoldCurrentPosition);
    }
}

void CharControllerBase::ResumeMove(bool clearIntentions) {
    isMovementPaused = false;
    if (clearIntentions) {
        TryClearIntentions();
    }
}

// False without a goal and while the pet still moves, even if it is already within reach. The
// distance includes the height.
bool CharControllerBase::IsAtTargetPosition() const {
    constexpr float MIN_DISTANCE = 0.4f;
    return targetPos && !IsMoving() && glm::distance(*targetPos, GetTransform().Position()) <= MIN_DISTANCE;
}

// Each call for Run draws a new speed from the range, so a pet may run at another pace next time.
// The other types share the default speed.
void CharControllerBase::SetWalkType(WalkType type) {
    currentWalkType = type;
    const engine::Vec2 range = RunSpeedRange();
    moveSpeed = type == WalkType::Run ? engine::Random::Between(range.x, range.y) : DEFAULT_MOVE_SPEED;
}

CharAnimations CharControllerBase::GetCurrentWalkAnim(Directions direction) const {
    const bool isLeft = direction == Directions::Left;
    switch (currentWalkType) {
        case WalkType::Broom:
            return isLeft ? CharAnimations::BroomWalkLeft : CharAnimations::BroomWalkRight;
        case WalkType::Run:
            return isLeft ? CharAnimations::LeftRun : CharAnimations::RightRun;
        case WalkType::Duster:
            return isLeft ? CharAnimations::DusterWalkLeft : CharAnimations::DusterWalkRight;
        case WalkType::Normal:
            break;
    }
    // Normal ends up here.
    return isLeft ? CharAnimations::LeftWalk : CharAnimations::RightWalk;
}

// ---- Its place on the grid

void CharControllerBase::SetPos(engine::Vec3 position, float moveDuration) {
    ClearWalkPath();
    // The transform isn't touched here. Place and duration are only noted as a wish.
    wishes.placeDuration = moveDuration;
    wishes.placeTarget = position;
}

void CharControllerBase::SetPosToNearestWalkableCell(engine::Vec3 position) {
    // The old cell is given up first, so that the search for an empty one below can find it again.
    TryRemoveFromAreaGrid();
    ClearWalkPath();
    // The pet stays paused after this until ResumeMove is called, but keeps its intention.
    StopAndPauseMove(false);
    const GridCells& cells = services->gridSystem.GetGridCells();
    const glm::ivec2 cell = cells.GetCellPosition(position);
    // The pet must be moved before PlayLanding, which puts the smoke at its present position.
    GetTransform().SetPosition(cells.GetWorldPosition(cells.GetNearestEmptyCellPosition(cell)));
    SetDrawingHeight(0);
    shadow->SetEnabled(false);
    PlayLanding();
    SetTargetGridPos(cell);
}

void CharControllerBase::PlayLanding() {
    constexpr engine::Vec3 SMOKE_OFFSET{0, 0, 0.3f};
    services->effects.PlayEffect(Effects::EffectType::ImpactSmoke, GetTransform().Position() + SMOKE_OFFSET);
    const bool isInHighSpirits = GetPreviousIntention() == IntentionType::Celebration;
    if (const auto landing = animator->PlayAnimation(isInHighSpirits ? CharAnimations::PartyTogether
                                                                     : CharAnimations::OnDrop)) {
        // No blending with what it did before: the landing shows from its first frame.
        landing->mixDuration = 0;
    }
    animator->QueueAnimation(CharAnimations::Idle, true);
}

// A pet holds one cell at most, so the old one is freed before the new one is taken. This also
// works when both are the same.
void CharControllerBase::SetTargetGridPos(glm::ivec2 cell) {
    TryRemoveFromAreaGrid();
    targetGridPos = cell;
    MarkTargetGridPos(true);
}

void CharControllerBase::MarkTargetGridPos(bool isOccupied) {
    if (targetGridPos) {
        services->gridSystem.GetGridCells().TrySetCellState(*targetGridPos, isOccupied);
    }
}

void CharControllerBase::TryRemoveFromAreaGrid() {
    // Freed before the reset, since the mark needs to know the cell.
    MarkTargetGridPos(false);
    targetGridPos.reset();
}

bool CharControllerBase::IsCurrentCellNonWalkable() const {
    const GridCells& cells = services->gridSystem.GetGridCells();
    const Cell* cell = cells.TryGetCell(cells.GetCellPosition(GetTransform().Position()));
    // Where the grid has no cell the answer is false, and TryWalkToNearestWalkableCell then leaves
    // the pet alone.
    return cell && cell->type == CellType::NonWalkable;
}

}  // namespace HubArea
