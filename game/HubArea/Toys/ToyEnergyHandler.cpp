/*
 * Keeps a toy's charge between 0 and 1 and shows it on the meter. Taps add to it at a rate set by
 * the pets inside, so UpdateAccumulatedEnergyAccelerator has to run when they change. Below full,
 * ManageAccumulatedEnergy counts the toy's steps and drops the charge when taps stay away; once
 * full, UpdateManually takes over with a hold and a decay measured in seconds.
 */
#include "game/HubArea/Toys/ToyEnergyHandler.h"

#include "engine/base/Time.h"
#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Toys/ToyBase.h"
#include "game/Utils/MathHelper.h"

namespace HubArea::Toys {

namespace {

constexpr int STEPS_WITHOUT_TAPS = 3;
constexpr float MAX_ENERGY_FILLED_TIME = 10;
constexpr float DECAY_TIME = 5;

}  // namespace

ToyEnergyHandler::ToyEnergyHandler(const ToyBase& toy, EnergyMeter& energyMeter,
                                   engine::AssetRef<EnergyAccumulationDataHolder> newData)
    : toy(toy), energyMeter(energyMeter), energyAccumulationData(std::move(newData)) {
    if (const auto* found = energyAccumulationData->toysAccumulationData.Find(toy.Type())) {
        rates = *found;
    }
    // A toy with a charge rate of zero shows no meter, and HasReachedMaxEnergy then holds for it
    // at any charge.
    isEnergyMeterDisabled = Utils::EqualsFloat(rates.chargeRate, 0);
    energyMeter.Init();
}

void ToyEnergyHandler::UpdateManually() {
    if (!hasReachedMaxEnergy) {
        return;
    }
    if (filledTime > 0) {
        filledTime -= engine::Time::Delta();
        return;
    }
    // The decay starts after the 10 seconds of holding. With 2.5 of its 5 seconds left the charge
    // is 0.5, and at 0 the toy is no longer counted as full.
    decayTime -= engine::Time::Delta();
    accumulatedEnergy = engine::Clamp01(decayTime / DECAY_TIME);
    energyMeter.UpdateVisuals(accumulatedEnergy, false);
    hasReachedMaxEnergy = accumulatedEnergy > 0;
}

void ToyEnergyHandler::UpdateAccumulatedEnergyAccelerator() {
    accelerator = 0;
    for (const Entry entry : {Entry::Main, Entry::Secondary}) {
        const CharControllerBase* pet = toy.TryGetChar(entry);
        const float* rate =
            pet ? energyAccumulationData->chargeRatesByPombits.Find(pet->pombitType) : nullptr;
        if (rate && *rate > accelerator) {
            const bool isBlob = pet->GetCharType() == CharType::Blob;
            accelerator = isBlob ? *rate * energyAccumulationData->blobEnergyModifier : *rate;
        }
    }
}

void ToyEnergyHandler::ToggleEnergyMeter(bool isOn) {
    if (!isEnergyMeterDisabled) {
        energyMeter.Toggle(isOn);
    }
}

void ToyEnergyHandler::DisableEnergyMeter() {
    ToggleEnergyMeter(false);
    isEnergyMeterDisabled = true;
}

void ToyEnergyHandler::AccelerateEnergyAccumulation() {
    // A tap during the decay ends it: from 0.6 the charge rises and stays under the rule of steps,
    // unless this tap fills it. While it still holds at 1, the tap starts the hold anew.
    hasReachedMaxEnergy = hasReachedMaxEnergy && accumulatedEnergy >= 1;
    accumulatedEnergy =
        std::min(1.0f, accumulatedEnergy + rates.meterFillRate * accelerator * energyMultiplier);
    // Without a rate, as with no suitable pet, an empty toy stays empty and its meter is left
    // alone.
    if (accumulatedEnergy <= 0) {
        return;
    }
    energyMeter.UpdateVisuals(accumulatedEnergy, true);
    stepsLeft = STEPS_WITHOUT_TAPS;
    if (accumulatedEnergy >= 1 && !isEnergyMeterDisabled) {
        hasReachedMaxEnergy = true;
        filledTime = MAX_ENERGY_FILLED_TIME;
        decayTime = DECAY_TIME;
    }
}

void ToyEnergyHandler::ManageAccumulatedEnergy() {
    // After a tap three steps pass with the charge kept, and the fourth loses it. A full toy is
    // spared here, as it runs down by time.
    if (stepsLeft > 0) {
        --stepsLeft;
    } else if (!hasReachedMaxEnergy) {
        ResetAccumulatedEnergy();
    }
}

void ToyEnergyHandler::ResetAccumulatedEnergy() {
    // An empty toy is skipped, so the meter is not redrawn for nothing.
    if (accumulatedEnergy > 0) {
        accumulatedEnergy = 0;
        hasReachedMaxEnergy = false;
        energyMeter.UpdateVisuals(0, true);
    }
}

float ToyEnergyHandler::RemappedAcceleratedEnergyWithoutMultiplier() const {
    // The charge blends from chargeRate when empty to useChargeRate when full.
    return accelerator * engine::Lerp(rates.chargeRate, rates.useChargeRate, accumulatedEnergy);
}

}  // namespace HubArea::Toys
