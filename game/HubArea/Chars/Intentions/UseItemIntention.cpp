#include "game/HubArea/Chars/Intentions/UseItemIntention.h"

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/OccupiableObjectsHelper.h"
#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
#include "game/HubArea/Grid/GridSystem.h"

namespace HubArea {

void UseItemIntention::Start() {
    IntentionBase::Start();
    isInToy = false;
    posAtToy = occupiableObject->GetTransform().Position();
    ResetTimeInToy();
    character.TimeInToyReset.Subscribe(this, &UseItemIntention::ResetTimeInToy);
    if (!occupiableObject->IsOccupied()) {
        occupiableObject->isReserved = true;
    } else if (!occupiableObject->IsOccupiedByChar(character)) {
        character.TryClearIntentions();
    }
}

void UseItemIntention::ResetTimeInToy() {
    timeInToy = engine::Random::Between(30, 60);
}

void UseItemIntention::OnStateChange(CharState state) {
    if (!occupiableObject || state == CharState::Drag) {
        return character.TryClearIntentions();
    }
    if (state == CharState::Idle) {
        return isInToy ? TakeObjectAgain() : GoToObject();
    }
    if (state == CharState::InOccupiedObject) {
        if (occupiableObject->IsOccupiedByChar(character)) {
            occupiableObject->isReserved = false;
            isInToy = true;
            ResetTimeInToy();
        } else {
            character.Services().occupiableObjectsMediator.EndOccupiableObjectInteraction(character, false);
        }
    }
}

void UseItemIntention::GoToObject() {
    constexpr float MIN_DISTANCE = 0.8f;
    if (DistanceTo(posAtToy) <= MIN_DISTANCE || HasWalkedTo(posAtToy)) {
        return JumpIn();
    }
    if (character.IsCurrentOccupiableObjectSet()) {
        return;
    }
    const GridSystem& grid = character.Services().gridSystem;
    const engine::Vec3 object = occupiableObject->GetTransform().Position();
    const auto cell = grid.GetClosestEmptyCellPosition(character.GetTransform().Position(), object,
                                                       CellType::Walkable | CellType::Restricted);
    posAtToy = cell ? grid.GetGridCells().GetWorldPosition(*cell) : object;
    character.TryWalkTo(posAtToy, CellType{}, CellType::NonWalkable);
}

void UseItemIntention::JumpIn() {
    const std::optional<engine::Vec3> seat = occupiableObject->TryGetTargetOfEmptySlot();
    if (!seat) {
        return character.TryClearIntentions();
    }
    isInToy = true;
    character.wishes.jumpTarget = seat;
    character.TryRemoveFromAreaGrid();
}

void UseItemIntention::TakeObjectAgain() {
    occupiableObject->isReserved = false;
    if (occupiableObject->IsOccupied()) {
        character.TryClearIntentions();
    } else {
        OccupiableObjectsHelper::HandleObjectOccupationByChar(character, *occupiableObject, true);
    }
}

void UseItemIntention::Update() {
    if (character.IsPlacedInOccupiableObject()) {
        timeInToy -= engine::Time::Delta();
        if (timeInToy <= 0) {
            character.TryClearIntentions();
        }
    }
}

void UseItemIntention::End() {
    IntentionBase::End();
    character.TimeInToyReset.Unsubscribe(this);
    if (occupiableObject) {
        occupiableObject->isReserved = false;
    }
    occupiableObject = nullptr;
}

}  // namespace HubArea
