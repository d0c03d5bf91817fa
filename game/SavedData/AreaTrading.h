#pragma once

#include <optional>

#include "game/SavedData/DataManagerBase.h"
#include "game/SavedData/TradingItemsData.h"

namespace SavedData {

/// The offers of an area's shop that are paid with food. Each stands in a slot of its own, whatever it is.
class AreaTrading : public DataManagerBase {
public:
    explicit AreaTrading(HubAreaType area);

    const TradingItemsDataContainer& TradingItems() const { return offers; }
    void SetTradingItems(TradingItemsDataContainer newOffers);

    std::optional<TradingCharacterCapsuleData> FindCharacterForTrading(int slotId) const;
    std::optional<TradingClothingCapsuleData> FindClothForTrading(int slotId) const;
    void RemoveFromTradingData(int slotId);

private:
    TradingItemsDataContainer offers;
};

}  // namespace SavedData
