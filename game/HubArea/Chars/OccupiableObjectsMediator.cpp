#include "game/HubArea/Chars/OccupiableObjectsMediator.h"

#include "game/HubArea/HubObjectsManager.h"

namespace HubArea {

bool OccupiableObjectsMediator::HasReachMaxBatteryEnergy() const {
    return hubObjectsManager.HasReachedMaxEnergy();
}

OccupiableObject* OccupiableObjectsMediator::GetOccupiedObjectByChar(const CharControllerBase& pet) const {
    return hubObjectsManager.GetOccupiedObjectByChar(pet);
}

OccupiableObject* OccupiableObjectsMediator::GetRandomOccupiableObject() const {
    return hubObjectsManager.GetRandomOccupiableObject();
}

void OccupiableObjectsMediator::BeginOccupiableObjectInteraction(CharControllerBase& pet,
                                                                 OccupiableObject& object) {
    hubObjectsManager.BeginWorldObjectInteraction(pet, object);
}

void OccupiableObjectsMediator::EndOccupiableObjectInteraction(CharControllerBase& pet, bool immediately) {
    hubObjectsManager.EndWorldObjectInteraction(pet, immediately);
}

}  // namespace HubArea
