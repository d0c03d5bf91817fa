/*
 * Lowers the drawing of a pet to the floor, faster and faster, in a time that depends on its
 * height. The wish standUp is off during the fall and set by Land, so it tells others that the pet
 * is down.
 */
#include "game/HubArea/Chars/States/ReturnFromDragState.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/Utils/MathHelper.h"

namespace HubArea {

void ReturnFromDragState::Enter() {
    constexpr float SHORTEST_FALL = 0.01f;
    constexpr float FALL_FACTOR = 0.2f;
    character.wishes.standUp = false;
    startHeight = character.Drawing().LocalPosition().y;
    fallTime = 0;
    // From a height of 4 it takes 0.2 * 2 = 0.4 seconds, from 1 it takes 0.2. At height zero a
    // tiny time stands in, as Execute divides by it.
    fallDuration =
        Utils::EqualsFloat(startHeight, 0) ? SHORTEST_FALL : FALL_FACTOR * std::sqrt(std::abs(startHeight));
}

void ReturnFromDragState::Execute() {
    fallTime += engine::Time::Delta();
    const float fallen = Evaluate(engine::Ease::InQuad, std::min(fallTime / fallDuration, 1.0f));
    character.SetDrawingHeight(std::max(0.0f, (1 - fallen) * startHeight));
    // The wish also sees to it that the pet lands once, with one sound.
    if (fallen >= 1 && !character.wishes.standUp) {
        Land();
    }
}

void ReturnFromDragState::Land() {
    character.Shadow().SetEnabled(false);
    engine::Vec3 position = character.GetTransform().Position();
    position.y = 0;
    character.GetTransform().SetPosition(position);
    character.TryPlaySound(Sound::CharacterSounds::Drop);
    character.wishes.standUp = true;
}

void ReturnFromDragState::Exit() {
    character.wishes.standUp = false;
    character.Shadow().SetEnabled(false);
    if (!character.wishes.hang) {  // whatever ends the fall, nobody stays in the air
        character.SetDrawingHeight(0);
    }
}

}  // namespace HubArea
