#pragma once

#include "game/HubArea/Data/TradingItemsDataHolder.h"
#include "game/SavedData/TradingItemsData.h"

namespace HubArea {

/// Fills the shop's four trading boxes anew every quarter of an hour: two are paid with a common food, two
/// with a special one. The hub manager owns it and updates it in every frame.
class TradingItemsHandler {
public:
    static constexpr int MAX_TRADING_ITEMS = 4;
    static constexpr double SECONDS_TO_REFRESH = 900;

    /// Fills the boxes at once when it is time.
    explicit TradingItemsHandler(engine::AssetRef<TradingItemsDataHolder> tradingItemsData);

    /// True when the boxes were just filled anew.
    bool UpdateTradingItemsData();

    /// The offers with their boxes, and the two foods that they are paid with.
    const SavedData::TradingItemsDataContainer& GetTradingItemsData() const;

    double GetSecondsLeftToRefresh() const;
    /// From 0 to 1, when the boxes are filled again.
    float GetRefreshProgress() const;

    /// Takes the price and puts the capsule into the shop bag. False when the box is empty or there is too
    /// little food.
    bool TryTrade(int slotId);

private:
    void SettleRefreshTime();
    bool IsTradingItemsDataOutdated() const;
    void RefreshTradingItemsData();

    engine::AssetRef<TradingItemsDataHolder> tradingItemsData;
};

}  // namespace HubArea
