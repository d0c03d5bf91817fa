#include "game/HubArea/UI/UIManager.h"

#include "engine/base/Time.h"
#include "game/HubArea/UI/Collection/CollectionPopup.h"
#include "game/HubArea/UI/DailyRewards/RewardsPopup.h"
#include "game/HubArea/UI/Inventory/InventoryPopup.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/HubArea/UI/SkipTimePopup.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using SavedData::SavedDataManager;
using Shared::BarTypes;
using Shared::UIElement;
using Shared::UIState;
using Sound::HubUISound;
using Sound::UISounds;

// ---- Setting up

void UIManager::OnCreated() {
    UIManagerBase::OnCreated();
    Buttons().Claw().Clicked.Subscribe(this, &UIManager::OnClawButtonClicked);
    Buttons().Map().Clicked.Subscribe(this, &UIManager::OnMapButtonClicked);
    Buttons().Shop().Clicked.Subscribe(this, &UIManager::OpenShopPopup);
    Buttons().Collection().Clicked.Subscribe(this, &UIManager::OpenCollectionPopup);
    Bars().MaterialsBarClicked.Subscribe(this, &UIManager::OpenMaterialAdPopup);
    mergeProgressBar->BarClicked.Subscribe(this, &UIManager::OpenCollectionPopup);
    Popups().GetShopPopup().PurchaseSuccess.Subscribe(this, &UIManager::ProcessPurchasedItemInShop);
    Popups().GetShopPopup().PurchaseFailed.Subscribe(this, &UIManager::OpenCoinsAdPopup);
    Popups().GetInventoryPopup().Context().ItemClicked.Subscribe(
        this, [this](SortedItem item) { InventoryItemClicked.Raise(item); });
    Popups().GetDailyRewardsPopup().DailyRewardUnlocked.Subscribe(this, &UIManager::ShowUnlockedDailyReward);
}

void UIManager::Init(Effects::HubAreaEffectManager& effects, CameraMove& camera,
                     engine::Callback<bool()> newIsAnySequencePlaying, float maxEnergyAccumulation) {
    UIManagerBase::Init(maxEnergyAccumulation);
    maxAccumulatedEnergy = maxEnergyAccumulation;
    cameraMove = camera;
    isAnySequencePlaying = std::move(newIsAnySequencePlaying);
    Bars().Init(effects, SoundsPack());
    UpdateSequenceStatus();
    Buttons().Claw().Init();
    Buttons().UpdateShopButton();
    Buttons().UpdateMapButton();
}

void UIManager::LateInit(Shared::CharsProgressionDataHolder& charsProgressData, const ToysData& toysData,
                         DailyRewardsHandler& dailyRewardsHandler, TradingItemsHandler& tradingItemsHandler,
                         const engine::AssetRef<engine::Texture>& lockSprite) {
    const auto area = SavedDataManager::Instance().PlayerData().CurrentArea();
    Popups().LateInit(charsProgressData, dailyRewardsHandler, tradingItemsHandler, Bars(), lockSprite);
    mergeProgressBar->Init(charsProgressData.MergeProgression(area), lockSprite);
    unlockedObjectPopup->Init(charsProgressData, toysData);
}

void UIManager::UpdateResizableAssetsBasedOnAspect() {
    UIManagerBase::UpdateResizableAssetsBasedOnAspect();
    Popups().UpdatePopupsOnAspectChange(CurrentAspect(), Bars().CustomPairedBarsPositions());
    if (cameraMove) {
        cameraMove->UpdateCameraBounds();
    }
}

void UIManager::UpdateSequenceStatus() {
    Buttons().isAnySequenceShown = Bars().isAnySequenceShown = isAnySequencePlaying();
    Bars().UpdateBarsInteractability();
}

// ---- Every frame

void UIManager::UpdateManually(bool newAreAllAdultsUnlocked, bool isTutorialActive) {
    areAllAdultsUnlocked = newAreAllAdultsUnlocked;
    UpdateClawHint(isTutorialActive);
    Popups().UpdateManually();
}

void UIManager::UpdateClawHint(bool isTutorialActive) {
    constexpr float TIME_BEFORE_HINT = 5;
    if (areAllAdultsUnlocked || isTutorialActive || !HasReachedMaxEnergy() || IsHintVisible() ||
        IsAnyPopupOpen()) {
        return;
    }
    clawHintTime += engine::Time::Delta();
    if (clawHintTime >= TIME_BEFORE_HINT) {
        ShowHintOverClaw(false);
        clawHintTime = 0;
    }
}

// ---- All of it

void UIManager::ShowUI() {
    UIManagerBase::ShowUI();
    ToggleBars(true);
    UpdateShopState();
    Buttons().ShowButtons();
    Buttons().Claw().Unlock(HasReachedMaxEnergy());
}

