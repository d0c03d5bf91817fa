/*
 * Keeps an area's energy in memory and in the store, and splits it into whole units and the rest.
 */
#include "game/SavedData/AreaEnergy.h"

#include <cmath>

namespace SavedData {

namespace {

constexpr const char* ENERGY = "Energy";
constexpr const char* OFFLINE_ENERGY_TIMESTAMP = "OfflineEnergyTimestamp";

// Also for what is not a number.
float Valid(double energy) {
    // Not-a-number fails the comparison and gives 0, just as -3 does. The upper limit is applied
    // while the value is still a double, before the cast.
    return energy > 0 ? static_cast<float>(std::min<double>(energy, MOST)) : 0;
}

}  // namespace

AreaEnergy::AreaEnergy(HubAreaType area)
    : DataManagerBase(area), energy(Valid(Store::GetDouble(GetSaveKey(ENERGY), 0))) {}

void AreaEnergy::SetEnergy(float newEnergy) {
    energy = Valid(newEnergy);
    Store::SetDouble(GetSaveKey(ENERGY), energy);
}

int AreaEnergy::AccumulatedEnergy() const {
    return static_cast<int>(std::floor(energy));
}

float AreaEnergy::AccumulatedEnergyProgress() const {
    // An energy of 2.75 gives 2 whole units and a progress of 0.75.
    return energy - std::floor(energy);
}

engine::DateTime AreaEnergy::OfflineEnergyTimestamp() const {
    return GetDateTime(GetSaveKey(OFFLINE_ENERGY_TIMESTAMP));
}

void AreaEnergy::SetOfflineEnergyTimestamp(const engine::DateTime& date) {
    SetDateTime(GetSaveKey(OFFLINE_ENERGY_TIMESTAMP), date);
}

}  // namespace SavedData
