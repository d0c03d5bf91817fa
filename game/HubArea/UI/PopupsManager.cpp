/*
 * Gives the hub typed access to its popups and hands them what they need from outside. The getters
 * look a popup up by its UI element and dereference the result at once, so the popup must exist
 * before anyone asks for it. LateInit has to run before the shop is used, since it passes on the
 * shop's collaborators. It also ties the inventory's daily rewards button to
 * OpenDailyRewardsPopup, which closes the open popups before it opens the rewards.
 */
#include "game/HubArea/UI/PopupsManager.h"

#include "game/HubArea/UI/Collection/CollectionPopup.h"
#include "game/HubArea/UI/DailyRewards/RewardsPopup.h"
#include "game/HubArea/UI/Inventory/InventoryPopup.h"
#include "game/HubArea/UI/MaterialAdPopup.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/HubArea/UI/SkipTimePopup.h"

namespace HubArea {

using Shared::UIElement;

ConsumablesShopPopup& PopupsManager::GetShopPopup() const {
    return *FindPopup<ConsumablesShopPopup>(UIElement::ShopPopup);
}

CollectionPopup& PopupsManager::GetCollectionPopup() const {
    return *FindPopup<CollectionPopup>(UIElement::CollectionPopup);
}

InventoryPopup& PopupsManager::GetInventoryPopup() const {
    return *FindPopup<InventoryPopup>(UIElement::InventoryPopup);
}

MaterialAdPopup& PopupsManager::GetMaterialAdPopup() const {
    return *FindPopup<MaterialAdPopup>(UIElement::MaterialAdPopup);
}

SkipTimePopup& PopupsManager::GetSkipTimePopup() const {
    return *FindPopup<SkipTimePopup>(UIElement::SkipTimePopup);
}

RewardsPopup& PopupsManager::GetDailyRewardsPopup() const {
    return *FindPopup<RewardsPopup>(UIElement::DailyRewardsPopup);
}

void PopupsManager::LateInit(Shared::CharsProgressionDataHolder& charsProgressData,
                             DailyRewardsHandler& dailyRewardsHandler,
                             TradingItemsHandler& tradingItemsHandler, BarsManager& barsManager,
                             const engine::AssetRef<engine::Texture>& lockSprite) {
    GetShopPopup().Init(charsProgressData, tradingItemsHandler, barsManager);
    GetCollectionPopup().Init(charsProgressData, lockSprite);
    GetDailyRewardsPopup().Init(dailyRewardsHandler);
    GetInventoryPopup().DailyRewardsButton().Clicked.Subscribe(this, &PopupsManager::OpenDailyRewardsPopup);
}

void PopupsManager::UpdateManually() {
    GetShopPopup().UpdateManually();
}

void PopupsManager::OpenDailyRewardsPopup() {
    CloseAllPopups(false);
    TryOpenPopup(UIElement::DailyRewardsPopup);
}

void PopupsManager::ReinitializeShopTradingTab() {
    GetShopPopup().Trading().ShowOffers();
}

void PopupsManager::UpdatePopupsOnAspectChange(float aspect,
                                               const std::vector<PairedBarsPositions>& barsPositions) {
    GetCollectionPopup().UpdateTabButtonsBasedOnAspect(aspect);
    // There is no early exit, so when several entries fit, the last one in the list stays in
    // force. With limits 2.2, 1.8 and 1.4 and an aspect of 1.6, the first two are applied in turn
    // and 1.8 remains. If none fits, the bars stay where they were.
    for (const PairedBarsPositions& each : barsPositions) {
        if (each.maxAspect >= aspect) {
            GetShopPopup().Trading().SetCurrencyBarsPositions(each);
            GetInventoryPopup().Context().SetBarsPositions(each);
        }
    }
}

}  // namespace HubArea