void UIManager::HideUI(const std::vector<UIElement>& ignoredTypes) {
    const auto isIgnored = [&](UIElement element) {
        return std::ranges::find(ignoredTypes, element) != ignoredTypes.end();
    };
    if (!isIgnored(UIElement::UnlockedObjectPopup)) {
        unlockedObjectPopup->Hide();
    }
    if (!isIgnored(UIElement::Buttons)) {
        Buttons().HideButtons();
    }
    ToggleBars(false);
    mergeProgressBar->Hide(0);
    UIManagerBase::HideUI(ignoredTypes);
}

void UIManager::ToggleBars(bool isEnabled) {
    if (isEnabled) {
        UpdateSequenceStatus();
    }
    Bars().Toggle(isEnabled);
}

// ---- Battery and claw button

bool UIManager::HasReachedMaxEnergy() const {
    const int energy = SavedDataManager::Instance().HubData().energy.AccumulatedEnergy();
    return maxAccumulatedEnergy <= static_cast<float>(energy);
}

void UIManager::UpdateBattery(float charge) {
    const SavedData::AreaEnergy& saved = SavedDataManager::Instance().HubData().energy;
    const int unitsBefore = saved.AccumulatedEnergy();
    FindBattery()->UpdateEnergyProgress(charge);
    if (saved.AccumulatedEnergy() > unitsBefore) {
        unitsBefore == 0 ? Sound::PlaySound(HubUISound::ClawButtonActivate, hubSoundsPack)
                         : Sound::PlaySound(UISounds::GainEnergy, SoundsPack());
    }
    Buttons().Claw().TryPlayHint(HasReachedMaxEnergy());
    TryPlayFullEnergySound();
}

void UIManager::RestoreBatteryBars(int amount) {
    FindBattery()->AddEnergyAmount(amount);
    Sound::PlaySound(HubUISound::ClawButtonActivate, hubSoundsPack);
    Buttons().Claw().TryPlayHint(HasReachedMaxEnergy());
}

void UIManager::UnlockClawButton() {
    TryPlayFullEnergySound();
    Buttons().Claw().Unlock(HasReachedMaxEnergy());
}

void UIManager::DisableClawButton() {
    Buttons().Claw().Disable(HasReachedMaxEnergy());
    fullEnergySound.Stop();
    HideHint();
}

void UIManager::TryPlayFullEnergySound() {
    if (HasReachedMaxEnergy() && !areAllAdultsUnlocked && !fullEnergySound.IsPlaying()) {
        fullEnergySound = Sound::PlayCustomizableSound(HubUISound::EnergyFull, hubSoundsPack);
    }
}

void UIManager::OnClawButtonClicked() {
    ClawButtonClicked.Raise(Buttons().Claw().IsActivated());
    Sound::PlaySound(UISounds::Click, SoundsPack());
}

void UIManager::OnMapButtonClicked() {
    MapButtonClicked.Raise();
    Sound::PlaySound(UISounds::Click, SoundsPack());
}

// ---- The pointing hand

void UIManager::DisableUI() {
    SetUIState(UIState::Hidden);
    Popups().CloseAllPopups(false);
}

void UIManager::ShowHintOverClaw(bool isUIDisabled) {
    if (!IsBatteryVisible()) {
        return;
    }
    if (isUIDisabled) {
        DisableUI();
    }
    ShowHint(Buttons().Claw().GetRect());
}

void UIManager::ShowHintOverMap(bool isUIDisabled) {
    if (isUIDisabled) {
        DisableUI();
    }
    ShowHint(Buttons().Map().GetRect());
}

void UIManager::EnableShopButtonAndShowHint() {
    Buttons().RevealShopButton({this, [this] { ShowHint(Buttons().Shop().GetRect()); }});
}

void UIManager::PlayHintSound() const {
    Sound::PlaySound(UISounds::HintShow, SoundsPack());
}

void UIManager::ResetInactivityTimer() {
    clawHintTime = 0;
    HideHint();
}

// ---- Opening popups

bool UIManager::IsInterfaceLeftAlone() const {
    return !Buttons().IsPressingAnyButton() && !IsAnyPopupOpen();
}

bool UIManager::CheckUIStateAndOpenMaterialsPopup() {
    return IsInterfaceLeftAlone() && Popups().TryOpenPopup(UIElement::MaterialAdPopup);
}

bool UIManager::CheckUIStateAndOpenInventoryPopup(bool isDailyRewardPending) {
    return IsInterfaceLeftAlone() && Popups().TryOpenPopup(isDailyRewardPending ? UIElement::DailyRewardsPopup
                                                                                : UIElement::InventoryPopup);
}

