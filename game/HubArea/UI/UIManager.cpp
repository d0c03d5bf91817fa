/*
 * Ties together the hub's buttons, bars, popups, battery and pointing hand, and passes the
 * player's taps on as events. OnCreated connects the handlers, Init brings the energy limit and
 * the callback about sequences, and LateInit hands the progression data on to the popups and the
 * merge bar. UpdateManually then counts towards the claw hint and updates the popups. The energy
 * itself lies in the saved data, and HasReachedMaxEnergy compares it with the limit for the hint,
 * the claw button and the sounds.
 */
#include "game/HubArea/UI/UIManager.h"

#include "engine/base/Time.h"
#include "game/HubArea/UI/DailyRewards/RewardsPopup.h"
#include "game/HubArea/UI/Inventory/InventoryPopup.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using SavedData::SavedDataManager;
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
    // Raised again as an event of this class, so that listeners needn't reach into the popup.
    Popups().GetInventoryPopup().Context().ItemClicked.Subscribe(
        this, [this](SortedItem item) { InventoryItemClicked.Raise(item); });
    Popups().GetDailyRewardsPopup().DailyRewardUnlocked.Subscribe(this, &UIManager::ShowUnlockedDailyReward);
}

void UIManager::Init(Effects::HubAreaEffectManager& effects, CameraMove& camera,
                     engine::Callback<bool()> newIsAnySequencePlaying, float maxEnergyAccumulation) {
    UIManagerBase::Init(maxEnergyAccumulation);
    maxAccumulatedEnergy = maxEnergyAccumulation;
    cameraMove = camera;
    // Must be stored before UpdateSequenceStatus below, which calls it at once.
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
    // The merge bar is bound to the area that is current at this moment.
    const auto area = SavedDataManager::Instance().PlayerData().CurrentArea();
    Popups().LateInit(charsProgressData, dailyRewardsHandler, tradingItemsHandler, Bars(), lockSprite);
    mergeProgressBar->Init(charsProgressData.MergeProgression(area), lockSprite);
    unlockedObjectPopup->Init(charsProgressData, toysData);
}

void UIManager::UpdateResizableAssetsBasedOnAspect() {
    UIManagerBase::UpdateResizableAssetsBasedOnAspect();
    Popups().UpdatePopupsOnAspectChange(CurrentAspect(), Bars().CustomPairedBarsPositions());
    // The camera is known only from Init on; until then the popups alone are adapted.
    if (cameraMove) {
        cameraMove->UpdateCameraBounds();
    }
}

void UIManager::UpdateSequenceStatus() {
    // One answer goes to both, so buttons and bars can't disagree. The bars need it before their
    // interactability is worked out.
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
    // A frame that fails one of these checks pauses the count but doesn't clear it: 3 s of
    // waiting, an open popup and 2 s more bring the hint. ResetInactivityTimer is what starts it
    // over.
    if (areAllAdultsUnlocked || isTutorialActive || !HasReachedMaxEnergy() || IsHintVisible() ||
        IsAnyPopupOpen() || isAnySequencePlaying()) {
        return;
    }
    clawHintTime += engine::Time::Delta();
    if (clawHintTime >= TIME_BEFORE_HINT) {
        ShowHintOverClaw(false);
        // Cleared even if the battery was out of sight and no hand appeared, so the next attempt
        // comes after another 5 s.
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

// The list spares the unlocked object's popup and the buttons here, and goes on to the base class.
// The bars and the merge bar are hidden whatever it holds.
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
    UIManagerBase::HideUI(ignoredTypes);
    ToggleBars(false);  // popups bring them back as they close
    mergeProgressBar->Hide(0);
}

void UIManager::ToggleBars(bool isEnabled) {
    if (isEnabled) {
        // A sequence may have begun or ended while the bars were away, so their state is renewed
        // before they appear.
        UpdateSequenceStatus();
    }
    Bars().Toggle(isEnabled);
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

// ---- Battery and claw button

bool UIManager::HasReachedMaxEnergy() const {
    const int energy = SavedDataManager::Instance().HubData().energy.AccumulatedEnergy();
    // The limit may be a fraction while the energy is counted in whole units: 4.5 is reached at 5,
    // not at 4.
    return maxAccumulatedEnergy <= static_cast<float>(energy);
}

void UIManager::UpdateBattery(float charge) {
    const SavedData::AreaEnergy& saved = SavedDataManager::Instance().HubData().energy;
    // Copied before the battery is updated. The reference above shows the new count afterwards, so
    // comparing the two tells whether a unit was gained.
    const int unitsBefore = saved.AccumulatedEnergy();
    FindBattery()->UpdateEnergyProgress(charge);
    if (saved.AccumulatedEnergy() > unitsBefore) {
        // Going from 0 to 1 has the sound of the claw button waking up; from 1 to 2 it is the
        // usual gain.
        unitsBefore == 0 ? Sound::PlaySound(HubUISound::ClawButtonActivate, hubSoundsPack)
                         : Sound::PlaySound(UISounds::GainEnergy, SoundsPack());
    }
    Buttons().Claw().TryPlayHint(HasReachedMaxEnergy());
    if (saved.AccumulatedEnergy() > unitsBefore) {
        Buttons().Claw().Cheer();
    }
    TryPlayFullEnergySound();
    if (HasReachedMaxEnergy()) {  // there is no room for more
        Popups().ClosePopup(UIElement::EnergyAdPopup, false);
    }
}

void UIManager::SwallowEnergy() {
    Buttons().Claw().Catch();
    FindBattery()->Swallow();
}

void UIManager::ServeDessert(FoodType food) {
    // With a full or hidden battery the dessert is dropped without a sign to the caller.
    if (IsBatteryVisible() && !HasReachedMaxEnergy()) {
        FindBattery()->ServeDessert(food);
    }
}

void UIManager::RestoreBatteryBars(int amount) {
    // The energy is added first, because the check for the hint below reads the saved count.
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
    // This is the handle that TryPlayFullEnergySound stored; without it the sound would go on
    // after the button is disabled.
    fullEnergySound.Stop();
    HideHint();
}

void UIManager::TryPlayFullEnergySound() {
    // UpdateBattery asks for this on each call, so a sound that is still playing must keep a
    // second one from starting over it.
    if (HasReachedMaxEnergy() && !areAllAdultsUnlocked && !fullEnergySound.IsPlaying()) {
        fullEnergySound = Sound::PlayCustomizableSound(HubUISound::EnergyFull, hubSoundsPack);
    }
}

void UIManager::OnClawButtonClicked() {
    // Taps on a claw that isn't activated are reported too, and the flag lets listeners tell the
    // two cases apart.
    ClawButtonClicked.Raise(Buttons().Claw().IsActivated());
    Sound::PlaySound(UISounds::Click, SoundsPack());
    Buttons().Claw().Stir();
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
    // Without a visible battery nothing happens at all: the UI stays enabled even if the caller
    // asked to disable it.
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
    // The hand is shown from the callback of the reveal and not right away, since it points at the
    // button being revealed.
    Buttons().RevealShopButton({this, [this] { ShowHint(Buttons().Shop().GetRect()); }});
}

void UIManager::PlayHintSound() const {
    Sound::PlaySound(UISounds::HintShow, SoundsPack());
}

void UIManager::ResetInactivityTimer() {
    // The player is active, so the claw hint has to wait its full 5 s again.
    clawHintTime = 0;
    HideHint();
}

}  // namespace HubArea
