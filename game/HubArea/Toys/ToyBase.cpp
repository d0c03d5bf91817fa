/*
 * Keeps the state that toys share: who is in them, their charge, their sounds and what they show
 * while empty. InitToy has to come first, since it makes the handlers that nearly everything else
 * uses. Pets coming and going move baseState between empty, waiting, occupied and exiting, and the
 * charge sets the speed of the animations.
 */
#include "game/HubArea/Toys/ToyBase.h"

namespace HubArea::Toys {

void ToyBase::InitToy(const engine::AssetRef<EnergyAccumulationDataHolder>& energyAccumulationData) {
    OccupiableObject::Init();
    soundHandler = std::make_unique<ToySoundHandler>(GetTransform().Position());
    energyHandler = std::make_unique<ToyEnergyHandler>(*this, *energyMeter, energyAccumulationData);
}

void ToyBase::UpdateManually() {
    // The energy goes first, so that the sounds follow the charge of this frame.
    energyHandler->UpdateManually();
    soundHandler->Update(energyHandler->AccumulatedEnergyRatio());
}

void ToyBase::BeginInteraction(CharControllerBase& pet) {
    show.End();
    OccupiableObject::BeginInteraction(pet);
    SetColliderRadius(GetColliderRadius());
    energyHandler->UpdateAccumulatedEnergyAccelerator();
    energyHandler->ToggleEnergyMeter(true);
    // With waiting enabled, a toy for two stays in Waiting after the first pet and becomes
    // Occupied with the second.
    baseState = enableWaitingState && IsAnySlotEmpty() ? BaseState::Waiting : BaseState::Occupied;
}

void ToyBase::StopInteraction(CharControllerBase& pet, bool immediately) {
    constexpr float STATE_RESET_DELAY = 0.5f;
    OccupiableObject::StopInteraction(pet, immediately);
    if (AreAllSlotsEmpty()) {
        energyHandler->ToggleEnergyMeter(false);
    }
    // A leaving sequence from an earlier pet is finished before this one begins its own.
    FinishUnoccupancySequence();
    energyHandler->ResetAccumulatedEnergy();
    if (immediately) {
        OnUnoccupancySequenceFinished(pet);
    } else {
        baseState = BaseState::Exiting;
        SetColliderRadius(InitialColliderRadius());
        BeginUnoccupancySequence(pet, STATE_RESET_DELAY);
    }
}

void ToyBase::OnUnoccupancySequenceFinished(CharControllerBase& pet) {
    OccupiableObject::OnUnoccupancySequenceFinished(pet);
    if (AreAllSlotsEmpty()) {
        baseState = BaseState::Empty;
    } else {
        // A pet that stays behind waits for company again, or simply plays on if the toy does not
        // need all slots taken.
        baseState = enableWaitingState ? BaseState::Waiting : BaseState::Occupied;
    }
}

void ToyBase::InterruptInteraction() {
    energyHandler->ToggleEnergyMeter(false);
    energyHandler->ResetAccumulatedEnergy();
    OccupiableObject::InterruptInteraction();
}

void ToyBase::ReinitializeState() {
    if (!AreAllSlotsEmpty()) {
        energyHandler->ToggleEnergyMeter(true);
        SetOccupied();
    }
    OccupiableObject::ReinitializeState();
}

void ToyBase::ShowHint() {
    if (IsOccupiable() && IsInteractableColliderEnabled()) {
        dropHint->ShowHint();
    }
}

// Sounds outlive the scene, and one may have begun while it was being left.
void ToyBase::OnDisabled() {
    show.End();
    // The toy can be disabled before InitToy has made the handler.
    if (soundHandler) {
        soundHandler->StopLoops();
    }
}

void ToyBase::OnTouchStart() {
    // A full toy does not grow under a dragged or touching finger while it is occupied.
    if (!IsOccupied() || IsAnySlotEmpty()) {
        PlayScaleUpAnimation();
    }
}

void ToyBase::OnTouchEnd() {
    PlayScaleDownAnimation();  // also when it has filled meanwhile
}

void ToyBase::Invite() {
    if (AreAllSlotsEmpty()) {
        PlayInvitation();
    }
}

void ToyBase::PlayInvitation() {
    if (data) {
        show.Begin(Owner(), *data);
    }
}

float ToyBase::AnimationSpeed() const {
    // Half a charge gives 1.355, and with it a duration scale of 0.645.
    return ByCharge(1, MAX_ANIMATION_SPEED);
}

float ToyBase::ByCharge(float empty, float full) const {
    return engine::Lerp(empty, full, energyHandler->AccumulatedEnergyRatio());
}

}  // namespace HubArea::Toys
