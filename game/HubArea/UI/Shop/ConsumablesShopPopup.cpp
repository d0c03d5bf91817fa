#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"

#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/Sound/Sounds.h"
#include "game/Tracking/TrackingManager.h"

namespace HubArea {

using Enums::FoodType;
using SavedData::SavedDataManager;
using Sound::UISounds;

namespace {

int Coins() {
    return SavedDataManager::Instance().PlayerData().Coins();
}

int AmountOf(FoodType food) {
    return SavedDataManager::Instance().HubData().food.GetInventoryFoodAmount(food);
}

ShopItemState StateFor(int money, int price) {
    return money < price ? ShopItemState::Inactive : ShopItemState::Active;
}

}  // namespace

// ---- Filling the shelves

void ConsumablesShopPopup::OnCreated() {
    PopupBase::OnCreated();
    for (const auto& button : buyCapsuleButtons) {
        button->PressedDown.Subscribe(this, [this, &button] {
            if (button->IsInteractable()) {
                TryBuy(button->Type(), *button);
            }
        });
    }
    for (size_t slot = 0; slot < tradingBoxButtons.size(); ++slot) {
        tradingBoxButtons[slot]->Clicked.Subscribe(this, [this, slot] { TryTrade(slot); });
    }
    const auto bind = [this](Shared::BaseUIButton& button, Tab tab) {
        button.Clicked.Subscribe(this, [this, tab] {
            OpenShopTab(tab);
            Sound::PlaySound(UISounds::Click, soundsPack);
        });
    };
    bind(*capsulesTabButton, Tab::Capsules);
    bind(*foodTabButton, Tab::Foods);
    bind(*tradingTabButton, Tab::Trading);
    bagButton->Clicked.Subscribe(this, &ConsumablesShopPopup::OnBagButtonClicked);
}

void ConsumablesShopPopup::Init(Shared::CharsProgressionDataHolder& charsProgressData,
                                TradingItemsHandler& newTradingItemsHandler, BarsManager& newBarsManager) {
    const auto area = SavedDataManager::Instance().PlayerData().CurrentArea();
    progress = &charsProgressData.MergeProgression(area);
    charactersData = charsProgressData.CharactersDataMap().At(area);
    tradingItemsHandler = &newTradingItemsHandler;
    barsManager = newBarsManager;
    engine::RectTransform& bagRect = engine::RectOf(bag->Owner());
    bagShowPosY = bagRect.AnchoredPosition().y;
    bagRect.SetAnchoredY(bagHidePosY);
    bag->Init();
    InitCapsuleButtons();
    InitFoodButtons();
    InitTradingButtons();
}

void ConsumablesShopPopup::InitCapsuleButtons() {
    const auto& kinds = charactersData->Characters();
    for (size_t i = 0; i < buyCapsuleButtons.size(); ++i) {
        ShopCapsuleButton& button = *buyCapsuleButtons[i];
        if (i < kinds.size()) {
            button.Init(kinds[i].type, itemPictures->Of(kinds[i].type), kinds[i].price);
            button.SetState(StateOf(button));
        } else {
            button.SetState(ShopItemState::Disabled);
        }
    }
}

void ConsumablesShopPopup::InitFoodButtons() {
    const auto area = SavedDataManager::Instance().PlayerData().CurrentArea();
    for (const FoodType food : foodItemsData->GetFilteredFoodDictionary(area)) {
        auto& button = foodButtonPrefab->Copy<ShopFoodButton>(&foodGrid->Owner());
        const int price = foodItemsData->foodMap.At(food).price;
        button.Init(food, itemPictures->Of(food), price);
        button.SetState(StateFor(Coins(), price));
        button.Clicked.Subscribe(this, [this, &button] { TryBuy(button.Type(), button); });
        buyFoodButtons.push_back(&button);
    }
}

void ConsumablesShopPopup::InitTradingButtons() {
    for (const auto& button : tradingBoxButtons) {
        button->SetState(ShopItemState::Unavailable);
    }
    const SavedData::TradingItemsDataContainer& offers = tradingItemsHandler->GetTradingItemsData();
    for (const auto& offer : offers.characterCapsules) {
        ShowOffer(offer.slotId, itemPictures->Of(offer.pombitType), offer.price, offer.currency);
    }
    for (const auto& offer : offers.clothingCapsules) {
        ShowOffer(offer.slotId, itemPictures->Of(offer.capsuleType, offer.clothType), offer.price,
                  offer.currency);
    }
    commonCurrencyBar->SetIcon(itemPictures->Of(offers.commonCurrencyType).sprite);
    premiumCurrencyBar->SetIcon(itemPictures->Of(offers.premiumCurrencyType).sprite);
    RefreshCurrencyBars();
}

void ConsumablesShopPopup::ShowOffer(int slotId, Shared::ItemGraphicData picture, int price,
                                     FoodType currency) {
    constexpr int FIRST_PREMIUM_SLOT = 2;
    TradingBoxButton& button = *tradingBoxButtons.at(static_cast<size_t>(slotId));
    button.Init({.picture = std::move(picture),
                 .price = price,
                 .currency = currency,
                 .currencySprite = itemPictures->Of(currency).sprite,
                 .isPremium = slotId >= FIRST_PREMIUM_SLOT});
    button.SetState(StateFor(AmountOf(currency), price));
}

// ---- What can be bought

ShopItemState ConsumablesShopPopup::StateOf(const ShopCapsuleButton& button) const {
    return progress->IsTypeUnlocked(button.Type(), Enums::CharProgressState::Adult)
               ? StateFor(Coins(), button.Price())
               : ShopItemState::Unavailable;
}

bool ConsumablesShopPopup::HasUnlockedCapsuleToBuy() const {
    return std::ranges::any_of(charactersData->CharacterTypes(), [this](PombitType kind) {
        return progress->IsTypeUnlocked(kind, Enums::CharProgressState::Adult);
    });
}

bool ConsumablesShopPopup::HasCapsuleToBuy() const {
    return std::ranges::any_of(charactersData->Characters(), [this](const Shared::CharacterData& kind) {
        return kind.price <= Coins() && progress->IsTypeUnlocked(kind.type, Enums::CharProgressState::Adult);
    });
}

void ConsumablesShopPopup::UpdateAllButtons() {
    UpdateCoinsButtons();
    UpdateTradingButtons();
}

void ConsumablesShopPopup::UpdateCoinsButtons() {
    for (const auto& button : buyCapsuleButtons) {
        if (button->State() != ShopItemState::Disabled) {
            button->SetState(StateOf(*button));
        }
    }
    for (ShopFoodButton* button : buyFoodButtons) {
        button->SetState(StateFor(Coins(), button->Price()));
    }
}

void ConsumablesShopPopup::UpdateTradingButtons() {
    for (const auto& button : tradingBoxButtons) {
        if (button->HasAnyReward()) {
            button->SetState(StateFor(AmountOf(button->Currency()), button->Price()));
        }
    }
    RefreshCurrencyBars();
}

void ConsumablesShopPopup::RefreshCurrencyBars() {
    const SavedData::TradingItemsDataContainer& offers = tradingItemsHandler->GetTradingItemsData();
    commonCurrencyBar->SetAmount(AmountOf(offers.commonCurrencyType));
    premiumCurrencyBar->SetAmount(AmountOf(offers.premiumCurrencyType));
}

void ConsumablesShopPopup::SetCurrencyBarsPositions(const PairedBarsPositions& positions) {
    commonCurrencyBar->GetRect().SetAnchoredPosition(positions.left);
    premiumCurrencyBar->GetRect().SetAnchoredPosition(positions.right);
}

// ---- Buying

template <class Item>
void ConsumablesShopPopup::TryBuy(Item item, const ShopItemButtonBase& button) {
    if (IsClosing()) {
        return;
    }
    if (Coins() < button.Price()) {
        barsManager->PlayCoinsShortageAnimation();
        PurchaseFailed.Raise();
        return;
    }
    if (bag->IsReady() && SavedData::Buy(item, button.Price())) {
        bag->AddItem(button.Picture());
        totalCoinsSpent += button.Price();
        UpdateCoinsButtons();
        PurchaseSuccess.Raise(true);
    }
}

void ConsumablesShopPopup::TryTrade(size_t slotId) {
    TradingBoxButton& button = *tradingBoxButtons[slotId];
    if (IsClosing()) {
        return;
    }
    if (AmountOf(button.Currency()) < button.Price()) {
        const bool isCommon =
            button.Currency() == tradingItemsHandler->GetTradingItemsData().commonCurrencyType;
        (isCommon ? commonCurrencyBar : premiumCurrencyBar)->PlayNotEnoughAnimation();
        Sound::PlaySound(UISounds::NotEnoughCurrency, soundsPack);
        return;
    }
    if (bag->IsReady() && tradingItemsHandler->TryTrade(static_cast<int>(slotId))) {
        bag->AddItem(button.Picture());
        button.SetState(ShopItemState::Unavailable);
        UpdateTradingButtons();
        PurchaseSuccess.Raise(false);
    }
}

void ConsumablesShopPopup::OnBagButtonClicked() {
    if (SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
        Sound::PlaySound(UISounds::Click, soundsPack);
    } else {
        CloseRequested.Raise(Type(), true);
    }
}

// ---- Pages

void ConsumablesShopPopup::OpenShopTab(Tab tab) {
    const bool isTrading = tab == Tab::Trading;
    capsulesTabButton->SetInteractable(tab != Tab::Capsules);
    foodTabButton->SetInteractable(tab != Tab::Foods);
    tradingTabButton->SetInteractable(!isTrading);
    capsulesPage->SetActive(tab == Tab::Capsules);
    foodPage->SetActive(tab == Tab::Foods);
    tradingPage->SetActive(isTrading);
    commonCurrencyBar->Owner().SetActive(isTrading);
    premiumCurrencyBar->Owner().SetActive(isTrading);
    commonCurrencyBar->SetInteractable(false);
    premiumCurrencyBar->SetInteractable(false);
    barsManager->ToggleBar(Shared::BarTypes::Coins, !isTrading);
    foodGrid->SetAnchoredPosition({0, 0});
    if (isTrading) {
        UpdateTradingButtons();
    }
}

void ConsumablesShopPopup::UpdateManually() {
    if (Owner().IsActive()) {
        tradingResetNotification->SetTime(tradingItemsHandler->GetSecondsLeftToRefresh(),
                                          tradingItemsHandler->GetRefreshProgress());
    }
}

// ---- Opening and closing

void ConsumablesShopPopup::OnEnabled() {
    OpenShopTab(Tab::Capsules);
}

void ConsumablesShopPopup::Open() {
    constexpr float BAG_TIME = 0.45f;
    constexpr int VERTICAL = 1;
    PopupBase::Open();
    engine::RectTransform& bagRect = engine::RectOf(bag->Owner());
    bagRect.KillTweens();
    bagRect.TweenAnchored(VERTICAL, bagShowPosY, BAG_TIME).SetEase(engine::Ease::OutBack);
    bagButton->SetInteractable(true);
    totalCoinsSpent = 0;
}

void ConsumablesShopPopup::Close() {
    constexpr float BAG_TIME = 0.35f;
    constexpr int VERTICAL = 1;
    bagButton->SetInteractable(false);
    commonCurrencyBar->Owner().SetActive(false);
    premiumCurrencyBar->Owner().SetActive(false);
    barsManager->ToggleBar(Shared::BarTypes::Coins, true);
    Tracking::TrackingManager::TryTrackCapsuleShopPurchase(totalCoinsSpent);
    PopupBase::Close();
    engine::RectTransform& bagRect = engine::RectOf(bag->Owner());
    bagRect.KillTweens();
    bagRect.TweenAnchored(VERTICAL, bagHidePosY, BAG_TIME);
}

void ConsumablesShopPopup::OnCloseAnimationCompleted() {
    bag->Clear();
    tradingResetNotification->Hide();
}

}  // namespace HubArea
