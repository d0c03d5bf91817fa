#pragma once

#include "game/HubArea/UI/Shop/ShopCapsuleButton.h"
#include "game/HubArea/UI/Shop/ShopFoodButton.h"
#include "game/HubArea/UI/Shop/Shopkeeper.h"
#include "game/HubArea/UI/Shop/TradingPage.h"
#include "game/Shared/Data/CharsProgressionDataHolder.h"
#include "game/Shared/Interface/Popups/PopupBase.h"

namespace HubArea {

/// The shop of an area: capsules and food for coins, and a page for trades. What was bought lies in the saved
/// shop bag at once; the hub brings it when the player closes the shop.
class ConsumablesShopPopup : public Shared::PopupBase {
public:
    engine::Event<void()> PurchaseFailed;  // for lack of coins
    engine::Event<void(bool isPaidWithCoins)> PurchaseSuccess;

    /// All must outlive the popup.
    void Init(Shared::CharsProgressionDataHolder& charsProgressData, TradingItemsHandler& tradingItemsHandler,
              BarsManager& newBarsManager);
    /// In every frame.
    void UpdateManually();

    /// The shopkeeper makes more of it.
    void ExpectFirstVisit(bool isFirst) { shopkeeper->ExpectFirstVisit(isFirst); }

    /// When coins, food or pets have changed.
    void UpdateAllButtons();
    TradingPage& Trading() const { return *tradingPage; }

    /// Whether any kind is sold yet, and whether the player has the coins for one.
    bool HasUnlockedCapsuleToBuy() const;
    bool HasCapsuleToBuy() const;

    void Open() override;
    void Close() override;

    FIELDS(ConsumablesShopPopup, Shared::PopupBase, capsulesPage, foodPage, tradingPage, capsulesTabButton,
           foodTabButton, tradingTabButton, capsuleButtonPrefab, foodButtonPrefab, foodGrid, foodFigures,
           shopkeeper, bagButton, bag, bagHidePosY, foodItemsData, itemPictures, soundsPack)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnOpenAnimationCompleted() override { tradingPage->ShowClock(); }
    void OnCloseAnimationCompleted() override;

private:
    enum class Tab { Capsules, Foods, Trading };
    void OpenShopTab(Tab tab);
    void InitCapsuleButtons();
    void InitFoodButtons();

    bool IsSold(PombitType kind) const;
    void Offer(ShopCapsuleButton& button) const;
    void UpdateCoinsButtons();

    template <class Item>
    void TryBuy(Item item, ShopItemButtonBase& button);
    void OnBagButtonClicked();

    engine::Ref<engine::Object> capsulesPage;
    engine::Ref<engine::Object> foodPage;
    engine::Ref<TradingPage> tradingPage;
    engine::Ref<Shared::BaseUIButton> capsulesTabButton;
    engine::Ref<Shared::BaseUIButton> foodTabButton;
    engine::Ref<Shared::BaseUIButton> tradingTabButton;
    engine::AssetRef<engine::Template> capsuleButtonPrefab;
    engine::AssetRef<engine::Template> foodButtonPrefab;
    engine::Ref<engine::RectTransform> foodGrid;
    engine::AssetRef<engine::SkeletonData> foodFigures;  // a skin for each food
    engine::Ref<Shopkeeper> shopkeeper;
    engine::Ref<Shared::BaseUIButton> bagButton;  // a way out that takes the bag along
    engine::Ref<ShopBag> bag;
    float bagHidePosY = 0;  // its anchored height while the shop is closed
    engine::AssetRef<FoodItemsData> foodItemsData;
    engine::AssetRef<ItemPictures> itemPictures;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;

    Shared::MergeProgressDataManager* progress = nullptr;
    engine::AssetRef<Shared::CharactersData> charactersData;
    engine::Ref<BarsManager> barsManager;
    std::vector<ShopCapsuleButton*> buyCapsuleButtons;
    std::vector<ShopFoodButton*> buyFoodButtons;
    float bagShowPosY = 0;
    int totalCoinsSpent = 0;  // since it was opened
};

}  // namespace HubArea
