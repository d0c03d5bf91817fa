#include "game/HubArea/Toys/ToysEnergy.h"

#include "game/HubArea/Chars/CharControllerBase.h"
#include "game/HubArea/Chars/PetCounts.h"
#include "game/HubArea/Chars/PombitsManager.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"

namespace HubArea::Toys {

float GetEnergyMultiplier(const EnergyAccumulationDataHolder& data) {
    SavedData::SavedDataManager& saved = SavedData::SavedDataManager::Instance();
    const auto capsules = std::ranges::count(saved.HubData().spots.CapsuleSpots(), CapsuleSpotState::Occupied,
                                             &SavedData::CapsuleSpotData::capsuleSpotState);
    const int count = CountAll(saved.CharsData().Blobs()) + 2 * CountAll(saved.CharsData().Adults()) +
                      static_cast<int>(capsules);

    const HubAreaType area = saved.PlayerData().CurrentArea();
    const EnergyAccumulationByArea& rates = data.areaAccumulationData.At(area);
    const bool isComplete = saved.PlayerData().IsAreaComplete(area);
    return GetEnergyMultiplier(
        count, data.bonusEnergyGainBlobsCountLimit,
        isComplete ? rates.endGameEnergyMultiplier : rates.singleAdultBonusEnergyMultiplier, isComplete);
}

float GetEnergyMultiplier(int petsCount, int countLimit, float bonus, bool isAreaComplete) {
    constexpr int PETS_WITH_FULL_BONUS = 2;
    constexpr float REDUCTION = 0.9f;
    if (petsCount > countLimit) {
        return isAreaComplete ? bonus : 1;
    }
    if (petsCount <= PETS_WITH_FULL_BONUS) {
        return bonus;
    }
    const float reduction = REDUCTION * static_cast<float>(petsCount - PETS_WITH_FULL_BONUS) /
                            static_cast<float>(countLimit - PETS_WITH_FULL_BONUS);
    return 1 + (1 - reduction) * (bonus - 1);
}

std::vector<CharControllerBase*> ChooseCharsForToys(const PombitsManager& pombits,
                                                    const EnergyAccumulationDataHolder& data) {
    const SavedData::HubDataManagerBase& hub = SavedData::SavedDataManager::Instance().HubData();
    const auto holdsCapsule = [](const SavedData::CapsuleSpotData& spot) {
        return spot.capsuleSpotState == CapsuleSpotState::Reserved ||
               spot.capsuleSpotState == CapsuleSpotState::Occupied;
    };
    const float lacking =
        data.maxEnergyAccumulationInHub - static_cast<float>(hub.energy.AccumulatedEnergy());
    const auto count = static_cast<long>(std::nearbyint(lacking));
    if (count <= 0 || std::ranges::any_of(hub.spots.CapsuleSpots(), holdsCapsule) ||
        pombits.IsAllAdultsUnlocked() || pombits.HasAnyMergableChars()) {
        return {};
    }
    std::vector<CharControllerBase*> pets = pombits.Pombits();
    const auto rate = [&](const CharControllerBase* pet) {
        return data.chargeRatesByPombits.Get(pet->pombitType);
    };
    std::ranges::stable_sort(pets, std::greater(), rate);
    std::erase_if(pets, [](const CharControllerBase* pet) { return !pet->IsCharacterFree(); });
    pets.resize(std::min(pets.size(), static_cast<size_t>(count)));
    return pets;
}

}  // namespace HubArea::Toys
