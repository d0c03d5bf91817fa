#include "game/HubArea/Input/TouchableCharHandler.h"

#include "engine/app/Screen.h"
#include "game/HubArea/Chars/CapsuleController.h"
#include "game/HubArea/Input/CharDragModule.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Input/TouchableOccupiableObjectHandler.h"

namespace HubArea {

TouchableCharHandler::TouchableCharHandler(const TouchableDetector& detector, CharDragModule& charDrag,
                                           TouchableOccupiableObjectHandler& occupiableObjectHandler)
    : TouchableObjectHandler(detector, TouchTags::CHARACTER),
      charDrag(charDrag),
      occupiableObjectHandler(occupiableObjectHandler) {}

std::optional<InputState> TouchableCharHandler::ProcessInput(InputType type, engine::Vec2 touchPosition) {
    if (type != InputType::Clicked && pressedPet) {
        return PullOut(touchPosition);
    }
    if (type == InputType::Clicked) {
        pressedPet = occupiableObjectHandler.TryGetPetInObject(touchPosition);
        pressPosition = touchPosition;
    }
    return TouchableObjectHandler::ProcessInput(type, touchPosition);
}

std::optional<InputState> TouchableCharHandler::ProcessPressBeside(engine::Vec2 touchPosition) {
    CharControllerBase* pet = TryGetPetNear(touchPosition);
    return pet ? std::optional(HandleDetectedTouchable(*pet, InputType::Clicked, touchPosition))
               : std::nullopt;
}

InputState TouchableCharHandler::PullOut(engine::Vec2 touchPosition) {
    constexpr float PULL_DISTANCE = 0.05f;  // as a share of the screen's height
    if (glm::distance(pressPosition, touchPosition) < PULL_DISTANCE * engine::Screen::Size().y ||
        !pressedPet->IsPlacedInOccupiableObject()) {
        return InputState::Normal;
    }
    charDrag.BeginDrag(*std::exchange(pressedPet, nullptr));
    return InputState::DragChar;
}

CharControllerBase* TouchableCharHandler::TryGetPetNear(engine::Vec2 touchPosition) const {
    constexpr float FINGER_WIDTH = 0.06f;  // as a share of the screen's height
    const float distance = FINGER_WIDTH * engine::Screen::Size().y;
    const auto isInObject = [](const CharControllerBase& pet) { return pet.IsPlacedInOccupiableObject(); };
    for (const engine::Vec2 way : {engine::Vec2(0, 1), {0, -1}, {1, 0}, {-1, 0}}) {
        const engine::Vec2 place = touchPosition + way * distance;
        if (auto* pet = detector.TryGetTouchable<CharControllerBase>(place, filter, isInObject)) {
            return pet;
        }
    }
    return nullptr;
}

InputState TouchableCharHandler::HandleDetectedTouchable(InteractableCharBase& character, InputType type,
                                                         engine::Vec2 touchPosition) {
    auto* pet = dynamic_cast<CharControllerBase*>(&character);
    auto* capsule = dynamic_cast<CapsuleController*>(&character);
    if (capsule && type == InputType::Clicked) {
        CapsuleTouchStarted.Raise(*capsule);
    }
    if (!pet || type == InputType::None) {
        return InputState::Normal;
    }
    if (type == InputType::Clicked && pet->IsPlacedInOccupiableObject()) {
        pressedPet = *pet;
        occupiableObjectHandler.ProcessTapOnPetInObject(*pet, touchPosition);
        return InputState::Normal;
    }
    charDrag.BeginDrag(*pet);
    return InputState::DragChar;
}

}  // namespace HubArea
