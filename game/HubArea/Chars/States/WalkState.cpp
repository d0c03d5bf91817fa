#include "game/HubArea/Chars/States/WalkState.h"

#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

void WalkState::Enter() {
    character.Services().gridSystem.GetGridCells().NewGridGenerated.Subscribe(this, &WalkState::FindNewWay);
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
    } else {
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

// The cells have changed under its feet. Without another way it goes on as it was.
void WalkState::FindNewWay() {
    if (!character.targetPos) {
        return;
    }
    const engine::Vec3 position = character.GetTransform().LocalPosition();
    const GridPath* way = character.Services().gridSystem.TryCalculatePath(
        position, *character.targetPos, position.y, CellType::Restricted | CellType::NonWalkable,
        CellType::NonWalkable);
    if (way) {
        character.SetTargetGridPos(way->targetCell);
        character.SetWalkPath(way->points);
    }
}

const engine::Vec3* WalkState::NextPoint() const {
    const std::vector<engine::Vec3>& path = character.WalkPath();
    return currentMoveIndex + 1 < path.size() ? &path[currentMoveIndex + 1] : nullptr;
}

engine::Vec3 WalkState::CurrentPoint() const {
    return character.WalkPath()[currentMoveIndex];
}

void WalkState::StartSteadyPart(float speedFactor, bool isFirst) {
    currentMoveTime = 0;
    duration = 0;
    const engine::Vec3* next = NextPoint();
    if (!next) {
        return;
    }
    // Into the depth it is slower, as the floor is seen from above.
    const float depth = std::abs(std::abs(next->z) - std::abs(CurrentPoint().z));
    duration = (2 * depth + glm::distance(CurrentPoint(), *next)) / (character.moveSpeed * speedFactor);

    const auto animation =
        character.GetCurrentWalkAnim(next->x < CurrentPoint().x ? Directions::Left : Directions::Right);
    CharSpineAnimator& animator = character.Animator();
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
        const float share = duration > 0 ? engine::Clamp01(currentMoveTime / duration) : 1;
        character.GetTransform().SetLocalPosition(engine::Lerp(CurrentPoint(), *next, share));
    }
}

}  // namespace HubArea
