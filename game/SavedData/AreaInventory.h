#pragma once

#include "game/SavedData/DataManagerBase.h"
#include "game/SavedData/InventoryData.h"

namespace SavedData {

/// The capsules that wait for a free spot in an area's house. They come and go by the operations of
/// Transfers.h.
class AreaInventory : public DataManagerBase {
public:
    AreaInventory(HubAreaType area, bool isValidated);

    const std::vector<InventoryCapsuleData>& InventoryCharCapsules() const { return capsules.capsulesData; }
    const std::vector<InventoryClothCapsuleData>& InventoryClothCapsules() const {
        return capsules.clothCapsulesData;
    }
    bool HasAnyCapsulesInInventory() const {
        return !InventoryCharCapsules().empty() || !InventoryClothCapsules().empty();
    }

    void Add(const InventoryCapsuleData& capsule);
    void Add(const InventoryClothCapsuleData& capsule);
    /// One that is equal. False when there is none.
    bool Remove(const InventoryCapsuleData& capsule);
    bool Remove(const InventoryClothCapsuleData& capsule);

    /// Pets that don't live in the area, of a damaged save.
    void ForgetStrangers();

    /// A tester's help, which writes nothing.
    void SkipInventoryTimers();

private:
    void Save() const;

    InventoryCapsuleDataContainer capsules;
};

}  // namespace SavedData
