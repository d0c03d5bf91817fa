#include "game/HubArea/Tutorials/FoodTutorial.h"

#include "game/HubArea/Chars/OccupiableObjectsMediator.h"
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
    if (!chosen && !hub.pombitsManager.Pombits().empty()) {
        chosen = hub.pombitsManager.Pombits().front();
        hub.occupiableObjectsMediator.EndOccupiableObjectInteraction(*chosen, true);
    }
    return chosen;
}

void FoodTutorial::SetupTutorial(CharControllerBase& pet) {
    constexpr engine::Vec2 SIDE_OF_SEAT{-1, 0};
    const engine::Vec3 seat = seatSpot->GetTransform().Position();
    hub.toysManager.ToggleToyColliders(false);
    MovePetsAside(hub.pombitsManager, *seatSpot, &pet);

    pet.SetPosToNearestWalkableCell(seat, SIDE_OF_SEAT);
    PlacePet(hub.pombitsManager, pet, {pet.GetTransform().Position().x, 0, seat.z});
    pet.SetRestrictedActions(ActionRestriction::CanBeMerged | ActionRestriction::CanOccupyToy |
                             ActionRestriction::CanInteractWithOtherChars);

    stage.ShowDrag(pet, *seatSpot);
    stage.Light({&*seatSpot, &pet});
    ShowFood(pet);
    stage.HideInterface({Shared::UIElement::Battery});
    callRoutine = hub.host.StartRoutine(CallPet(pet));
}

// It lies above the seat, and tells what the seat is for.
void FoodTutorial::ShowFood(const CharControllerBase& pet) {
    constexpr engine::Vec3 NEARER{0, 1.5f, -1.5f};  // in the same direction, but with more around it
    const auto& food = hub.hubObjectsManager.GetFeedingStation().FoodItems();
    const engine::Vec3 counter = food.front()->GetTransform().Position();
    engine::Vec3 middle = (seatSpot->GetCenterPosition() + counter) * 0.5f;
    middle.x = (pet.GetTransform().Position().x + food.back()->GetTransform().Position().x) * 0.5f;
    stage.LookAt(middle + NEARER);
    std::vector<RenderedObjectBase*> pieces;
    std::ranges::transform(food, std::back_inserter(pieces), [](const auto& each) { return each.Get(); });
    stage.LetShine(pieces);
}

engine::Routine FoodTutorial::CallPet(engine::Ref<CharControllerBase> pet) {
    constexpr float BETWEEN_CALLS = 2.8f;
    while (pet && !pet->IsPlacedInOccupiableObject()) {
        hub.hubObjectsManager.GetFeedingStation().Tempt(*pet);
        co_yield engine::Seconds(BETWEEN_CALLS);
    }
}

void FoodTutorial::Clear() {
    DelayedHubTutorialBase::Clear();
    callRoutine.Stop();
    if (std::exchange(seatSpot, nullptr)) {
        hub.toysManager.ToggleToyColliders(true);
        ReleasePets(hub.pombitsManager);
    }
}

}  // namespace HubArea
