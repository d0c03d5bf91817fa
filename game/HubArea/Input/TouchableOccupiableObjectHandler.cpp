#include "game/HubArea/Input/TouchableOccupiableObjectHandler.h"

#include "game/HubArea/Chars/CharControllerBase.h"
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

CharControllerBase* TouchableOccupiableObjectHandler::TryGetPetInObject(engine::Vec2 touchPosition) const {
    const auto* object = detector.TryGetTouchable<OccupiableObject>(touchPosition, filter);
    CharControllerBase* nearest = nullptr;
    float nearestDistance = std::numeric_limits<float>::max();
    for (const Entry entry : {Entry::Main, Entry::Secondary}) {
        CharControllerBase* pet = object ? object->TryGetChar(entry) : nullptr;
        if (pet && pet->IsPlacedInOccupiableObject() && pet->IsInteractableColliderEnabled()) {
            const engine::Vec2 place = detector.GetWorldToScreenPosition(pet->GetCenterPosition());
            const float distance = glm::distance(place, touchPosition);
            if (distance < nearestDistance) {
                nearest = pet;
                nearestDistance = distance;
            }
        }
    }
    return nearest;
}

}  // namespace HubArea
