#include "game/HubArea/Chars/Intentions/HoldPositionIntention.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Grid/CellType.h"

namespace HubArea {

void HoldPositionIntention::Start() {
    IntentionBase::Start();
    holdPosition = character.GetTransform().Position();
}

void HoldPositionIntention::OnStateChange(CharState state) {
    constexpr float MIN_DISTANCE = 0.1f;
    if (state == CharState::InOccupiedObject) {
        character.Services().occupiableObjectsMediator.EndOccupiableObjectInteraction(character, false);
    } else if (state == CharState::Idle && DistanceTo(holdPosition) > MIN_DISTANCE &&
               !HasWalkedTo(holdPosition) && !character.IsCurrentCellNonWalkable()) {
        // From where nobody may walk, IdleState has already sent it off; it comes back from there.
        character.TryWalkTo(holdPosition, CellType::NonWalkable, CellType::NonWalkable);
    }
}

}  // namespace HubArea
