#pragma once

#include "engine/base/Event.h"
#include "engine/content/AssetRef.h"

namespace HubArea {

class EnergyAccumulationDataHolder;

/// The link between those who make energy (merges, toys, meals) and the battery of the area. Each of them
/// owns one; the hub manager brings what they announce to the battery.
class EnergyUpdateHandler : public engine::Tracked {
public:
    engine::Event<void(float amount)> BatteryStatusUpdated;

    explicit EnergyUpdateHandler(engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData)
        : energyAccumulationData(std::move(energyAccumulationData)) {}

    const EnergyAccumulationDataHolder& EnergyAccumulationData() const { return *energyAccumulationData; }
    /// Nothing more goes into the battery.
    bool HasReachedMaxEnergy() const;
    /// So much energy has just been made.
    void UpdateBatteryStatus(float amount) { BatteryStatusUpdated.Raise(amount); }

private:
    engine::AssetRef<EnergyAccumulationDataHolder> energyAccumulationData;
};

}  // namespace HubArea
