/*
 * Turns the time since the saved timestamp into energy, from the charge rates of the unlocked
 * toys. TakeOfflineEnergy moves the timestamp to now as it pays, and UpdateTimestamp does the same
 * when the player leaves.
 */
#include "game/HubArea/Energy/OfflineEnergyHandler.h"

#include <numeric>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea {

using SavedData::SavedDataManager;

float OfflineEnergyHandler::TakeOfflineEnergy(int pombitsCount) const {
    const SavedData::HubDataManagerBase& saved = SavedDataManager::Instance().HubData(area);
    std::vector<float> rates;
    for (const Enums::ToyType toy : saved.toys.UnlockedToys()) {
        rates.push_back(energyAccumulationData->toysAccumulationData.Get(toy).chargeRate);
    }
    if (rates.empty()) {
        return 0;
    }
    std::ranges::sort(rates, std::greater());
    const float best = rates.front();
    const int usedToys = std::min(pombitsCount, static_cast<int>(rates.size()));
    const float sum = std::accumulate(rates.begin(), rates.begin() + usedToys, 0.0f);
    const float areaRate = energyAccumulationData->areaAccumulationData.Get(area).chargeRate;
    // Rates 5, 3 and 2 with two pets, an area rate of 0.5 and 100 s away: the sum is 8, so (5 + 3
    // * 0.5) * 10 = 65.
    const float energy = (best + (sum - best) * areaRate) * GetOfflineTicks();
    // Only after the ticks are counted, since they are measured from the old timestamp.
    UpdateTimestamp();

    const float capacity = energyAccumulationData->maxEnergyAccumulationInHub;
    const float charged = static_cast<float>(saved.energy.AccumulatedEnergy());
    // With 70 of 100 charged, those 65 are cut to 30. The clamp keeps an overfull battery from
    // giving a negative result.
    return std::min(energy, capacity - std::clamp(charged, 0.0f, capacity));
}

void OfflineEnergyHandler::UpdateTimestamp() const {
    SavedDataManager::Instance().HubData(area).energy.SetOfflineEnergyTimestamp(engine::Time::UtcNow());
}

float OfflineEnergyHandler::GetOfflineTicks() const {
    constexpr float SECONDS_PER_TICK = 10;
    const engine::DateTime last = SavedDataManager::Instance().HubData(area).energy.OfflineEnergyTimestamp();
    if (last == engine::DateTime()) {
        return 0;  // the first visit
    }
    const double seconds = engine::SecondsBetween(last, engine::Time::UtcNow());
    // Happens when the clock of the device was set back.
    if (seconds < 0) {
        engine::LogError("Offline time is negative!");
        return 0;
    }
    // Whole ticks only: 59 s make 5.
    return std::floor(static_cast<float>(seconds) / SECONDS_PER_TICK);
}

}  // namespace HubArea
