#pragma once

#include "game/SavedData/DataManagerBase.h"

namespace SavedData {

/// What the battery of an area holds. A whole unit pays for a turn of the claw.
class AreaEnergy : public DataManagerBase {
public:
    explicit AreaEnergy(HubAreaType area);

    float Energy() const { return energy; }
    /// Never below 0.
    void SetEnergy(float newEnergy);

    /// The whole units of it, each of which pays a turn of the claw.
    int AccumulatedEnergy() const;
    bool HasRegularEnergy() const { return AccumulatedEnergy() > 0; }
    /// The way to the next whole unit, from 0 to 1.
    float AccumulatedEnergyProgress() const;

    /// Until when the area has been paid the energy that it makes while the player is away.
    engine::DateTime OfflineEnergyTimestamp() const;
    void SetOfflineEnergyTimestamp(const engine::DateTime& date);

private:
    float energy = 0;
};

}  // namespace SavedData