bool UIManager::CheckUIStateAndOpenShopPopup() {
    if (!Buttons().Shop().IsInteractable() || !IsInterfaceLeftAlone()) {
        return false;
    }
    OpenShopPopup();
    return true;
}

bool UIManager::TryOpenSkipTimePopup(Enums::PombitType kind, const Timer::TimerProgress& now,
                                     const Timer::TimerProgress& afterSkip) {
    Popups().GetSkipTimePopup().SetUp(kind, now, afterSkip);
    return Popups().TryOpenPopup(UIElement::SkipTimePopup);
}

void UIManager::OpenShopPopup() {
    ShopPopupOpened.Raise();  // first, since it may end a tutorial that keeps the popup closed
    Popups().TryOpenPopup(UIElement::ShopPopup);
}

void UIManager::OpenCollectionPopup() {
    if (!IsAnyPopupOpen()) {
        Popups().TryOpenPopup(UIElement::CollectionPopup);
    }
}

void UIManager::UpdateShopState() {
    Popups().GetShopPopup().UpdateAllButtons();
    UpdateSequenceStatus();
    Buttons().UpdateShopButton();
}

void UIManager::UpdateCollectionPopup() {
    Popups().GetCollectionPopup().UpdateCollectionMilestones();
}

bool UIManager::CheckShopAvailability() const {
    return Popups().GetShopPopup().HasUnlockedCapsuleToBuy();
}

bool UIManager::IsAnyCapsulePurchasableInShop() const {
    return Popups().GetShopPopup().HasCapsuleToBuy();
}

void UIManager::ProcessPurchasedItemInShop(bool isPaidWithCoins) {
    ResetInactivityTimer();
    Sound::PlaySound(HubUISound::Buy, hubSoundsPack);
    if (isPaidWithCoins) {
        ShowCoinsBar(true);
    }
}

void UIManager::TryShowMergeProgressBar(bool isShownTemporarily) {
    constexpr float DELAY = 0.55f;
    if (!mergeProgressBar->TryUpdateMilestones(true)) {
        return;
    }
    if (isShownTemporarily) {
        mergeProgressBar->ShowTemporarily();
        mergeProgressBar->isInteractable = !unlockedObjectPopup->IsVisible();
    } else {
        mergeProgressBar->Show(DELAY);
    }
}

engine::RectTransform& UIManager::GetUIElementTransform(UIElement element) const {
    switch (element) {
        case UIElement::UnlockedObjectPopup:
            return engine::RectOf(unlockedObjectPopup->Owner());
        case UIElement::MapButton:
            return Buttons().Map().GetRect();
        case UIElement::Buttons:
            return engine::RectOf(Buttons().Owner());
        default:
            return UIManagerBase::GetUIElementTransform(element);
    }
}

// ---- Celebrating something new

void UIManager::TryShowUnlockedCharacterPopup(Notice onPopupShowing, Notice onPopupHidden) {
    TryCelebrate(&UnlockedObjectPopup::TryShowNewCharacterPopup, std::move(onPopupShowing),
                 std::move(onPopupHidden));
}

void UIManager::TryShowUnlockedToyPopup(Notice onPopupShowing, Notice onPopupHidden) {
    if (!unlockedObjectPopup->IsVisible()) {
        TryCelebrate(&UnlockedObjectPopup::TryShowNewToyPopup, std::move(onPopupShowing),
                     std::move(onPopupHidden));
    }
}

void UIManager::TryShowUnlockedClothPopup(Notice onPopupShowing, Notice onPopupHidden) {
    if (!unlockedObjectPopup->IsVisible()) {
        TryCelebrate(&UnlockedObjectPopup::TryShowNewClothPopup, std::move(onPopupShowing),
                     std::move(onPopupHidden));
    }
}

void UIManager::TryCelebrate(CelebrationRequest request, Notice onPopupShowing, Notice onPopupHidden) {
    if (GetUIState() == UIState::Hidden) {
        return;
    }
    const auto whenEnded = [this, onPopupHidden = std::move(onPopupHidden)] {
        OnUnlockedObjectPopupHidden();
        onPopupHidden();
    };
    if ((*unlockedObjectPopup.*request)({this, &UIManager::OnUnlockedObjectPopupShown}, {this, whenEnded})) {
        ResetInactivityTimer();
        onPopupShowing();
    }
}

void UIManager::OnUnlockedObjectPopupShown() {
    constexpr float FADE_ALPHA = 0.85f;
    PlayUnlockSounds();
    if (!std::exchange(isCelebrationFadeShown, true)) {
        ShowTransparentFade(UIElement::UnlockedObjectPopup, FADE_ALPHA);
    }
    mergeProgressBar->isInteractable = true;
}

