/*
 * Gives the rest of the hub its balance data and the characters' progression. The three balance
 * getters choose between a default asset and a list of test variants, while the progression has
 * one asset for everybody. When the holder loads, it also leaves that asset in a static reference,
 * so the progress kept there can outlast the holder itself.
 */
#pragma once

#include "game/HubArea/Data/EnergyAccumulationDataHolder.h"
#include "game/HubArea/Data/HatchTimesData.h"
#include "game/HubArea/Data/ToyDataVariantHolder.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"

namespace HubArea {

/// The hub's numbers. Those that players are compared by come in the version of this player's balance test.
class HubDataHolder : public engine::DataAsset {
public:
    // These three choose anew at each call, so a reference that a caller keeps does not follow a
    // later change of variant.
    engine::AssetRef<HatchTimesData> HatchTimeData() const;
    engine::AssetRef<EnergyAccumulationDataHolder> EnergyAccumulationData() const;
    engine::AssetRef<ToyDataVariantHolder> ToysDataVariant() const;

    Shared::CharsProgressionDataHolder& CharsProgressionData() const { return *charsProgressionData; }
    engine::AssetRef<Shared::CharactersData> GetCharactersData(HubAreaType area) const;
    Shared::MergeProgressDataManager& GetMergeProgressData(HubAreaType area) const;

    FIELDS(HubDataHolder, engine::DataAsset, defaultHatchTimesData, balanceTestHatchTimesData,
           defaultEnergyAccumulationData, balanceTestEnergyAccumulationData, defaultToyData, balanceToyData,
           charsProgressionData)

private:
    void OnLoaded() override;

    engine::AssetRef<HatchTimesData> defaultHatchTimesData;
    std::vector<engine::AssetRef<HatchTimesData>> balanceTestHatchTimesData;
    engine::AssetRef<EnergyAccumulationDataHolder> defaultEnergyAccumulationData;
    std::vector<engine::AssetRef<EnergyAccumulationDataHolder>> balanceTestEnergyAccumulationData;
    engine::AssetRef<ToyDataVariantHolder> defaultToyData;
    std::vector<engine::AssetRef<ToyDataVariantHolder>> balanceToyData;
    engine::AssetRef<Shared::CharsProgressionDataHolder> charsProgressionData;
};

}  // namespace HubArea
