#pragma once

#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"

namespace HubArea::Toys {

/// The bonus on the energy of all toys in the player's present area. It is full for the first pets, shrinks
/// with each further one, and comes back when the area is complete.
float GetEnergyMultiplier(const EnergyAccumulationDataHolder& data);
/// The same for so many pets, where grown ones count twice.
float GetEnergyMultiplier(int petsCount, int countLimit, float bonus, bool isAreaComplete);

}  // namespace HubArea::Toys
