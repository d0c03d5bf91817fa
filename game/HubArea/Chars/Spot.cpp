/*
 * Answers where a spot is and who holds it, noting the place's position at each query as the
 * fallback for later.
 */
#include "game/HubArea/Chars/Spot.h"

#include "game/HubArea/Chars/CharControllerBase.h"

namespace HubArea {

engine::Vec3 Spot::Position() const {
    if (place) {
        position = place->Position();
    }
    return position;
}

void Spot::SetOccupiedBy(CharControllerBase* newCharacter) {
    character = newCharacter;
    isOccupied = newCharacter != nullptr;
}

}  // namespace HubArea
