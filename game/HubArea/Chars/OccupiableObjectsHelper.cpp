#include "game/HubArea/Chars/OccupiableObjectsHelper.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

void OccupiableObjectsHelper::HandleObjectOccupationByChar(CharControllerBase& pet, OccupiableObject& object,
                                                           bool updateCharStateOnly) {
    if (object.IsOccupiable()) {
        pet.OccupyObject(object, !updateCharStateOnly);
    }
    object.BeginInteraction(pet);
}

void OccupiableObjectsHelper::HandleObjectUnoccupationByChar(CharControllerBase& pet,
                                                             OccupiableObject& object, bool immediately) {
    pet.UnoccupyObject(immediately);
    object.StopInteraction(pet, immediately);
}

}  // namespace HubArea
