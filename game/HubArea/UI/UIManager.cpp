#include "game/HubArea/UI/UIManager.h"

#include "engine/base/Time.h"
#include "game/HubArea/UI/DailyRewards/RewardsPopup.h"
#include "game/HubArea/UI/Inventory/InventoryPopup.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/SavedData/TutorialsSavedDataManager.h"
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
    Popups().GetInventoryPopup().Context().ItemClicked.Subscribe(
        this, [this](const InventoryItem& item) { InventoryItemClicked.Raise(item); });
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
    constexpr float TIME_TO_OPEN = 20;  // a capsule, which comes first
    if (areAllAdultsUnlocked || isTutorialActive || !(MayClawCall() || isLeadingToClaw) || IsHintVisible() ||
        IsAnyPopupOpen() || isAnySequencePlaying()) {
        return;
    }
    SavedDataManager& saved = SavedDataManager::Instance();
    const bool isNothingToOpen = saved.HubData().spots.AllCapsulesSpotsAreEmpty();
    if (!isNothingToOpen && !saved.TutorialData().IsHubTutorialCompleted(HubTutorials::ClawButtonTutorial,
                                                                         TutorialExecutionType::Normal)) {
        return;  // somebody new opens all that he has before he plays for more
    }
    clawHintTime += engine::Time::Delta();
    if (clawHintTime >= TIME_TO_OPEN || (clawHintTime >= TIME_BEFORE_HINT && isNothingToOpen)) {
        ShowHintOverClaw(false);
        clawHintTime = 0;
        isLeadingToClaw = false;
    }
}

// ---- All of it

void UIManager::ShowUI() {
    comeback.Stop();
    isClawWaking = false;
    UIManagerBase::ShowUI();
    ToggleBars(true);
    UpdateShopState();
    Buttons().ShowButtons();
    Buttons().Claw().Unlock(MayClawCall());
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
    comeback.Stop();
    UIManagerBase::HideUI(ignoredTypes);
    if (!isIgnored(UIElement::MaterialsBar)) {
        ToggleBars(false);  // popups bring them back as they close
    }
    mergeProgressBar->Hide(0);
}

void UIManager::ReturnAfterCelebration() {
    Buttons().HideButtons();
    ToggleBattery(false);
    ToggleBars(false);
    comeback = StartRoutine(ReturnPartByPart());
}

engine::Routine UIManager::ReturnPartByPart() {
    constexpr float BETWEEN_PARTS = 0.4f;
    while (IsCelebrating()) {
        co_yield engine::NextFrame;
    }
    co_yield engine::Seconds(BETWEEN_PARTS);
    ToggleBattery(true);
    if (isClawWaking) {
        co_yield engine::Seconds(Shared::Battery::TIME_TO_FIRST_BAR);
        WakeClaw();
    } else {
        Buttons().Claw().Unlock(MayClawCall());
    }
    co_yield engine::Seconds(BETWEEN_PARTS);
    Buttons().ShowButtons();
    co_yield engine::Seconds(BETWEEN_PARTS);
    ToggleBars(true);
}

void UIManager::ToggleBars(bool isEnabled) {
    if (isEnabled) {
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
    return maxAccumulatedEnergy <= static_cast<float>(energy);
}

void UIManager::HushClaw(float seconds) {
    clawHush.Kill();
    clawHush =
        engine::Tween::Call(this, seconds, [this] { Buttons().Claw().TryPlayHint(HasReachedMaxEnergy()); });
    Buttons().Claw().StopHint();
    ResetInactivityTimer();
}

void UIManager::UpdateBattery(float charge) {
    const SavedData::AreaEnergy& saved = SavedDataManager::Instance().HubData().energy;
    const int unitsBefore = saved.AccumulatedEnergy();
    FindBattery()->UpdateEnergyProgress(charge);
    if (saved.AccumulatedEnergy() > unitsBefore) {
        unitsBefore == 0 ? Sound::PlaySound(HubUISound::ClawButtonActivate, hubSoundsPack)
                         : Sound::PlaySound(UISounds::GainEnergy, SoundsPack());
    }
    Buttons().Claw().TryPlayHint(MayClawCall());
    if (saved.AccumulatedEnergy() > unitsBefore) {
        Buttons().Claw().Cheer();
        if (!clawHush.IsRunning()) {
            TurnEarned.Raise();
        }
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
    if (!IsBatteryVisible()) {
        return;
    }
    if (!HasReachedMaxEnergy()) {
        FindBattery()->ServeDessert(food);
    } else if (FindBattery()->TurnDownDessert(food)) {
        Buttons().Claw().ActAlong("TurnsDownDessert");
    }
}

void UIManager::OverflowBattery() {
    ClawButton& claw = Buttons().Claw();
    if (!MayClawCall() || !claw.IsActivated()) {
        return;
    }
    clawHintTime = 0;
    if (FindBattery()->Overflow()) {
        if (IsHintAt(claw.GetRect())) {
            HideHint();  // the claw calls itself, and shall be seen
        }
        claw.ActAlong("Overflows");
    }
}

void UIManager::RestoreBatteryBars(int amount) {
    FindBattery()->AddEnergyAmount(amount);
    isClawWaking = true;
    engine::Tween::Call(this, 0, [this] {  // a celebration may begin in this very frame, and comes first
        if (!comeback.IsRunning()) {
            WakeClaw();
        }
    });
}

void UIManager::WakeClaw() {
    isClawWaking = false;
    Sound::PlaySound(HubUISound::ClawButtonActivate, hubSoundsPack);
    Buttons().Claw().TryPlayHint(MayClawCall());
}

void UIManager::UnlockClawButton() {
    TryPlayFullEnergySound();
    Buttons().Claw().Unlock(MayClawCall());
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

}  // namespace HubArea
