/*
 * Compares the saved energy with the battery's limit on each call, so the answer is never stale;
 * exactly the limit counts as full.
 */
#include "game/HubArea/Energy/EnergyUpdateHandler.h"

#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

bool EnergyUpdateHandler::HasReachedMaxEnergy() const {
    const int energy = SavedData::SavedDataManager::Instance().HubData().energy.AccumulatedEnergy();
    return energy >= energyAccumulationData->maxEnergyAccumulationInHub;
}

}  // namespace HubArea
