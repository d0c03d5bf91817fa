#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"

#include <ranges>

#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "game/Enums/FoodType.h"
#include "game/Enums/PombitType.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/Transfers.h"
#include "game/Shared/Data/SkinNames.h"
#include "game/Shared/Interface/FitRow.h"
#include "game/Shared/Interface/HopThrice.h"
#include "game/Sound/PlayClip.h"
#include "game/Sound/Sounds.h"
#include "game/Tracking/TrackingManager.h"
#include "game/Utils/CollectionExtensions.h"

namespace HubArea {

using Enums::FoodType;
using SavedData::SavedDataManager;
using Sound::UISounds;

namespace {

int Coins() {
    return SavedDataManager::Instance().PlayerData().Coins();
}

// Whether somebody young is left over for what was just put into the bag.
bool HasTwin(PombitType kind) {
    SavedDataManager& saved = SavedDataManager::Instance();
    const auto inBag = std::ranges::count(saved.RewardsData().shopBag.Capsules(), kind);
    return (saved.CharsData().Blobs().Get(kind) + inBag) % 2 == 0;
}

}  // namespace

// ---- Filling the shelves

void ConsumablesShopPopup::OnCreated() {
    PopupBase::OnCreated();
    tradingPage->BoxClicked.Subscribe(this, [this](size_t slot) {
        if (IsClosing()) {
            return;
        }
        if (tradingPage->TryTrade(slot, Mouth())) {
            ServeCustomer("Fed");
            PurchaseSuccess.Raise(false);
        } else if (bag->IsReady()) {
            ShowHowToSwap(slot);
        }
    });
    for (const Tab tab : {Tab::Capsules, Tab::Foods, Tab::Trading}) {
        ButtonOf(tab).Clicked.Subscribe(this, [this, tab] {
            OpenShopTab(tab);
            if (!FindOffer(tab)) {
                ComfortCustomer();
            }
            Sound::PlaySound(UISounds::Click, soundsPack);
        });
    }
    for (const auto& sample : samples) {
        sample->Clicked.Subscribe(this, [this, &sample] { OpenPageOf(*sample); });
    }
    bagButton->Clicked.Subscribe(this, &ConsumablesShopPopup::OnBagButtonClicked);
}

void ConsumablesShopPopup::Init(Shared::CharsProgressionDataHolder& charsProgressData,
                                TradingItemsHandler& tradingItemsHandler, BarsManager& newBarsManager) {
    const auto area = SavedDataManager::Instance().PlayerData().CurrentArea();
    progress = &charsProgressData.MergeProgression(area);
    charactersData = charsProgressData.CharactersDataMap().At(area);
    barsManager = newBarsManager;
    engine::RectTransform& bagRect = engine::RectOf(bag->Owner());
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
        button.PressedDown.Subscribe(this, [this, &button] {
            button.AnswerTouch();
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
        button.PressedDown.Subscribe(this, [&button] { button.AnswerTouch(); });
        button.Clicked.Subscribe(this, [this, &button] { TryBuy(button.Type(), button); });
        buyFoodButtons.push_back(&button);
    }
    // A few stand in the middle of the shelf; more than it holds can be pulled along.
    const float needed = foodGrid->Owner().Get<engine::LayoutGroup>()->PreferredSize().x;
    foodGrid->SetWidth(std::max(foodGrid->Size().x, needed));
}

// ---- What can be bought

bool ConsumablesShopPopup::IsSold(PombitType kind) const {
    return progress->IsTypeUnlocked(kind, Enums::CharProgressState::Adult);
}

void ConsumablesShopPopup::Offer(ShopCapsuleButton& button) const {
    button.OfferFor(Coins(), IsSold(button.Type()));
    button.ShowYoungOnes(SavedDataManager::Instance().CharsData().Blobs().Get(button.Type()));
}

bool ConsumablesShopPopup::HasUnlockedCapsuleToBuy() const {
    return std::ranges::any_of(charactersData->CharacterTypes(),
                               [this](PombitType kind) { return IsSold(kind); });
}

bool ConsumablesShopPopup::HasCapsuleToBuy() const {
    return std::ranges::any_of(charactersData->Characters(), [this](const Shared::CharacterData& kind) {
        return kind.price <= Coins() && IsSold(kind.type);
    });
}

void ConsumablesShopPopup::UpdateAllButtons() {
    tradingPage->UpdateButtons();
    UpdateCoinsButtons();
}

void ConsumablesShopPopup::UpdateCoinsButtons() {
    for (ShopCapsuleButton* button : buyCapsuleButtons) {
        Offer(*button);
    }
    for (ShopFoodButton* button : buyFoodButtons) {
        button->OfferFor(Coins());
    }
    ShowSamples();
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
            ComfortCustomer();
        }
        PurchaseFailed.Raise();
        return;
    }
    if (bag->IsReady() && SavedData::Buy(item, button.Price())) {
        Shared::ItemGraphicData picture = button.Picture();
        picture.hasSpecialOutline = false;
        bag->AddItem(picture, "Bought", button.Shelf());
        if constexpr (std::is_same_v<Item, PombitType>) {
            bag->ExpectTwin(HasTwin(item));
        }
        totalCoinsSpent += button.Price();
        UpdateCoinsButtons();
        button.PayTo(Mouth());
        constexpr bool IS_PET = std::is_same_v<Item, PombitType>;
        const std::string own = "Sold" + (IS_PET ? "Pet" : engine::NameOf(item));
        ServeCustomer(shopkeeper->Data()->FindAnimation(own) ? own : "Sold");
        if (std::exchange(isFirstVisit, false)) {
            Celebrate();
        }
        PurchaseSuccess.Raise(true);
    }
}

