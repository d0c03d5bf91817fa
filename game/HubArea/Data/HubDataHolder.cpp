#include "game/HubArea/Data/HubDataHolder.h"

#include "game/AbTesting/AbTestingManager.h"

namespace HubArea {

using AbTesting::AbTestingManager::GetBalanceTestDataVariant;

void HubDataHolder::OnLoaded() {
    // It knows which pets are still to be shown as new and which prices this player has: for the whole run.
    static engine::AssetRef<Shared::CharsProgressionDataHolder> lasting;
    lasting = charsProgressionData;
}

engine::AssetRef<HatchTimesData> HubDataHolder::HatchTimeData() const {
    return GetBalanceTestDataVariant(defaultHatchTimesData, balanceTestHatchTimesData);
}

engine::AssetRef<EnergyAccumulationDataHolder> HubDataHolder::EnergyAccumulationData() const {
    return GetBalanceTestDataVariant(defaultEnergyAccumulationData, balanceTestEnergyAccumulationData);
}

engine::AssetRef<ToyDataVariantHolder> HubDataHolder::ToysDataVariant() const {
    return GetBalanceTestDataVariant(defaultToyData, balanceToyData);
}

engine::AssetRef<Shared::CharactersData> HubDataHolder::GetCharactersData(HubAreaType area) const {
    return charsProgressionData->CharactersDataMap().At(area);
}

Shared::MergeProgressDataManager& HubDataHolder::GetMergeProgressData(HubAreaType area) const {
    return charsProgressionData->MergeProgression(area);
}

}  // namespace HubArea
