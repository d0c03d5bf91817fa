#pragma once

#include "engine/content/AssetRef.h"
#include "game/Enums/HubAreaType.h"

namespace HubArea {

class EnergyAccumulationDataHolder;

/// Knows how much energy the toys of an area have made while the player was away.
class OfflineEnergyHandler {
public:
    OfflineEnergyHandler(Enums::HubAreaType area, engine::AssetRef<EnergyAccumulationDataHolder> data)
        : area(area), energyAccumulationData(std::move(data)) {}

    /// As much as the battery has room for. It is paid once: the next absence begins now. The best toy counts
    /// in full; each other one that a pet could have used counts a part.
    float TakeOfflineEnergy(int pombitsCount) const;
    /// The player leaves.
    void UpdateTimestamp() const;

private:
    float GetOfflineTicks() const;

    Enums::HubAreaType area;
    engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData;
};

}  // namespace HubArea