void ConsumablesShopPopup::OnBagButtonClicked() {
    if (SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
        Sound::PlaySound(UISounds::Click, soundsPack);
        bag->Swallow();
    } else {
        CloseRequested.Raise(Type(), true);
    }
}

// ---- Pages

void ConsumablesShopPopup::OpenShopTab(Tab tab) {
    bag->EndScene();
    openTab = tab;
    const bool isTrading = tab == Tab::Trading;
    capsulesTabButton->SetInteractable(tab != Tab::Capsules);
    foodTabButton->SetInteractable(tab != Tab::Foods);
    tradingTabButton->SetInteractable(!isTrading);
    capsulesPage->SetActive(tab == Tab::Capsules);
    foodPage->SetActive(tab == Tab::Foods);
    tradingPage->Toggle(isTrading);
    barsManager->ToggleBar(Shared::BarTypes::Coins, !isTrading);
    foodGrid->SetAnchoredPosition({0, 0});
    ShowSamples();
    for (ShopItemButtonBase* ware : WaresOf(tab)) {
        if (ware->State() == ShopItemState::Inactive) {
            ware->CountMoney();
        }
    }
    if (isTrading) {
        ShowHowToSwap(0);
    }
}

Shared::BaseUIButton& ConsumablesShopPopup::ButtonOf(Tab tab) const {
    return tab == Tab::Capsules ? *capsulesTabButton : tab == Tab::Foods ? *foodTabButton : *tradingTabButton;
}

std::vector<ShopItemButtonBase*> ConsumablesShopPopup::WaresOf(Tab tab) const {
    std::vector<ShopItemButtonBase*> wares;
    const auto add = [&wares](const auto& buttons) {
        for (const auto& each : buttons) {
            wares.push_back(&*each);
        }
    };
    switch (tab) {
        case Tab::Capsules:
            add(buyCapsuleButtons);
            break;
        case Tab::Foods:
            add(buyFoodButtons);
            break;
        case Tab::Trading:
            add(tradingPage->Boxes());
            break;
    }
    return wares;
}

ShopItemButtonBase* ConsumablesShopPopup::FindOffer(Tab tab) const {
    ShopItemButtonBase* best = nullptr;
    for (ShopItemButtonBase* each : WaresOf(tab)) {
        if (each->State() == ShopItemState::Active && (!best || each->IsSurprise() >= best->IsSurprise())) {
            best = each;
        }
    }
    return best;
}

std::vector<ShopItemButtonBase*> ConsumablesShopPopup::FindOffersElsewhere() const {
    std::vector<ShopItemButtonBase*> offers;
    for (const Tab tab : {Tab::Trading, Tab::Capsules}) {
        if (ShopItemButtonBase* best = tab == openTab ? nullptr : FindOffer(tab)) {
            offers.push_back(best);
        }
    }
    if (openTab != Tab::Foods) {
        std::ranges::copy_if(buyFoodButtons | std::views::reverse, std::back_inserter(offers),
                             [](const auto* food) { return food->State() == ShopItemState::Active; });
    }
    return offers;
}

