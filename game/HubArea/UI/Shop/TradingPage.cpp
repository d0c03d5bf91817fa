/*
 * Fills the trading boxes with the saved offers and carries out trades paid with food. Init stores
 * the handler and the bag and calls ShowOffers, which fills the boxes and then runs UpdateButtons
 * to weigh the player's food against them. Offers and amounts are read anew from the handler and
 * the saved data, so UpdateButtons must be called when the food changes. Apart from ShowOffers,
 * the methods that use the handler need Init first.
 */
#include "game/HubArea/UI/Shop/TradingPage.h"

#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using Enums::FoodType;

namespace {

int AmountOf(FoodType food) {
    return SavedData::SavedDataManager::Instance().HubData().food.GetInventoryFoodAmount(food);
}

}  // namespace

void TradingPage::OnCreated() {
    for (size_t slot = 0; slot < boxes.size(); ++slot) {
        // The slot is captured by value, so each box reports its own index.
        boxes[slot]->Clicked.Subscribe(this, [this, slot] { BoxClicked.Raise(slot); });
    }
}

void TradingPage::Init(TradingItemsHandler& newOffers, ShopBag& newBag) {
    offers = &newOffers;
    bag = newBag;
    ShowOffers();
}

// ---- Offers

void TradingPage::ShowOffers() {
    if (!offers) {
        return;  // the hub's content is still on its way
    }
    for (const auto& box : boxes) {
        // A slot without a saved offer stays sold out, since ShowOffer touches only the slots it
        // is given.
        box->SetState(ShopItemState::Unavailable);
    }
    const SavedData::TradingItemsDataContainer& data = offers->GetTradingItemsData();
    for (const auto& offer : data.characterCapsules) {
        ShowOffer(offer, itemPictures->Of(offer.pombitType));
    }
    for (const auto& offer : data.clothingCapsules) {
        ShowOffer(offer, itemPictures->Of(offer.capsuleType, offer.clothType));
    }
    commonCurrencyBar->SetIcon(itemPictures->Of(data.commonCurrencyType).sprite);
    premiumCurrencyBar->SetIcon(itemPictures->Of(data.premiumCurrencyType).sprite);
    UpdateButtons();
    // Offers that are filled in while nobody can see the page neither ring nor sound.
    if (IsRunning()) {
        resetNotification->Ring();
        Sound::PlaySound(Sound::UISounds::OpenShop, soundsPack);
    }
}

void TradingPage::ShowOffer(const SavedData::TradingItemDataBase& offer, Shared::ItemGraphicData picture) {
    // The lower half of the slots is common: with a maximum of 4, slots 0 and 1 are common, 2 and
    // 3 premium.
    constexpr int FIRST_PREMIUM_SLOT = TradingItemsHandler::MAX_TRADING_ITEMS / 2;
    // The cast turns a negative slot into a huge number, so this one comparison rejects -1 as well
    // as a slot past the last box.
    if (static_cast<size_t>(offer.slotId) >= boxes.size()) {
        return;  // a damaged save
    }
    TradingBoxButton& box = *boxes[static_cast<size_t>(offer.slotId)];
    box.Init({.picture = std::move(picture),
              .price = offer.price,
              .currency = offer.currency,
              .currencySprite = itemPictures->Of(offer.currency).sprite,
              .isPremium = offer.slotId >= FIRST_PREMIUM_SLOT});
    // Init has to come first, as it sets the price that this amount is held against.
    box.OfferFor(AmountOf(offer.currency));
}

void TradingPage::UpdateButtons() {
    for (const auto& box : boxes) {
        // Sold-out boxes are passed over and stay as they are, however much food the player has.
        if (box->HasAnyReward()) {
            box->OfferFor(AmountOf(box->Currency()));
        }
    }
    const SavedData::TradingItemsDataContainer& data = offers->GetTradingItemsData();
    const auto update = [this](Shared::CurrencyBar& bar, FoodType food) {
        constexpr engine::Color NOT_WANTED{1, 1, 1, 0.4f};
        // A bar stays bright while at least one open box asks for its food. When the last of these
        // is traded, the bar fades to an alpha of 0.4.
        const bool isWanted = std::ranges::any_of(
            boxes, [food](const auto& box) { return box->HasAnyReward() && box->Currency() == food; });
        bar.SetAmount(AmountOf(food));
        bar.Get<engine::Image>()->tint = isWanted ? engine::WHITE : NOT_WANTED;
    };
    update(*commonCurrencyBar, data.commonCurrencyType);
    update(*premiumCurrencyBar, data.premiumCurrencyType);
}

engine::AssetRef<engine::Texture> TradingPage::CurrencyOf(size_t slot) const {
    const TradingBoxButton& box = *boxes[slot];
    // A sold-out box may still hold the food of its last offer, so the common one is used in its
    // place.
    return itemPictures
        ->Of(box.HasAnyReward() ? box.Currency() : offers->GetTradingItemsData().commonCurrencyType)
        .sprite;
}

void TradingPage::UpdateClock() {
    resetNotification->SetTime(offers->GetSecondsLeftToRefresh(), offers->GetRefreshProgress());
}

bool TradingPage::TryTrade(size_t slot, engine::Vec3 mouth) {
    TradingBoxButton& box = *boxes[slot];
    // With a price of 5, having 4 ends here and having 5 goes on. Nothing has been traded yet at
    // this point.
    if (AmountOf(box.Currency()) < box.Price()) {
        const bool isCommon = box.Currency() == offers->GetTradingItemsData().commonCurrencyType;
        (isCommon ? commonCurrencyBar : premiumCurrencyBar)->PlayNotEnoughAnimation();
        box.ShowShortage();
        // What was just bought is paid with only when it is at home, and for that the bag must be taken.
        if (Utils::Contains(SavedData::SavedDataManager::Instance().RewardsData().shopBag.Food(),
                            box.Currency())) {
            bag->CallAttention();
        }
        Sound::PlaySound(Sound::UISounds::NotEnoughCurrency, soundsPack);
        return false;
    }
    // The bag is asked first, and the short circuit matters: the handler must not complete a trade
    // whose ware the bag can't take.
    if (!bag->IsReady() || !offers->TryTrade(static_cast<int>(slot))) {
        return false;
    }
    bag->AddItem(box.Picture());
    // The state comes before PayTo, because it hides the capsule and PayTo shows it again for the
    // flight. UpdateButtons follows last, so that the bars count this box as sold.
    box.SetState(ShopItemState::Unavailable);
    box.PayTo(mouth);
    UpdateButtons();
    return true;
}

// ---- What is seen

void TradingPage::Toggle(bool isShown) {
    Owner().SetActive(isShown);
    ToggleCurrencyBars(isShown);
    if (isShown) {
        // The food may have changed while the page was hidden.
        UpdateButtons();
    }
}

void TradingPage::ToggleCurrencyBars(bool areShown) {
    for (const auto& bar : {commonCurrencyBar, premiumCurrencyBar}) {
        bar->Owner().SetActive(areShown);
        bar->SetInteractable(false);
    }
}

void TradingPage::SetCurrencyBarsPositions(const PairedBarsPositions& positions) {
    commonCurrencyBar->GetRect().SetAnchoredPosition(positions.left);
    premiumCurrencyBar->GetRect().SetAnchoredPosition(positions.right);
}

}  // namespace HubArea
