/*
 * Leads a pet along its path, part by part, while derived classes decide how a part looks.
 * StartWalk sets the index to the first point, Execute moves the pet and, at the end of a part,
 * has the derived class begin the next one through OnWalkPartEnd. Behind the last point the path
 * is cleared. A new path starts all this again, as StartWalk listens to WalkPathUpdated.
 */
#include "game/HubArea/Chars/States/WalkState.h"

#include <ranges>

#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

void WalkState::Enter() {
    character.Services().gridSystem.GetGridCells().NewGridGenerated.Subscribe(
        this, [this] { character.TryFindNewWay(); });
    character.WalkPathUpdated.Subscribe(this, &WalkState::StartWalk);
    StartWalk();
}

void WalkState::Execute() {
    OnWalk();
    if (!IsWalkPartEnded()) {
        return;
    }
    if (currentMoveIndex >= character.WalkPath().size()) {
        character.ClearWalkPath();
    } else if (!IsWayBlocked() || !character.TryFindNewWay()) {
        OnWalkPartEnd();
    }
}

void WalkState::Exit() {
    character.WalkPathUpdated.Unsubscribe(this);
    character.Services().gridSystem.GetGridCells().NewGridGenerated.Unsubscribe(this);
    character.ClearWalkPath();
}

void WalkState::StartWalk() {
    if (character.WalkPath().empty()) {
        return;
    }
    character.MarkTargetGridPos(true);
    currentMoveIndex = 0;
    OnWalkStart();
}

// Whether somebody has come to stand where it is about to walk.
bool WalkState::IsWayBlocked() const {
    const GridCells& cells = character.Services().gridSystem.GetGridCells();
    const glm::ivec2 here = cells.GetCellPosition(character.GetTransform().Position());
    // The part has just ended, so the pet is at point index + 1 and the search begins one further.
    // At index 0 of five points it looks at points 2, 3 and 4. Its own cell and its target don't
    // count as blocked.
    return std::ranges::any_of(character.WalkPath() | std::views::drop(currentMoveIndex + 2),
                               [&](auto& point) {
                                   const Cell* cell = cells.TryGetCell(cells.GetCellPosition(point));
                                   return cell && cell->isOccupied && cell->position != here &&
                                          cell->position != character.TryGetTargetGridPos();
                               });
}

const engine::Vec3* WalkState::NextPoint() const {
    const std::vector<engine::Vec3>& path = character.WalkPath();
    return currentMoveIndex + 1 < path.size() ? &path[currentMoveIndex + 1] : nullptr;
}

// The index must lie within the path, so callers ask NextPoint first.
engine::Vec3 WalkState::CurrentPoint() const {
    return character.WalkPath()[currentMoveIndex];
}

void WalkState::StartSteadyPart(float speedFactor, bool isFirst) {
    currentMoveTime = 0;
    // With no next point the duration stays zero, and the part counts as ended at once.
    duration = 0;
    const engine::Vec3* next = NextPoint();
    if (!next) {
        return;
    }
    // Into the depth it is slower, as the floor is seen from above.
    const float depth = std::abs(std::abs(next->z) - std::abs(CurrentPoint().z));
    // At speed and factor 1, a way of 5 to the side takes 5 seconds. One of 3 to the side and 4
    // into the depth is as long but takes 2 * 4 + 5 = 13.
    duration = (2 * depth + glm::distance(CurrentPoint(), *next)) / (character.moveSpeed * speedFactor);

    const auto animation =
        character.GetCurrentWalkAnim(next->x < CurrentPoint().x ? Directions::Left : Directions::Right);
    CharSpineAnimator& animator = character.Animator();
    // The same animation simply runs on, or the steps would start afresh at each point.
    if (!isFirst && animation == currentMoveAnimation && animator.IsAnimationPlayedOnTrack(animation)) {
        return;
    }
    if (const auto track = animator.PlayAnimation(animation, true)) {
        track->timeScale = character.moveSpeed;
    }
    currentMoveAnimation = animation;
}

void WalkState::MoveSteadily() {
    currentMoveTime += engine::Time::Delta();
    if (const engine::Vec3* next = NextPoint()) {
        // Two equal points give a duration of zero, which must not be divided by, so the pet is
        // there at once.
        const float share = duration > 0 ? engine::Clamp01(currentMoveTime / duration) : 1;
        character.GetTransform().SetLocalPosition(engine::Lerp(CurrentPoint(), *next, share));
    }
}

}  // namespace HubArea
