#pragma once

#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"
#include "game/HubArea/Toys/EnergyMeter.h"

namespace HubArea::Toys {

class ToyBase;

/// The charge of one toy, from 0 to 1. Taps raise it, the more the better the best pet in the toy is. Without
/// taps it is lost after a few of the toy's steps; once full it holds for a while and then runs down.
class ToyEnergyHandler {
public:
    ToyEnergyHandler(const ToyBase& toy, EnergyMeter& energyMeter,
                     engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData);

    void UpdateManually();

    /// A pet has come in.
    void UpdateAccumulatedEnergyAccelerator();
    void ToggleEnergyMeter(bool isOn);
    /// The meter never shows up again in this visit.
    void DisableEnergyMeter();
    bool IsEnergyMeterDisabled() const { return isEnergyMeterDisabled; }

    /// A tap charges the toy a little.
    void AccelerateEnergyAccumulation();
    /// Before each of the toy's steps.
    void ManageAccumulatedEnergy();
    void ResetAccumulatedEnergy();

    float AccumulatedEnergyRatio() const { return accumulatedEnergy; }
    /// Also when there is no meter to fill.
    bool HasReachedMaxEnergy() const { return hasReachedMaxEnergy || isEnergyMeterDisabled; }
    /// What the toy gives to the battery at each of its ticks, with and without the area's bonus.
    float RemappedAcceleratedEnergy() const {
        return energyMultiplier * RemappedAcceleratedEnergyWithoutMultiplier();
    }
    float RemappedAcceleratedEnergyWithoutMultiplier() const;

    float energyMultiplier = 1;  // the area's bonus

private:
    const ToyBase& toy;
    EnergyMeter& energyMeter;
    engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData;
    EnergyAccumulationByToyData rates;

    float accumulatedEnergy = 0;
    float accelerator = 0;  // the rate of the best pet in the toy
    int stepsLeft = 0;      // before a charge without taps is lost
    bool hasReachedMaxEnergy = false;
    float filledTime = 0;  // seconds that a full toy still holds its charge
    float decayTime = 0;   // seconds that it then takes to run down
    bool isEnergyMeterDisabled = false;
};

}  // namespace HubArea::Toys
