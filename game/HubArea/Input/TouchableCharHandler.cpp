#include "game/HubArea/Input/TouchableCharHandler.h"

#include "game/HubArea/House/CapsuleController.h"
#include "game/HubArea/Input/CharDragModule.h"
#include "game/HubArea/Input/TouchTags.h"
#include "game/HubArea/Input/TouchableOccupiableObjectHandler.h"

namespace HubArea {

TouchableCharHandler::TouchableCharHandler(const TouchableDetector& detector, CharDragModule& charDrag,
                                           TouchableOccupiableObjectHandler& occupiableObjectHandler)
    : TouchableObjectHandler(detector, TouchTags::CHARACTER),
      charDrag(charDrag),
      occupiableObjectHandler(occupiableObjectHandler) {}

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
        occupiableObjectHandler.TapPetInObject(touchPosition);
        return InputState::Normal;
    }
    charDrag.BeginDrag(*pet, touchPosition);
    return InputState::DragChar;
}

}  // namespace HubArea
