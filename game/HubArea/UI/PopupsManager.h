#pragma once

#include "game/HubArea/UI/BarsManager.h"
#include "game/Shared/Interface/Popups/PopupsManagerBase.h"

namespace Shared {
class CharsProgressionDataHolder;
}

namespace HubArea {

class CollectionPopup;
class ConsumablesShopPopup;
class DailyRewardsHandler;
class InventoryPopup;
class MaterialAdPopup;
class RewardsPopup;
class SkipTimePopup;
class TradingItemsHandler;

/// The popups of a hub area.
class PopupsManager : public Shared::PopupsManagerBase {
public:
    /// When the content is there. All must outlive the popups; the lock is what the last pet of the area
    /// opens, if anything.
    void LateInit(Shared::CharsProgressionDataHolder& charsProgressData,
                  DailyRewardsHandler& dailyRewardsHandler, TradingItemsHandler& tradingItemsHandler,
                  BarsManager& barsManager, const engine::AssetRef<engine::Texture>& lockSprite);
    void UpdateManually();

    ConsumablesShopPopup& GetShopPopup() const;
    CollectionPopup& GetCollectionPopup() const;
    InventoryPopup& GetInventoryPopup() const;
    MaterialAdPopup& GetMaterialAdPopup() const;
    SkipTimePopup& GetSkipTimePopup() const;
    RewardsPopup& GetDailyRewardsPopup() const;

    /// When the trading boxes were filled anew.
    void ReinitializeShopTradingTab();
    void UpdatePopupsOnAspectChange(float aspect, const std::vector<PairedBarsPositions>& barsPositions);

    FIELDS(PopupsManager, Shared::PopupsManagerBase)

private:
    void OpenDailyRewardsPopup();
};

}  // namespace HubArea
