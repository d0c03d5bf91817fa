/*
 * Moves a pet along a parabola for one second, from where it stands to the target in its wishes.
 * Clearing that target is the sign that the jump is over.
 */
#include "game/HubArea/Chars/States/JumpState.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Utils/GlobalConstants.h"
#include "game/Utils/MathHelper.h"

namespace HubArea {

using Animation::CharAnimations;

void JumpState::Enter() {
    startPos = character.GetTransform().Position();
    // Without a target it jumps on the spot.
    endPos = character.wishes.jumpTarget.value_or(startPos);
    time = 0;
    character.Animator().PlayAnimation(CharAnimations::JumpFrontNoShadow);
    character.Animator().QueueAnimation(CharAnimations::InAir01, true);
}

void JumpState::Execute() {
    constexpr float HEIGHT = 2;
    constexpr float JUMP_TIME = 1;
    // The time is capped at exactly 1, so the frame after the arrival gets here. The pet has then
    // been at its end point for one frame before the wish goes.
    if (time >= JUMP_TIME) {
        character.wishes.jumpTarget.reset();
        return;
    }
    time = std::min(time + engine::Time::Delta(), JUMP_TIME);
    character.GetTransform().SetPosition(
        Utils::Parabola(startPos, endPos, HEIGHT, time / JUMP_TIME, Utils::HUB_CAMERA_ROTATION));
}

void JumpState::Exit() {
    character.wishes.jumpTarget.reset();
    if (!character.wishes.hang) {  // whatever ends the jump, nobody stays in the air
        character.GetTransform().SetPosition(endPos);
    }
}

}  // namespace HubArea
