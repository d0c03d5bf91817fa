/*
 * Holds pets in place or sends them out of the way for a lesson, through their walk targets and
 * intentions, until ReleasePets lets them go.
 */
#include "game/HubArea/Tutorials/PetsAside.h"

#include "game/HubArea/Chars/Intentions/IntentionType.h"

namespace HubArea {

void PlacePet(PombitsManager& pombitsManager, CharControllerBase& pet, engine::Vec3 position) {
    pombitsManager.SetPombitWalkTargetPos(pet, position);
    pet.SetPos(position, 0);
    pet.SetCurrentIntention(IntentionType::HoldPosition);
}

void MovePetsAside(PombitsManager& pombitsManager, const TouchableObjectBase& object,
                   const CharControllerBase* participant) {
    constexpr float POMBIT_REPOSITION_DISTANCE = 3;
    const float x = object.GetCenterPosition().x;
    for (CharControllerBase* pet : pombitsManager.Pombits()) {
        // Only the distance in x counts, limit included: for an object at x = 1, pets at -2 and 4
        // are sent away and one at 4.5 stays.
        if (pet != participant && !pet->IsPlacedInOccupiableObject() &&
            std::abs(pet->GetTransform().Position().x - x) <= POMBIT_REPOSITION_DISTANCE) {
            pombitsManager.SetPombitWalkTargetPos(
                *pet, pombitsManager.GetRandomNonRestrictedOffscreenGridPosition());
            pet->StopAndPauseMove(true);
        }
    }
}

void ReleasePets(const PombitsManager& pombitsManager) {
    for (CharControllerBase* pet : pombitsManager.Pombits()) {
        // HoldPosition is what PlacePet sets. A pet that has taken up another intention since is
        // not resumed, but loses its restrictions too.
        if (pet->GetCurrentIntention() == IntentionType::HoldCurrentPosition ||
            pet->GetCurrentIntention() == IntentionType::HoldPosition) {
            pet->ResumeMove(true);
        }
        pet->ClearRestrictedActions();
    }
}

}  // namespace HubArea
