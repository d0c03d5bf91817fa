/*
 * Three tweens carry a pet to the place in its wishes, one for each axis. That wish must be set
 * before Enter. Land clears it on arrival, and from this Exit knows whether the way was cut short.
 */
#include "game/HubArea/Chars/States/SetPosState.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

void SetPosState::Enter() {
    const engine::Vec3 target = *character.wishes.placeTarget;
    character.StopAndPauseMove(false);
    character.SetDrawingHeight(0);
    character.Shadow().SetEnabled(false);
    character.SetTargetGridPos(character.Services().gridSystem.GetGridCells().GetCellPosition(target));
    engine::Transform& place = character.GetTransform();
    const float time = character.wishes.placeDuration;
    // Each axis has its own ease, which bends the way. All three take the same time, so the end of
    // the one for the height can stand for all.
    moves = {
        place.TweenPosition(0, target.x, time).SetEase(engine::Ease::InQuint),
        place.TweenPosition(2, target.z, time).SetEase(engine::Ease::Linear),
        place.TweenPosition(1, 0, time).SetEase(engine::Ease::InBack).OnComplete(this, &SetPosState::Land)};
}

void SetPosState::Land() {
    character.ResumeMove(false);
    character.wishes.placeTarget.reset();
}

// Something else may take the pet away before it has arrived.
void SetPosState::Exit() {
    if (!character.wishes.placeTarget) {
        return;
    }
    // Left alive, they would go on pulling at the pet in its next state.
    for (engine::Tween& move : moves) {
        move.Kill();
    }
    if (!character.wishes.hang) {
        character.GetTransform().SetPosition(*character.wishes.placeTarget);
    }
    character.wishes.placeTarget.reset();
    character.ResumeMove(false);
}

}  // namespace HubArea
