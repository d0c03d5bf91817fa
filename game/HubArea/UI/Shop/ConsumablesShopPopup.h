#pragma once

#include "game/HubArea/TradingItemsHandler.h"
#include "game/HubArea/UI/BarsManager.h"
#include "game/HubArea/UI/ItemPictures.h"
#include "game/HubArea/UI/Shop/ShopBag.h"
#include "game/HubArea/UI/Shop/ShopCapsuleButton.h"
#include "game/HubArea/UI/Shop/ShopFoodButton.h"
#include "game/HubArea/UI/Shop/TradingBoxButton.h"
#include "game/HubArea/UI/Shop/TradingResetNotification.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"
#include "game/Shared/Interface/Popups/PopupBase.h"

namespace HubArea {

/// The shop of an area: capsules and food for coins, and four boxes that are paid with food. What was bought
/// lies in the saved shop bag at once; the hub brings it when the player closes the shop.
class ConsumablesShopPopup : public Shared::PopupBase {
public:
    engine::Event<void()> PurchaseFailed;  // for lack of coins
    engine::Event<void(bool isPaidWithCoins)> PurchaseSuccess;

    /// All must outlive the popup.
    void Init(Shared::CharsProgressionDataHolder& charsProgressData,
              TradingItemsHandler& newTradingItemsHandler, BarsManager& newBarsManager);
    /// In every frame.
    void UpdateManually();

    /// When coins, food or pets have changed.
    void UpdateAllButtons();
    /// When the trading boxes were filled anew.
    void InitTradingButtons();

    /// Whether any kind is sold yet, and whether the player has the coins for one.
    bool HasUnlockedCapsuleToBuy() const;
    bool HasCapsuleToBuy() const;

    /// Of the two foods that trades are paid with.
    void SetCurrencyBarsPositions(const PairedBarsPositions& positions);

    void Open() override;
    void Close() override;

    FIELDS(ConsumablesShopPopup, Shared::PopupBase, capsulesPage, foodPage, tradingPage, capsulesTabButton,
           foodTabButton, tradingTabButton, buyCapsuleButtons, foodButtonPrefab, foodGrid, tradingBoxButtons,
           tradingResetNotification, commonCurrencyBar, premiumCurrencyBar, bagButton, bag, bagHidePosY,
           foodItemsData, itemPictures, soundsPack)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnOpenAnimationCompleted() override { tradingResetNotification->Show(); }
    void OnCloseAnimationCompleted() override;

private:
    enum class Tab { Capsules, Foods, Trading };
    void OpenShopTab(Tab tab);

    void InitCapsuleButtons();
    void InitFoodButtons();
    void ShowOffer(int slotId, Shared::ItemGraphicData picture, int price, Enums::FoodType currency);

    ShopItemState StateOf(const ShopCapsuleButton& button) const;
    void UpdateCoinsButtons();
    void UpdateTradingButtons();
    void RefreshCurrencyBars();

    template <class Item>
    void TryBuy(Item item, const ShopItemButtonBase& button);
    void TryTrade(size_t slotId);
    void OnBagButtonClicked();

    engine::Ref<engine::Object> capsulesPage;
    engine::Ref<engine::Object> foodPage;
    engine::Ref<engine::Object> tradingPage;
    engine::Ref<Shared::BaseUIButton> capsulesTabButton;
    engine::Ref<Shared::BaseUIButton> foodTabButton;
    engine::Ref<Shared::BaseUIButton> tradingTabButton;
    std::vector<engine::Ref<ShopCapsuleButton>> buyCapsuleButtons;
    engine::AssetRef<engine::Template> foodButtonPrefab;
    engine::Ref<engine::RectTransform> foodGrid;
    std::vector<engine::Ref<TradingBoxButton>> tradingBoxButtons;  // by the slots of the offers
    engine::Ref<TradingResetNotification> tradingResetNotification;
    engine::Ref<Shared::CurrencyBar> commonCurrencyBar;
    engine::Ref<Shared::CurrencyBar> premiumCurrencyBar;
    engine::Ref<Shared::BaseUIButton> bagButton;  // a way out that takes the bag along
    engine::Ref<ShopBag> bag;
    float bagHidePosY = 0;  // its anchored height while the shop is closed
    engine::AssetRef<FoodItemsData> foodItemsData;
    engine::AssetRef<ItemPictures> itemPictures;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;

    Shared::MergeProgressDataManager* progress = nullptr;
    engine::AssetRef<Shared::CharactersData> charactersData;
    TradingItemsHandler* tradingItemsHandler = nullptr;
    engine::Ref<BarsManager> barsManager;
    std::vector<ShopFoodButton*> buyFoodButtons;
    float bagShowPosY = 0;
    int totalCoinsSpent = 0;  // since it was opened
};

}  // namespace HubArea