void UIManager::OnUnlockedObjectPopupHidden() {
    Sound::StopAllSounds(HubUISound::NewUnlock, hubSoundsPack);
    if (std::exchange(isCelebrationFadeShown, false)) {
        HideTransparentFade();
    }
}

void UIManager::PlayUnlockSounds() {
    Sound::PlaySound(HubUISound::NewCharTypeUnlock, hubSoundsPack);
    Sound::PlaySound(HubUISound::NewUnlock, hubSoundsPack);
}

// The fade of the popup with the rewards serves for the celebration, too.
void UIManager::ShowUnlockedDailyReward(const RewardButtonData& reward) {
    constexpr float SOUND_DELAY = 1.1f;
    const auto closeRewards = [this] { Popups().ClosePopup(UIElement::DailyRewardsPopup, false); };
    unlockedObjectPopup->TryShowUnlockedDailyReward(reward, {this, closeRewards});
    UpdateTransparentFadeOrder(UIElement::UnlockedObjectPopup);
    engine::Tween::Call(this, SOUND_DELAY, [this] { PlayUnlockSounds(); });
}

// ---- What popups bring with them

void UIManager::ShowCoinsBar(bool isAnimated) {
    Bars().UpdateAndShowBar(BarTypes::Coins, SavedDataManager::Instance().PlayerData().Coins(), isAnimated);
}

void UIManager::ProcessActionsOnPopupOpening(UIElement popupType, float fadeAlpha, bool isFallbackEnabled) {
    UIManagerBase::ProcessActionsOnPopupOpening(popupType, fadeAlpha, isFallbackEnabled);
    mergeProgressBar->Hide(0);
    switch (popupType) {
        case UIElement::ShopPopup:
            ShowCoinsBar(false);
            Sound::PlaySound(HubUISound::OpenShop, hubSoundsPack);
            break;
        case UIElement::CollectionPopup:
            unlockedObjectPopup->Hide();
            ToggleBars(false);
            break;
        case UIElement::EnergyAdPopup:
        case UIElement::SkipTimePopup:
            isFallbackEnabled ? ShowCoinsBar(false) : ToggleBars(false);
            break;
        case UIElement::MaterialAdPopup:
        case UIElement::CoinsAdPopup:
            break;  // the bar that was tapped stays
        default:
            ToggleBars(false);
    }
}

void UIManager::ProcessActionsOnPopupClosed(UIElement popupType, bool hasPressedCloseButton,
                                            bool isFallbackEnabled) {
    UIManagerBase::ProcessActionsOnPopupClosed(popupType, hasPressedCloseButton, isFallbackEnabled);
    if (popupType == UIElement::ShopPopup && hasPressedCloseButton) {
        Bars().HideBar(BarTypes::Coins);
        ShopPopupClosed.Raise();
        if (!SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
            Sound::PlaySound(HubUISound::CompletePurchase, hubSoundsPack);
        }
        return;
    }
    if (Popups().FindTopPopup()) {
        return;  // the offer of coins was opened from the shop
    }
    if (popupType == UIElement::EnergyAdPopup && hasPressedCloseButton) {
        EnergyPopupClosed.Raise();
    }
    if (isFallbackEnabled &&
        (popupType == UIElement::EnergyAdPopup || popupType == UIElement::SkipTimePopup)) {
        Bars().HideBar(BarTypes::Coins);
    }
    if (popupType == UIElement::DailyRewardsPopup) {
        unlockedObjectPopup->Hide();
        DailyRewardPopupClosed.Raise(hasPressedCloseButton);
    }
    ToggleBars(true);
}

void UIManager::HandleAdPopupReward(UIElement popupType, bool isFallbackEnabled) {
    const std::optional<int> amount = Popups().FindAdPopupReward(popupType);
    if (!amount) {
        return;
    }
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    if (popupType == UIElement::CoinsAdPopup) {
        player.SetCoins(player.Coins() + *amount);
    }
    if (popupType == UIElement::CoinsAdPopup || isFallbackEnabled) {
        ShowCoinsBar(true);
    }
    switch (popupType) {
        case UIElement::EnergyAdPopup:
            RestoreBatteryBars(*amount);
            break;
        case UIElement::MaterialAdPopup:
            SavedDataManager::Instance().RewardsData().AddMaterialsToClawRewardsBox(*amount);
            MaterialAdPopupRewardObtained.Raise();
            break;
        case UIElement::CoinsAdPopup:
            UpdateShopState();
            break;
        case UIElement::SkipTimePopup:
            SkipTimePopupRewardObtained.Raise(*amount);
            break;
        default:
            break;
    }
}

}  // namespace HubArea