std::optional<ConsumablesShopPopup::Tab> ConsumablesShopPopup::FindBrightestPage() const {
    std::optional<Tab> brightest;
    std::ptrdiff_t most = 0;
    for (const Tab tab : {Tab::Trading, Tab::Capsules, Tab::Foods}) {
        const auto awake =
            std::ranges::count(WaresOf(tab), ShopItemState::Active, &ShopItemButtonBase::State);
        if (awake > most) {
            brightest = tab;
            most = awake;
        }
    }
    return brightest;
}

void ConsumablesShopPopup::ShowSamples() {
    const std::vector<ShopItemButtonBase*> offers = FindOffersElsewhere();
    const size_t places = samples.size() - (openTab == Tab::Trading ? 1 : 0);  // there the clock has the last
    for (size_t i = 0; i < samples.size(); ++i) {
        samples[i]->Show(i < std::min(places, offers.size()) ? offers[i] : nullptr);
    }
}

void ConsumablesShopPopup::OpenPageOf(const ShopSample& sample) {
    for (const Tab tab : {Tab::Trading, Tab::Capsules, Tab::Foods}) {
        if (Utils::Contains(WaresOf(tab), sample.Offer())) {
            OpenShopTab(tab);
            return Sound::PlaySound(UISounds::Click, soundsPack);
        }
    }
}

void ConsumablesShopPopup::LetSamplesHop() {
    for (const auto& sample : samples) {
        if (sample->IsShown()) {
            sample->Hop();
        }
    }
}

void ConsumablesShopPopup::LetOffersHop() {
    for (ShopItemButtonBase* ware : WaresOf(openTab)) {
        if (ware->State() == ShopItemState::Active) {
            ware->Hop();
        }
    }
    LetSamplesHop();
}

void ConsumablesShopPopup::StirSleepers() {
    constexpr double PAUSE = 3.5;
    if (engine::Time::Now() < nextStir) {
        return;
    }
    nextStir = engine::Time::Now() + PAUSE;
    ShowSamples();  // what is offered changes with the clock, too
    const std::vector<ShopItemButtonBase*> wares = WaresOf(openTab);
    if (wares.empty() || FindOffer(openTab)) {
        return;
    }
    sleeper = (sleeper + 1) % wares.size();
    wares[sleeper]->AnswerTouch();
    LetSamplesHop();
}

void ConsumablesShopPopup::ServeCustomer(std::string_view scene) {
    constexpr double LONGEST_SCENE = 6.5;
    shopkeeper->PlayAnew(scene, "Idle");
    nextStir = engine::Time::Now() + LONGEST_SCENE;
}

void ConsumablesShopPopup::ComfortCustomer() {
    if (samples.front()->IsShown()) {
        PlayShopkeeper("ShowsSample");
        LetSamplesHop();
    } else {
        PlayShopkeeper("TooDear");
    }
}

engine::Vec3 ConsumablesShopPopup::Mouth() const {
    constexpr engine::Vec3 PLACE{0, 78, 0};
    return shopkeeper->GetTransform().ToWorld(PLACE);
}

void ConsumablesShopPopup::ShowHowToSwap(size_t slot) {
    shopkeeper->GetSkeleton().HangPicture("apple", tradingPage->CurrencyOf(slot));
    PlayShopkeeper("Swap");
}

