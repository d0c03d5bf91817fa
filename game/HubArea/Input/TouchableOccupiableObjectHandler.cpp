/*
 * Turns taps on objects that may hold a pet into a tap on the object, together with a possible
 * pull of the pet. A click on an occupied object begins the pull first and then taps; all other
 * input is left to the base handler. TapPetInObject comes from the pet's side and looks up its
 * object.
 */
#include "game/HubArea/Input/TouchableOccupiableObjectHandler.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Input/PetPull.h"
#include "game/HubArea/Input/TouchTags.h"

namespace HubArea {

TouchableOccupiableObjectHandler::TouchableOccupiableObjectHandler(const TouchableDetector& detector,
                                                                   PetPull& petPull)
    : TouchableObjectHandler(detector, TouchTags::OCCUPIABLE_OBJECT), petPull(petPull) {}

InputState TouchableOccupiableObjectHandler::HandleDetectedTouchable(OccupiableObject& object, InputType type,
                                                                     engine::Vec2 touchPosition) {
    if (type != InputType::Clicked || !object.IsOccupied()) {
        return TouchableObjectHandler::HandleDetectedTouchable(object, type, touchPosition);
    }
    petPull.TryBegin(touchPosition);
    Tap(object, touchPosition);
    return InputState::Normal;
}

void TouchableOccupiableObjectHandler::TapPetInObject(engine::Vec2 touchPosition) {
    const CharControllerBase* pet = petPull.TryBegin(touchPosition);
    OccupiableObject* object =
        pet ? pet->Services().occupiableObjectsMediator.GetOccupiedObjectByChar(*pet) : nullptr;
    // This way in bypasses HandleDetectedTouchable, so its check for an occupied object is made
    // again here.
    if (object && object->IsOccupied() && object->IsInteractableColliderEnabled()) {
        Tap(*object, touchPosition);
    }
}

}  // namespace HubArea
