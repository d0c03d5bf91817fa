#include "game/HubArea/Chars/States/SetPosState.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

void SetPosState::Enter() {
    character.StopAndPauseMove(false);
    character.SetDrawingHeight(0);
    character.Shadow().SetEnabled(false);
    character.SetTargetGridPos(
        character.Services().gridSystem.GetGridCells().GetCellPosition(*character.wishes.placeTarget));
    if (CharControllerBase* other = character.wishes.standOn.Get()) {
        headStand.Begin(*other);
    } else {
        Leap();
    }
}

void SetPosState::Execute() {
    if (headStand.IsOn() && !headStand.TryBalance()) {
        headStand.End(false);
        character.Animator().PlayAnimation(Animation::CharAnimations::InAir01, true);
        Leap();
    }
}

void SetPosState::Leap() {
    const engine::Vec3 target = *character.wishes.placeTarget;
    engine::Transform& place = character.GetTransform();
    const float time = character.wishes.placeDuration;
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
    const bool isHighUp = headStand.IsOn();
    if (isHighUp) {
        headStand.End(true);
    }
    if (!character.wishes.placeTarget) {
        return;
    }
    for (engine::Tween& move : moves) {
        move.Kill();
    }
    if (!character.wishes.hang) {
        const engine::Vec3 seenAt = character.GetTransform().Position();
        character.GetTransform().SetPosition(*character.wishes.placeTarget);
        if (isHighUp) {
            character.Drawing().SetPosition(seenAt);
            character.Drawing().TweenLocalPosition(engine::Vec3(0), character.wishes.placeDuration);
        }
    }
    character.wishes.placeTarget.reset();
    character.ResumeMove(false);
}

}  // namespace HubArea
