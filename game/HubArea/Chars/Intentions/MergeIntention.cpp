/*
 * Keeps a pet waiting at one place, lets it jump while the dragged pet is over it, and returns it
 * to its earlier business afterwards. Start remembers the state and the object that it interrupts,
 * because End chooses by them how the pet goes on. In between, state changes and overlap events
 * pause or resume the pet around holdPosition, which moves along whenever the pet has to step
 * aside.
 */
#include "game/HubArea/Chars/Intentions/MergeIntention.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/MergeHintController.h"
#include "game/HubArea/Chars/OccupiableObject.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Grid/CellType.h"
#include "game/HubArea/TalkBubble/TalkBubble.h"

namespace HubArea {

using enum Animation::CharAnimations;

void MergeIntention::Start() {
    IntentionBase::Start();
    occupiedObject = character.Services().occupiableObjectsMediator.GetOccupiedObjectByChar(character);
    // It may have sat down in this very frame.
    startingState = occupiedObject ? CharState::InOccupiedObject : character.CurrentState();
    character.MergeOverlapStarted.Subscribe(this, &MergeIntention::OnMergeOverlapStart);
    character.MergeOverlapEnded.Subscribe(this, &MergeIntention::OnMergeOverlapEnd);

    holdPosition = character.GetTransform().Position();
    character.TryRemoveFromAreaGrid();
    character.HintController().ToggleActiveMergeState(false);
    // A pet that sits in an object or eats stays exactly where it is. Any other is set down to
    // height 0, since it may be in the middle of a jump, before it looks for a better cell.
    if (startingState != CharState::InOccupiedObject && startingState != CharState::Eat) {
        character.GetTransform().SetPosition({holdPosition.x, 0, holdPosition.z});
        TryStepAside();
    }
}

bool MergeIntention::TryStepAside() {
    const std::optional<engine::Vec3> place = character.TryWalkToNearestWalkableCell(false);
    // Without a cell to go to, the old place is kept, so the pet waits where it is.
    holdPosition = place.value_or(holdPosition);
    return place.has_value();
}

void MergeIntention::OnStateChange(CharState state) {
    character.GetTalkBubble().HideBubble();
    if (state == CharState::Walk) {
        // A walk is cut short and the pet waits where that happens. On a cell where it may not
        // stand it is allowed to walk on, or it could never get off.
        if (!character.IsCurrentCellNonWalkable()) {
            holdPosition = character.GetTransform().Position();
            character.StopAndPauseMove(false);
        }
    } else if (state == CharState::InOccupiedObject) {
        InterruptObject();
    } else if (state == CharState::Merge) {
        InterruptObject();
        Wait();
    }
}

void MergeIntention::InterruptObject() {
    if (occupiedObject) {
        occupiedObject->InterruptInteraction();
    }
}

void MergeIntention::Wait() {
    constexpr float MIN_DISTANCE = 0.4f;
    if (!character.IsMovementPaused()) {
        // From 0.5 away it walks back first and returns without an animation; from 0.3 away it
        // stops and waits there. A pet that is already moving gets no new target.
        if (DistanceTo(holdPosition) > MIN_DISTANCE) {
            character.ResumeMove(false);
            if (!character.IsMoving()) {
                character.TryWalkTo(holdPosition, CellType::NonWalkable, CellType::NonWalkable);
            }
            return;
        }
        character.StopAndPauseMove(false);
    }
    character.Animator().PlayOutOfStep(character.IsHintEnabled() ? IdleMerge : Idle);
}

void MergeIntention::OnMergeOverlapStart(bool isDragged) {
    if (!isDragged) {
        character.StopAndPauseMove(false);
        character.Animator().PlayAnimation(Jump, true);
        character.HintController().ToggleActiveMergeState(true);
    }
}

void MergeIntention::OnMergeOverlapEnd(bool isDragged) {
    if (isDragged) {
        return;
    }
    character.HintController().ToggleActiveMergeState(false);
    character.TryRemoveFromAreaGrid();
    // A pet that came from an object may stay on such a cell, as objects can stand there. Others
    // leave it, and movement is resumed only if there is a way, because the overlap had paused it.
    if (character.IsCurrentCellNonWalkable() && startingState != CharState::InOccupiedObject) {
        if (TryStepAside()) {
            character.ResumeMove(false);
        }
    } else {
        character.Animator().PlayOutOfStep(character.IsHintEnabled() ? IdleMerge : Idle);
    }
}

void MergeIntention::End() {
    character.MergeOverlapStarted.Unsubscribe(this);
    character.MergeOverlapEnded.Unsubscribe(this);
    if (!character.IsMoving()) {
        character.Animator().PlayOutOfStep(Idle);
    }
    // Goes by the state at the start, not the present one. A pet from an object is put back into
    // it, while a jump or a meal that was cut short isn't taken up again: the pet walks instead.
    switch (startingState) {
        case CharState::InOccupiedObject:
            if (occupiedObject) {
                character.OccupyObject(*occupiedObject, false);
                occupiedObject->ReinitializeState();
            }
            break;
        case CharState::JumpOutOfObject:
        case CharState::Jump:
        case CharState::Eat:
            character.TryForceWalk();
            break;
        default:
            break;
    }
    IntentionBase::End();
}

}  // namespace HubArea
