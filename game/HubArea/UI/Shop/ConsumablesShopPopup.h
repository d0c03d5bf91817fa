#pragma once

#include "game/HubArea/UI/Shop/ShopCapsuleButton.h"
#include "game/HubArea/UI/Shop/ShopFoodButton.h"
#include "game/HubArea/UI/Shop/ShopSample.h"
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

    /// For whoever comes next the shopkeeper has waited long, and there is a feast.
    void ExpectFirstVisit(bool isFirst) { isFirstVisit = isFirst; }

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
           shopkeeper, shutter, lights, confetti, samples, bagButton, bag, bagHidePosY, foodItemsData,
           itemPictures, soundsPack, whispering, turning, cheering)

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnOpenAnimationCompleted() override { tradingPage->ShowClock(); }
    void OnCloseAnimationCompleted() override;

private:
    enum class Tab { Capsules, Foods, Trading };
    void OpenShopTab(Tab tab);
    Shared::BaseUIButton& ButtonOf(Tab tab) const;
    std::vector<ShopItemButtonBase*> WaresOf(Tab tab) const;
    /// The best one that the player can have.
    ShopItemButtonBase* FindOffer(Tab tab) const;
    /// What the player can have on the other pages: first of all a swap, which may bring something new.
    std::vector<ShopItemButtonBase*> FindOffersElsewhere() const;
    /// Where the player can have most; none when he can have nothing.
    std::optional<Tab> FindBrightestPage() const;
    /// They stand on the counter.
    void ShowSamples();
    void OpenPageOf(const ShopSample& sample);
    void LetSamplesHop();
    /// All that can be had, on the open page and on the counter: here we are!
    void LetOffersHop();
    /// Meanwhile those who must wait pass the time, one after the other.
    void StirSleepers();

    void InitCapsuleButtons();
    void InitFoodButtons();

    bool IsSold(PombitType kind) const;
    void Offer(ShopCapsuleButton& button) const;
    void UpdateCoinsButtons();

    /// Where the shopkeeper's mouth is, into which all goes that is paid.
    engine::Vec3 Mouth() const;
    /// With the food that this box costs.
    void ShowHowToSwap(size_t slot);
    /// Who has not enough for one thing is shown what there is instead.
    void ComfortCustomer();
    /// The shutter goes up, and then the shopkeeper.
    void Greet();
    void WelcomeCustomer();
    /// A first visit, and what is bought then.
    void Celebrate();
    void PointAt(const ShopItemButtonBase& ware);
    /// For somebody with little money, before whom all would sleep: psst! He may touch something first.
    engine::Routine TurnToOffers();
    void PlayShopkeeper(std::string_view scene) { shopkeeper->PlayOnce(scene, "Idle"); }
    /// From its beginning even if it plays: it goes with the scene of what was bought.
    void ServeCustomer(std::string_view scene);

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
    engine::Ref<engine::SkeletonGraphic> shopkeeper;     // shows how things go
    engine::Ref<engine::SkeletonGraphic> shutter;        // hides the stall until it goes up
    engine::Ref<engine::SkeletonGraphic> lights;         // of the awning
    engine::Ref<engine::ParticleSystem> confetti;        // for a first visit
    std::vector<engine::Ref<ShopSample>> samples;        // the best comes first
    engine::Ref<Shared::BaseUIButton> bagButton;         // a way out that takes the bag along
    engine::Ref<ShopBag> bag;
    float bagHidePosY = 0;  // its anchored height while the shop is closed
    engine::AssetRef<FoodItemsData> foodItemsData;
    engine::AssetRef<ItemPictures> itemPictures;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;
    Sound::Clip whispering;  // keeps time with the shopkeeper's "Whispers"
    Sound::Clip turning;     // and what comes then
    Sound::Clip cheering;    // with the confetti

    Shared::MergeProgressDataManager* progress = nullptr;
    engine::AssetRef<Shared::CharactersData> charactersData;
    engine::Ref<BarsManager> barsManager;
    std::vector<ShopCapsuleButton*> buyCapsuleButtons;
    std::vector<ShopFoodButton*> buyFoodButtons;
    Tab openTab{};
    double nextStir = 0;
    size_t sleeper = 0;  // whose turn it was last
    float bagShowPosY = 0;
    int totalCoinsSpent = 0;  // since it was opened
    bool isFirstVisit = false;
};

}  // namespace HubArea
