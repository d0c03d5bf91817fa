/*
 * Connects the feeding station, the vending machine and the other objects that pets can occupy
 * with the player's fingers. Init sets up the station, InitializeWorldObjects adds its seats to
 * the common list, and OnEnableManual subscribes the handlers. Pets dropped on an object or sent
 * to a seat by TryFillFeedingStation pass the checks in BeginWorldObjectInteraction, and
 * EndWorldObjectInteraction lets them out again. The vending machine waits until its shop has
 * opened.
 */
#include "game/HubArea/Toys/HubObjectsManager.h"

#include "game/Effects/EffectsManager.h"
#include "game/HubArea/Toys/ToyBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

void HubObjectsManager::Init(GridSystem& grid,
                             engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData,
                             const engine::AssetRef<FoodItemsData>& foodItemsData,
                             Effects::HubAreaEffectManager& effects,
                             const engine::AssetRef<Sound::HubSoundsPackData>& hubSounds) {
    // The base is set up first, because the station is handed the energy handler that comes from
    // it.
    OccupiableObjectsManager::Init(grid, std::move(energyAccumulationData), hubSounds);
    // Kept for the vending machine, whose Init may come much later.
    fxManager = effects;
    feedingStation->Init(foodItemsData, effects, GetEnergyUpdateHandler(), hubSounds);
}

void HubObjectsManager::OnEnableManual(InputManager& inputManager) {
    OccupiableObjectsManager::OnEnableManual(inputManager);
    feedingStation->OnEnableManual();
    // Food drags go straight to the station, while touches and drags of pets go through handlers
    // of this class.
    FoodDragModule& foodDrag = inputManager.FoodDrag();
    subscriptions.Add(foodDrag.DragStarted, &*feedingStation, &FeedingStation::OnFoodDragStart);
    subscriptions.Add(foodDrag.DragUpdated, &*feedingStation, &FeedingStation::OnFoodDrag);
    subscriptions.Add(foodDrag.DragEnded, &*feedingStation, &FeedingStation::OnFoodDragStop);
    subscriptions.Add(foodDrag.DragOverlapStarted, &*feedingStation,
                      &FeedingStation::OnFoodOverlapWithCharStart);
    subscriptions.Add(foodDrag.DragOverlapEnded, &*feedingStation, &FeedingStation::OnFoodOverlapWithCharEnd);
    subscriptions.Add(foodDrag.FoodDraggedOnChar, &*feedingStation, &FeedingStation::OnFoodEndDragOnChar);
    subscriptions.Add(inputManager.OccupiableObjectHandler().TouchStarted, this,
                      &HubObjectsManager::HandleWorldObjectTouchEvent);
    subscriptions.Add(inputManager.FeedingStationHandler().TouchStarted, this,
                      &HubObjectsManager::HandleFeedingStationTouchEvent);
    // Picking up a pet frees its object. The two drop events below decide where it goes next.
    subscriptions.Add(inputManager.CharDrag().DragStarted, this, &HubObjectsManager::OnCharDragStarted);
    subscriptions.Add(inputManager.CharDrag().CharDraggedOnWorldObject, this,
                      &HubObjectsManager::BeginWorldObjectInteraction);
    subscriptions.Add(inputManager.CharDrag().CharDraggedOnFeedingStation, this,
                      &HubObjectsManager::OccupyStation);
}

void HubObjectsManager::OnDisableManual() {
    OccupiableObjectsManager::OnDisableManual();
    feedingStation->OnDisableManual();
}

void HubObjectsManager::InitializeWorldObjects() {
    // The seats join the list before the loop below, so that they get their Init there like all
    // other objects.
    for (const auto& seat : feedingStation->Seats()) {
        AddOccupiableObject(*seat);
    }
    for (const auto& each : OccupiableObjects()) {
        each->Init();
    }
    UpdateRestrictedAreas();
}

void HubObjectsManager::BeginWorldObjectInteraction(CharControllerBase& pet, OccupiableObject& object) {
    // All three must hold, or the pet stays where it is and the caller isn't told. The last one
    // keeps a pet from slipping back into the object it has just left.
    if (object.IsOccupiable() && !pet.IsActionRestricted(ActionRestriction::CanOccupyWorldObject) &&
        !object.WasRecentlyOccupiedByChar(pet)) {
        OccupiableObjectsHelper::HandleObjectOccupationByChar(pet, object, false);
    }
}

bool HubObjectsManager::EndWorldObjectInteraction(CharControllerBase& pet, bool immediately) {
    OccupiableObject* object = GetOccupiedObjectByChar(pet);
    if (object) {
        OccupiableObjectsHelper::HandleObjectUnoccupationByChar(pet, *object, immediately);
    }
    return object != nullptr;
}

void HubObjectsManager::TryFillFeedingStation(const std::vector<CharControllerBase*>& pets) {
    auto pet = pets.begin();
    for (const auto& seat : feedingStation->Seats()) {
        if (pet == pets.end()) {
            return;
        }
        // Seats that take no pets by themselves are skipped without using up a pet. With the first
        // of three seats closed and two pets, the first pet is sent to the second seat and the
        // other to the third.
        if (seat->IsAutoOccupancyEnabled()) {
            BeginWorldObjectInteraction(**pet, *seat);
            ++pet;
        }
    }
}

void HubObjectsManager::UpdateVendingMachineState(VendingMachineState state) {
    // IsVendingMachineDue is false once the machine is switched on, so later updates don't set it
    // up again. Init comes before the toggles, which need a machine that is ready.
    if ((state.isInteractable || state.isActive) && IsVendingMachineDue()) {
        vendingMachine->Init(*fxManager);
    }
    vendingMachine->ToggleInteractableCollider(state.isInteractable);
    vendingMachine->ToggleActiveIdleAnimation(state.isActive);
}

bool HubObjectsManager::IsVendingMachineDue() const {
    return SavedData::SavedDataManager::Instance().HubData().IsCoinsShopEnabled() &&
           !vendingMachine->Owner().IsSwitchedOn();
}

void HubObjectsManager::HandleWorldObjectTouchEvent(OccupiableObject& object, engine::Vec3) {
    // The cast gives null for whatever is no toy. Toys get no tap sound from here.
    if (!dynamic_cast<Toys::ToyBase*>(&object)) {
        Sound::PlaySound(Sound::HubSound::Tap, SoundsPack(), object.GetCenterPosition(), 1);
    }
}

void HubObjectsManager::HandleFeedingStationTouchEvent(FeedingStation& station, engine::Vec3) {
    Sound::PlaySound(Sound::HubSound::Tap, SoundsPack(), station.GetCenterPosition(), 1);
}

}  // namespace HubArea
