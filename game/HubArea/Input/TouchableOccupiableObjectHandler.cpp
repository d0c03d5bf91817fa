#include "game/HubArea/Input/TouchableOccupiableObjectHandler.h"

#include "game/HubArea/Input/TouchTags.h"

namespace HubArea {

TouchableOccupiableObjectHandler::TouchableOccupiableObjectHandler(const TouchableDetector& detector)
    : TouchableObjectHandler(detector, TouchTags::OCCUPIABLE_OBJECT) {}

InputState TouchableOccupiableObjectHandler::HandleDetectedTouchable(OccupiableObject& object, InputType type,
                                                                     engine::Vec2 touchPosition) {
    if (type != InputType::Clicked || !object.IsOccupied()) {
        return TouchableObjectHandler::HandleDetectedTouchable(object, type, touchPosition);
    }
    Tap(object, touchPosition);
    return InputState::Normal;
}

void TouchableOccupiableObjectHandler::ProcessTapOnPetInObject(const CharControllerBase& pet,
                                                               engine::Vec2 touchPosition) {
    const auto isOccupied = [](const OccupiableObject& object) { return object.IsOccupied(); };
    auto* object = detector.TryGetTouchable<OccupiableObject>(touchPosition, filter, isOccupied);
    if (object && object->IsOccupiedByChar(pet)) {
        Tap(*object, touchPosition);
    }
}

}  // namespace HubArea
