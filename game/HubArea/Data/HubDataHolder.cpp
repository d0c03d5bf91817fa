#include "game/HubArea/Data/HubDataHolder.h"

#include "framework/Base/ABTesting.h"
#include "framework/Base/SavedData.h"
#include "game/AbTesting/AbTestingManager.h"

namespace HubArea {

using AbTesting::AbTestingManager::GetBalanceTestDataVariant;

namespace {

/// It knows which pets are still to be shown as new and which prices this player has: for the whole run, or
/// until the store holds another game or he is drawn for a test. The open area keeps its own; the next one
/// reads it anew.
struct Lasting {
    engine::AssetRef<Shared::CharsProgressionDataHolder> data;

    Lasting() {
        Varnholt::SavedData::Replaced().Subscribe(engine::FOREVER, [this] { data = nullptr; });
        Varnholt::ABTesting::StateChanged().Subscribe(engine::FOREVER, [this](auto) { data = nullptr; });
    }
};

}  // namespace

void HubDataHolder::OnLoaded() {
    static Lasting lasting;
    lasting.data = charsProgressionData;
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
