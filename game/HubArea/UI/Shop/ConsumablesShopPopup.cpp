/*
 * Sells capsules and food for coins and swaps things on a trading page. Init comes before the
 * first opening: it picks the progress and characters of the current area, then builds a button
 * for each capsule kind and food on offer there. A tap on a ware goes through TryBuy, which
 * settles the purchase in the saved data before anything is shown flying into the bag. While that
 * flight lasts, no other purchase goes through. The balance is read from the saved data at each
 * refresh, so no copy of it is kept here.
 */
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"

#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/Shared/Interface/FitRow.h"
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

}  // namespace

// ---- Filling the shelves

void ConsumablesShopPopup::OnCreated() {
    PopupBase::OnCreated();
    // Taps during the closing animation are ignored. A trade reports success with false, because
    // no coins were paid. If it fails while something still flies into the bag, the shopkeeper
    // keeps quiet.
    tradingPage->BoxClicked.Subscribe(this, [this](size_t slot) {
        if (IsClosing()) {
            return;
        }
        if (tradingPage->TryTrade(slot, shopkeeper->Mouth())) {
            shopkeeper->TakeFood();
            PurchaseSuccess.Raise(false);
        } else if (bag->IsReady()) {
            shopkeeper->ShowHowToSwap(tradingPage->CurrencyOf(slot));
        }
    });
    // The tab is captured by value, because the handler lives on after this lambda has returned.
    const auto letOpen = [this](Shared::BaseUIButton& button, Tab tab) {
        button.Clicked.Subscribe(this, [this, tab] {
            OpenShopTab(tab);
            Sound::PlaySound(UISounds::Click, soundsPack);
        });
    };
    letOpen(*capsulesTabButton, Tab::Capsules);
    letOpen(*foodTabButton, Tab::Foods);
    letOpen(*tradingTabButton, Tab::Trading);
    bagButton->Clicked.Subscribe(this, &ConsumablesShopPopup::OnBagButtonClicked);
}

void ConsumablesShopPopup::Init(Shared::CharsProgressionDataHolder& charsProgressData,
                                TradingItemsHandler& tradingItemsHandler, BarsManager& newBarsManager) {
    const auto area = SavedDataManager::Instance().PlayerData().CurrentArea();
    // Progress and characters come first: the capsule buttons built below ask IsSold, which reads
    // the progress.
    progress = &charsProgressData.MergeProgression(area);
    charactersData = charsProgressData.CharactersDataMap().At(area);
    barsManager = newBarsManager;
    engine::RectTransform& bagRect = engine::RectOf(bag->Owner());
    // The bag starts out at its shown height. That has to be remembered before the next line moves
    // it out of sight, or Open would have nowhere to bring it back to.
    bagShowPosY = bagRect.AnchoredPosition().y;
    bagRect.SetAnchoredY(bagHidePosY);
    bag->Init();
    InitCapsuleButtons();
    InitFoodButtons();
    tradingPage->Init(tradingItemsHandler, *bag);
}

void ConsumablesShopPopup::InitCapsuleButtons() {
    for (const Shared::CharacterData& kind : charactersData->Characters()) {
        auto& button = capsuleButtonPrefab->Copy<ShopCapsuleButton>(&*capsulesPage);
        button.Owner().SetName("Shop" + engine::NameOf(kind.type));
        button.Init(kind.type, itemPictures->Of(kind.type), kind.price);
        Offer(button);
        // Capsules react to the press itself, food to a click. A kind that isn't sold yet has a
        // button that is not interactable, so the press ends here.
        button.PressedDown.Subscribe(this, [this, &button] {
            if (button.IsInteractable()) {
                TryBuy(button.Type(), button);
            }
        });
        buyCapsuleButtons.push_back(&button);
    }
    Shared::FitRow(*capsulesPage->Get<engine::LayoutGroup>());
}

void ConsumablesShopPopup::InitFoodButtons() {
    const auto area = SavedDataManager::Instance().PlayerData().CurrentArea();
    for (const FoodType food : foodItemsData->GetFilteredFoodDictionary(area)) {
        auto& button = foodButtonPrefab->Copy<ShopFoodButton>(&foodGrid->Owner());
        button.Owner().SetName("Shop" + engine::NameOf(food));
        button.Init(food,
                    {.hasSpecialOutline = Shared::IsFoodPremium(food),
                     .skeleton = foodFigures,
                     .skinName = Shared::GetFoodSkinName(food)},
                    foodItemsData->foodMap.At(food).price);
        button.OfferFor(Coins());
        button.Clicked.Subscribe(this, [this, &button] { TryBuy(button.Type(), button); });
        buyFoodButtons.push_back(&button);
    }
    // A few stand in the middle of the shelf; more than it holds can be pulled along.
    const float needed = foodGrid->Owner().Get<engine::LayoutGroup>()->PreferredSize().x;
    // A grid 800 wide grows to 1100 if its buttons need that much, but stays at 800 if they need
    // only 500.
    foodGrid->SetWidth(std::max(foodGrid->Size().x, needed));
}

// ---- What can be bought

bool ConsumablesShopPopup::IsSold(PombitType kind) const {
    // A kind goes on sale once it has been raised to an adult in this area.
    return progress->IsTypeUnlocked(kind, Enums::CharProgressState::Adult);
}

// The offer goes first, since ShowYoungOnes reads the state that OfferFor has just set.
void ConsumablesShopPopup::Offer(ShopCapsuleButton& button) const {
    button.OfferFor(Coins(), IsSold(button.Type()));
    button.ShowYoungOnes(SavedDataManager::Instance().CharsData().Blobs().Get(button.Type()));
}