void ConsumablesShopPopup::UpdateManually() {
    if (Owner().IsActive()) {
        tradingPage->UpdateClock();
        bag->UpdateManually();
        StirSleepers();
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
    bagRect.KillTweens();
    bagRect.TweenAnchored(VERTICAL, bagShowPosY, BAG_TIME).SetEase(engine::Ease::OutBack);
    bagButton->SetInteractable(true);
    totalCoinsSpent = 0;
    Greet();
}

void ConsumablesShopPopup::Greet() {
    shopkeeper->Play("Hat", false, 1);
    shopkeeper->Play("Waits", true);
    shutter->Owner().SetActive(true);
    const engine::TrackEntryPtr opening = shutter->Play("Opens");
    opening->Reached.Subscribe(this, [this](const std::string&) {
        if (!FindOffer(openTab) && FindBrightestPage()) {
            StartRoutine(TurnToOffers());
        } else {
            WelcomeCustomer();
        }
    });
    opening->Completed.Subscribe(this, [this] { shutter->Owner().SetActive(false); });
}

void ConsumablesShopPopup::WelcomeCustomer() {
    const engine::TrackEntryPtr welcome = shopkeeper->Play(isFirstVisit ? "FirstWelcome" : "Welcome");
    welcome->Reached.Subscribe(this, [this](const std::string&) {
        LetOffersHop();
        if (isFirstVisit) {
            Celebrate();
        }
    });
    welcome->Completed.Subscribe(this, [this] {
        if (const ShopItemButtonBase* best = FindOffer(openTab); best && isFirstVisit) {
            PointAt(*best);
        } else {
            ComfortCustomer();
        }
    });
}

void ConsumablesShopPopup::Celebrate() {
    confetti->Play();
    Sound::PlayClip(cheering, Sound::MixerGroup::UI);
    lights->PlayAnew("Feast", "Idle");
}

void ConsumablesShopPopup::PointAt(const ShopItemButtonBase& ware) {
    const bool isAtLeft = ware.GetRect().Position().x < shopkeeper->GetRect().Position().x;
    ServeCustomer(isAtLeft ? "ShowsLeft" : "ShowsRight");
}

engine::Routine ConsumablesShopPopup::TurnToOffers() {
    constexpr float TIME_TO_WHISPER = 2.6f;  // as "Whispers" tells it
    constexpr float PAUSE = 0.12f;
    constexpr float BEAT = 0.45f;
    constexpr float TAB_HOP = 26;
    ServeCustomer("Whispers");
    // Without a look at the tab, all that stands here would seem to be taken away.
    shopkeeper->Animations().Current(0)->Reached.Subscribe(this, [this](const std::string&) {
        if (const std::optional<Tab> page = FindBrightestPage()) {
            Shared::HopThrice(ButtonOf(*page).GetRect(), 0, TAB_HOP);
        }
    });
    Sound::PlayClip(whispering, Sound::MixerGroup::UI);
    for (float rest = TIME_TO_WHISPER; rest > 0; rest -= engine::Time::Delta()) {
        co_yield engine::NextFrame;
        if (!shopkeeper->IsPlaying("Whispers")) {  // the player has made it do something else
            co_return;
        }
        if (!engine::Touches::All().empty()) {
            ComfortCustomer();
            co_return;
        }
    }
    const std::optional<Tab> page = FindBrightestPage();
    if (!page) {  // the trades have just changed
        co_return;
    }
    OpenShopTab(*page);
    Sound::PlayClip(turning, Sound::MixerGroup::UI);
    ShopItemButtonBase* best = FindOffer(*page);
    float delay = 0;
    for (ShopItemButtonBase* ware : WaresOf(*page)) {
        ware->PlayAppearAnimation(delay, {ware, [ware, best] {
                                              if (ware == best) {
                                                  ware->PlayPulsateAnimation(0, BEAT, true);
                                              }
                                          }});
        delay += PAUSE;
    }
    co_yield engine::NextFrame;  // in which they take their places
    PointAt(*best);
}

void ConsumablesShopPopup::Close() {
    constexpr float BAG_TIME = 0.35f;
    constexpr int VERTICAL = 1;
    bagButton->SetInteractable(false);
    PlayShopkeeper("Goodbye");
    bag->EndScene();
    tradingPage->ToggleCurrencyBars(false);
    barsManager->ToggleBar(Shared::BarTypes::Coins, true);
    Tracking::TrackingManager::TryTrackCapsuleShopPurchase(totalCoinsSpent);
    PopupBase::Close();
    engine::RectTransform& bagRect = engine::RectOf(bag->Owner());
    bagRect.KillTweens();
    bagRect.TweenAnchored(VERTICAL, bagHidePosY, BAG_TIME);
}

void ConsumablesShopPopup::OnCloseAnimationCompleted() {
    bag->Clear();
    tradingPage->HideClock();
}

}  // namespace HubArea
