/*
 * Links the player's touches and drags to the objects that pets can occupy, on top of what
 * OccupiableObjectsManager does. A pet dropped on an object is checked once more and then seated
 * through OccupiableObjectsHelper, which also takes it off again. The vending machine is handled
 * apart and depends on the saved shop state. Init() has to come first, as it supplies the effects
 * manager that the machine is given.
 */
#include "game/HubArea/HubObjectsManager.h"

#include "game/Effects/EffectsManager.h"
#include "game/HubArea/Toys/ToyBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

void HubObjectsManager::Init(GridSystem& grid,
                             engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData,
                             Effects::EffectsManager& effects,
                             engine::AssetRef<Sound::HubSoundsPackData> hubSounds) {
    OccupiableObjectsManager::Init(grid, std::move(energyAccumulationData), std::move(hubSounds));
    fxManager = effects;
}

void HubObjectsManager::OnEnableManual(InputManager& inputManager) {
    OccupiableObjectsManager::OnEnableManual(inputManager);
    inputManager.OccupiableObjectHandler().TouchStarted.Subscribe(
        this, &HubObjectsManager::HandleWorldObjectTouchEvent);
    inputManager.CharDrag().DragStarted.Subscribe(this, &HubObjectsManager::OnCharDragStarted);
    inputManager.CharDrag().CharDraggedOnWorldObject.Subscribe(
        this, &HubObjectsManager::BeginWorldObjectInteraction);
}

// Mirrors OnEnableManual(): each event subscribed there is released here.
void HubObjectsManager::OnDisableManual(InputManager& inputManager) {
    OccupiableObjectsManager::OnDisableManual(inputManager);
    inputManager.OccupiableObjectHandler().TouchStarted.Unsubscribe(this);
    inputManager.CharDrag().DragStarted.Unsubscribe(this);
    inputManager.CharDrag().CharDraggedOnWorldObject.Unsubscribe(this);
}

void HubObjectsManager::InitializeWorldObjects() {
    for (const auto& each : OccupiableObjects()) {
        each->Init();
    }
    // Runs once after the loop, when every object has been initialised.
    UpdateRestrictedAreas();
}

void HubObjectsManager::BeginWorldObjectInteraction(CharControllerBase& pet, OccupiableObject& object) {
    // The drag module also reports objects that are unoccupied but not occupiable, so that is
    // tested again here. A restricted pet, or one that has only just left this object, is refused
    // as well, and then nothing changes.
    if (object.IsOccupiable() && !pet.IsActionRestricted(ActionRestriction::CanOccupyWorldObject) &&
        !object.WasRecentlyOccupiedByChar(pet)) {
        OccupiableObjectsHelper::HandleObjectOccupationByChar(pet, object, false);
    }
}

// Returns whether the pet was occupying anything; if not, the call has no effect.
bool HubObjectsManager::EndWorldObjectInteraction(CharControllerBase& pet, bool immediately) {
    OccupiableObject* object = GetOccupiedObjectByChar(pet);
    if (object) {
        OccupiableObjectsHelper::HandleObjectUnoccupationByChar(pet, *object, immediately);
    }
    return object != nullptr;
}

void HubObjectsManager::UpdateVendingMachineState(bool isInteractable, bool isActive) {
    const bool hasShop = SavedData::SavedDataManager::Instance().HubData().IsCoinsShopEnabled();
    // Initialises the machine only if it is wanted in some way, the shop is enabled and its owner
    // is still switched off. With both arguments false it is never initialised here. The two
    // toggles below run in any case.
    if ((isInteractable || isActive) && hasShop && !vendingMachine->Owner().IsSwitchedOn()) {
        vendingMachine->Init(*fxManager);
    }
    vendingMachine->ToggleInteractableCollider(isInteractable);
    vendingMachine->ToggleActiveIdleAnimation(isActive);
}

void HubObjectsManager::HandleWorldObjectTouchEvent(OccupiableObject& object, engine::Vec3) {
    // Toys arrive through the same event but get no tap sound here.
    if (!dynamic_cast<Toys::ToyBase*>(&object)) {
        Sound::PlaySound(Sound::HubSound::Tap, SoundsPack(), object.GetCenterPosition(), 1);
    }
}

}  // namespace HubArea
