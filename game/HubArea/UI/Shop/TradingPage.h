#pragma once

#include "game/HubArea/Trade/TradingItemsHandler.h"
#include "game/HubArea/UI/BarsManager.h"
#include "game/HubArea/UI/ItemPictures.h"
#include "game/HubArea/UI/Shop/ShopBag.h"
#include "game/HubArea/UI/Shop/TradingBoxButton.h"
#include "game/HubArea/UI/Shop/TradingResetNotification.h"

namespace HubArea {

/// The page of the shop on which capsules are paid with food: four boxes with offers, a clock that tells when
/// they change, and the bars of the two foods that count. The shop's popup drives it.
class TradingPage : public engine::Component {
public:
    engine::Event<void(size_t slot)> BoxClicked;

    /// Both must outlive the page. What was traded flies into the bag.
    void Init(TradingItemsHandler& newOffers, ShopBag& newBag);
    /// When the boxes were filled anew.
    void ShowOffers();
    /// When the player's food has changed.
    void UpdateButtons();
    /// In every frame in which the shop is open.
    void UpdateClock();

    /// The food flies to whoever takes it. Tells the player when there is not enough.
    bool TryTrade(size_t slot, engine::Vec3 mouth);

    /// What the offer in a box is paid with.
    engine::AssetRef<engine::Texture> CurrencyOf(size_t slot) const;

    /// Shows the page and the bars, or hides both.
    void Toggle(bool isShown);
    void ToggleCurrencyBars(bool areShown);
    void SetCurrencyBarsPositions(const PairedBarsPositions& positions);
    void ShowClock() { resetNotification->Show(); }
    void HideClock() { resetNotification->Hide(); }

    FIELDS(TradingPage, engine::Component, boxes, resetNotification, commonCurrencyBar, premiumCurrencyBar,
           itemPictures, soundsPack)

protected:
    void OnCreated() override;

private:
    void ShowOffer(const SavedData::TradingItemDataBase& offer, Shared::ItemGraphicData picture);

    std::vector<engine::Ref<TradingBoxButton>> boxes;  // by the slots of the offers
    engine::Ref<TradingResetNotification> resetNotification;
    engine::Ref<Shared::CurrencyBar> commonCurrencyBar;
    engine::Ref<Shared::CurrencyBar> premiumCurrencyBar;
    engine::AssetRef<ItemPictures> itemPictures;
    engine::AssetRef<Sound::UISoundsPackData> soundsPack;

    TradingItemsHandler* offers = nullptr;
    engine::Ref<ShopBag> bag;
};

}  // namespace HubArea
