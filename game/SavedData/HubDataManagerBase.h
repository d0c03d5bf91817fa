#pragma once

#include "game/SavedData/AreaEnergy.h"
#include "game/SavedData/AreaFood.h"
#include "game/SavedData/AreaInventory.h"
#include "game/SavedData/AreaSpots.h"
#include "game/SavedData/AreaToys.h"
#include "game/SavedData/AreaTrading.h"

namespace SavedData {

/// What one area remembers besides its pets, by thing. Whatever goes from one place to another (a delivery, a
/// purchase, a trade) is an operation of Transfers.h.
class HubDataManagerBase : public DataManagerBase {
public:
    explicit HubDataManagerBase(HubAreaType area);

    AreaEnergy energy;
    AreaToys toys;
    AreaSpots spots;
    AreaInventory inventory;
    AreaFood food;
    AreaTrading trading;

    /// Whether the player could pay for every toy and spot that was still locked, when the hub last looked.
    bool HasEnoughMaterials() const { return hasEnoughMaterials; }
    void SetHasEnoughMaterials(bool enough);
    bool IsCoinsShopEnabled() const { return isCoinsShopEnabled; }
    void SetCoinsShopEnabled(bool enabled);
    /// A party that the player has earned and not yet seen.
    bool IsPartyOwed() const { return isPartyOwed; }
    void SetPartyOwed(bool owed);
    int ClawMinigameRefills() const { return clawMinigameRefills; }
    void SetClawMinigameRefills(int count);

private:
    HubDataManagerBase(HubAreaType area, bool isValidated);

    bool hasEnoughMaterials = false;
    bool isCoinsShopEnabled = false;
    bool isPartyOwed = false;
    int clawMinigameRefills = 0;
};

}  // namespace SavedData
