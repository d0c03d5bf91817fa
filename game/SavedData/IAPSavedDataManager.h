#pragma once

#include "engine/base/OrderedMap.h"
#include "game/Enums/ClawType.h"

namespace SavedData {

/// How many of each power-up for the claw game the player owns.
class IAPSavedDataManager {
public:
    IAPSavedDataManager();

    /// In the order in which the claw game shows them.
    const engine::OrderedMap<Enums::ClawType, int>& GetClawPowerUpData();

    void AddClawPowerUp(Enums::ClawType type, int amount) { UpdateClawPowerUpAmount(type, amount); }
    void RemoveClawPowerUp(Enums::ClawType type, int amount) { UpdateClawPowerUpAmount(type, -amount); }
    /// A count below 0 counts as 0.
    void UpdateClawPowerUpAmount(Enums::ClawType type, int amount);

private:
    engine::OrderedMap<Enums::ClawType, int> clawPowerUpData;
};

}  // namespace SavedData
