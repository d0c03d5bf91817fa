#pragma once

#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"

namespace HubArea {
class CharControllerBase;
class PombitsManager;
}  // namespace HubArea

namespace HubArea::Toys {

/// The bonus on the energy of all toys in the player's present area. It is full for the first pets, shrinks
/// with each further one, and comes back when the area is complete.
float GetEnergyMultiplier(const EnergyAccumulationDataHolder& data);
/// The same for so many pets, where grown ones count twice.
float GetEnergyMultiplier(int petsCount, int countLimit, float bonus, bool isAreaComplete);

/// The pets that the player shall find in toys when the area opens, the best ones first: as many as the
/// battery lacks bars. None while there are capsules to hatch or pets to merge, or nothing left to reach.
std::vector<CharControllerBase*> ChooseCharsForToys(const PombitsManager& pombits,
                                                    const EnergyAccumulationDataHolder& data);

}  // namespace HubArea::Toys
