/*
 * Stages one free pet beside a seat and shows how to drag it there. StartTutorial looks for the
 * seat and the pet, and SetupTutorial clears the floor and sets the scene. Clear undoes this, with
 * seatSpot as the mark that there is something to undo.
 */
#include "game/HubArea/Tutorials/FoodTutorial.h"

#include "game/HubArea/Tutorials/PetsAside.h"
#include "game/SavedData/HubDataManagerBase.h"

namespace HubArea {

namespace {

bool HasAnyFood() {
    return !SavedData::SavedDataManager::Instance().HubData().food.GetInventoryFoods().empty();
}

}  // namespace

bool FoodTutorial::CanExecute() {
    return IsActive() || (HasAnyFood() && IsNoCapsuleExpected());
}

void FoodTutorial::StartTutorial() {
    hub.inputManager.CancelDragState();
    seatSpot = hub.hubObjectsManager.TryGetOccupiableObjectOfType<SeatSpot>();
    // ChooseCharacter pauses pets as it searches, so it runs only when there is a seat to use.
    CharControllerBase* pet = seatSpot && seatSpot->IsOccupiable() ? ChooseCharacter() : nullptr;
    if (pet) {
        SetupTutorial(*pet);
    } else {
        Clear();
    }
}

CharControllerBase* FoodTutorial::ChooseCharacter() {
    CharControllerBase* chosen = nullptr;
    for (CharControllerBase* pet : hub.pombitsManager.Pombits()) {
        if (!pet->IsPlacedInOccupiableObject()) {
            pet->StopAndPauseMove(true);
            chosen = chosen ? chosen : pet;
        }
    }
    return chosen;
}

void FoodTutorial::SetupTutorial(CharControllerBase& pet) {
    constexpr engine::Vec3 BESIDE{-2.1f, 0, 0};
    constexpr float ZOOM = 1.4f;
    constexpr float HIGHER = 2;
    const engine::Vec3 seat = seatSpot->GetTransform().Position();
    hub.toysManager.ToggleToyColliders(false);
    // The floor around the seat is cleared first, without touching the chosen pet. That one then
    // stands 2.1 to the side: at x = 2.9 for a seat at x = 5.
    MovePetsAside(hub.pombitsManager, *seatSpot, &pet);

    PlacePet(hub.pombitsManager, pet, seat + BESIDE);
    pet.SetRestrictedActions(ActionRestriction::CanBeMerged | ActionRestriction::CanOccupyToy |
                             ActionRestriction::CanInteractWithOtherChars);

    stage.LookAt(seat.x, ZOOM, seat.z - hub.camera.GetCameraPos().y + HIGHER);
    stage.ShowDrag(pet, *seatSpot);
    stage.Light({&*seatSpot, &pet});
    stage.HideInterface({Shared::UIElement::Battery});
}

void FoodTutorial::Clear() {
    DelayedHubTutorialBase::Clear();
    // The exchange makes a repeated Clear harmless: colliders and pets are given back once for
    // each start.
    if (std::exchange(seatSpot, nullptr)) {
        hub.toysManager.ToggleToyColliders(true);
        ReleasePets(hub.pombitsManager);
    }
}

}  // namespace HubArea