bool ConsumablesShopPopup::HasUnlockedCapsuleToBuy() const {
    return std::ranges::any_of(charactersData->CharacterTypes(),
                               [this](PombitType kind) { return IsSold(kind); });
}

// A price equal to the balance counts as affordable, just as in TryBuy.
bool ConsumablesShopPopup::HasCapsuleToBuy() const {
    return std::ranges::any_of(charactersData->Characters(), [this](const Shared::CharacterData& kind) {
        return kind.price <= Coins() && IsSold(kind.type);
    });
}

void ConsumablesShopPopup::UpdateAllButtons() {
    tradingPage->UpdateButtons();
    UpdateCoinsButtons();
}

// Runs after each purchase as well, because one payment can make other wares too dear.
void ConsumablesShopPopup::UpdateCoinsButtons() {
    for (ShopCapsuleButton* button : buyCapsuleButtons) {
        Offer(*button);
    }
    for (ShopFoodButton* button : buyFoodButtons) {
        button->OfferFor(Coins());
    }
}

// ---- Buying

template <class Item>
void ConsumablesShopPopup::TryBuy(Item item, ShopItemButtonBase& button) {
    if (IsClosing()) {
        return;
    }
    if (Coins() < button.Price()) {
        barsManager->PlayCoinsShortageAnimation();
        button.ShowShortage();
        if (bag->IsReady()) {  // or else a second tap spoils the joy over what was just bought
            shopkeeper->SayTooDear();
        }
        PurchaseFailed.Raise();
        return;
    }
    // The bag is asked first, so that nothing is bought while it can't take another thing. A quick
    // second tap costs no coins.
    if (bag->IsReady() && SavedData::Buy(item, button.Price())) {
        // This is a copy, so the outline vanishes only in the bag and the button keeps its own.
        Shared::ItemGraphicData picture = button.Picture();
        picture.hasSpecialOutline = false;
        bag->AddItem(picture);
        totalCoinsSpent += button.Price();
        // The buttons learn the new balance before the coins fly. PayTo then paints the flying
        // pieces white, and on landing they take the colours of what is left; a refresh after it
        // would dim them in mid-air.
        UpdateCoinsButtons();
        button.PayTo(shopkeeper->Mouth());
        shopkeeper->Sell();
        PurchaseSuccess.Raise(true);
    }
}

void ConsumablesShopPopup::OnBagButtonClicked() {
    // With nothing bought, the bag only clicks. Otherwise it asks to have the shop closed, and the
    // popup does not close itself here.
    if (SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
        Sound::PlaySound(UISounds::Click, soundsPack);
    } else {
        CloseRequested.Raise(Type(), true);
    }
}

// ---- Pages

void ConsumablesShopPopup::OpenShopTab(Tab tab) {
    const bool isTrading = tab == Tab::Trading;
    // The button of the open tab can't be pressed, so a tab is not opened twice in a row by
    // tapping.
    capsulesTabButton->SetInteractable(tab != Tab::Capsules);
    foodTabButton->SetInteractable(tab != Tab::Foods);
    tradingTabButton->SetInteractable(!isTrading);
    capsulesPage->SetActive(tab == Tab::Capsules);
    foodPage->SetActive(tab == Tab::Foods);
    tradingPage->Toggle(isTrading);
    // Coins are of no use for trades, so their bar gives way on that page; Close brings it back.
    barsManager->ToggleBar(Shared::BarTypes::Coins, !isTrading);
    foodGrid->SetAnchoredPosition({0, 0});
    if (isTrading) {
        // No box has been tapped yet, so the first one serves as the example.
        shopkeeper->ShowHowToSwap(tradingPage->CurrencyOf(0));
    }
}

void ConsumablesShopPopup::UpdateManually() {
    // A closed shop needs neither a running clock nor sparkles.
    if (Owner().IsActive()) {
        tradingPage->UpdateClock();
        bag->UpdateManually();
    }
}

// ---- Opening and closing

void ConsumablesShopPopup::OnEnabled() {
    UpdateCoinsButtons();  // somebody may have hatched
    OpenShopTab(Tab::Capsules);
}

void ConsumablesShopPopup::Open() {
    constexpr float BAG_TIME = 0.45f;
    constexpr int VERTICAL = 1;
    PopupBase::Open();
    engine::RectTransform& bagRect = engine::RectOf(bag->Owner());
    // The bag may still be sinking from the last closing; two tweens would pull it both ways.
    bagRect.KillTweens();
    bagRect.TweenAnchored(VERTICAL, bagShowPosY, BAG_TIME).SetEase(engine::Ease::OutBack);
    bagButton->SetInteractable(true);
    // Each visit is counted by itself, and Close reports the sum.
    totalCoinsSpent = 0;
    shopkeeper->Greet();
}

void ConsumablesShopPopup::Close() {
    constexpr float BAG_TIME = 0.35f;
    constexpr int VERTICAL = 1;
    bagButton->SetInteractable(false);
    shopkeeper->SayGoodbye();
    tradingPage->ToggleCurrencyBars(false);
    // The shop may be closed from the trading page, where the coins bar is hidden, and the hub
    // needs it again.
    barsManager->ToggleBar(Shared::BarTypes::Coins, true);
    // The sum covers food as well as capsules, because TryBuy adds both.
    Tracking::TrackingManager::TryTrackCapsuleShopPurchase(totalCoinsSpent);
    PopupBase::Close();
    engine::RectTransform& bagRect = engine::RectOf(bag->Owner());
    bagRect.KillTweens();
    bagRect.TweenAnchored(VERTICAL, bagHidePosY, BAG_TIME);
}

void ConsumablesShopPopup::OnCloseAnimationCompleted() {
    // Emptied only now, so that the things stay in the bag while it slides away.
    bag->Clear();
    tradingPage->HideClock();
}

}  // namespace HubArea
