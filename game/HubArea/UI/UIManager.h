#pragma once

#include "game/HubArea/House/Timer.h"
#include "game/HubArea/UI/BarsManager.h"
#include "game/HubArea/UI/ButtonsManager.h"
#include "game/HubArea/UI/PopupsManager.h"
#include "game/HubArea/UI/SortedItem.h"
#include "game/HubArea/UI/Unlocked/UnlockedObjectPopup.h"
#include "game/HubArea/View/CameraMove.h"
#include "game/Shared/Interface/MergeBar/MergeProgressBar.h"
#include "game/Shared/Interface/UIManagerBase.h"
#include "game/Sound/CustomizableSound.h"
#include "game/Sound/Data/HubUISound.h"

namespace HubArea {

struct DearThing;

/// The interface of a hub area: battery, bars, buttons, popups and the pointing hand. It tells the hub by
/// events what the player wants; the hub tells it what has happened. The hub manager sets it up in two steps
/// and updates it in every frame. What concerns popups is in UIManagerPopups.cpp, what celebrates something
/// new in UIManagerCelebrations.cpp.
class UIManager : public Shared::SceneUIManager<PopupsManager, ButtonsManager, BarsManager> {
public:
    engine::Event<void()> MapButtonClicked;
    engine::Event<void(bool isGameReady)> ClawButtonClicked;
    engine::Event<void(SortedItem)> InventoryItemClicked;
    engine::Event<void(int seconds)> SkipTimePopupRewardObtained;
    engine::Event<void()> MaterialAdPopupRewardObtained;  // the materials wait in the claw rewards box
    engine::Event<void(bool hasPressedCloseButton)> DailyRewardPopupClosed;
    engine::Event<void()> EnergyPopupClosed;  // by its close button, like the shop
    engine::Event<void()> ShopPopupOpened;    // just before it opens
    engine::Event<void()> ShopPopupClosed;

    /// When the scene is made. The callback tells whether something plays that must not be interrupted.
    void Init(Effects::HubAreaEffectManager& effects, CameraMove& camera,
              engine::Callback<bool()> newIsAnySequencePlaying, float maxEnergyAccumulation);
    /// When the content is there. The data must outlive the interface; the lock is what the last pet of the
    /// area opens, if anything.
    void LateInit(Shared::CharsProgressionDataHolder& charsProgressData, const ToysData& toysData,
                  DailyRewardsHandler& dailyRewardsHandler, TradingItemsHandler& tradingItemsHandler,
                  const engine::AssetRef<engine::Texture>& lockSprite);
    void UpdateManually(bool areAllAdultsUnlocked, bool isTutorialActive);

    void ShowUI() override;
    void HideUI(const std::vector<Shared::UIElement>& ignoredTypes = {}) override;
    void ToggleBars(bool isEnabled);
    /// Tells bars and buttons whether something plays that must not be interrupted.
    void UpdateSequenceStatus();

    // ---- Battery and claw button

    bool IsBatteryVisible() const { return FindBattery()->Owner().IsActive(); }
    bool HasReachedMaxEnergy() const;
    /// Adds a part of a unit.
    void UpdateBattery(float charge);
    /// Energy has flown to the claw, which passes it on. That is only to be seen.
    void SwallowEnergy();
    /// A pet eats, and so does whoever lives in the battery, unless it is full.
    void ServeDessert(Enums::FoodType food);
    /// Adds whole units.
    void RestoreBatteryBars(int amount);
    void UnlockClawButton();
    void DisableClawButton();

    // ---- The pointing hand. With a disabled interface nothing else can be opened.

    void ShowHintOverClaw(bool isUIDisabled);
    void ShowHintOverMap(bool isUIDisabled);
    void EnableShopButtonAndShowHint();
    /// The sound that goes with every hint.
    void PlayHintSound() const;
    /// After everything that the player does: who is busy needs no hint.
    void ResetInactivityTimer();

    // ---- Popups. Each answers whether it has opened.

    /// These three are for taps in the world, which count only while the interface is left alone. Crystals
    /// are offered for what costs too many, and come from there.
    bool CheckUIStateAndOpenMaterialsPopup(const DearThing& wish);
    bool CheckUIStateAndOpenInventoryPopup(bool isDailyRewardPending);
    bool CheckUIStateAndOpenShopPopup();
    bool TryOpenDailyRewardsPopup() {
        return !IsAnyPopupOpen() && Popups().TryOpenPopup(Shared::UIElement::DailyRewardsPopup);
    }
    /// The capsule's time as it is, and as it would be after the skip.
    bool TryOpenSkipTimePopup(Enums::PombitType kind, const Timer::TimerProgress& now,
                              const Timer::TimerProgress& afterSkip);
    void OpenShopPopup();
    void OpenCollectionPopup();
    bool IsAnyPopupOpen() const { return Popups().IsAnyPopupOpen(); }

    /// When coins, food or pets have changed.
    void UpdateShopState();
    void UpdateCollectionPopup();
    /// Whether the shop sells any capsule yet: those of the kinds that have grown up here.
    bool CheckShopAvailability() const;
    /// Whether the player has the coins for one of them.
    bool IsAnyCapsulePurchasableInShop() const;

    // ---- Celebrating something new: the pet reached last, or what TempDataManager names. Nothing is shown
    // while the interface is hidden, and no toy or cloth while the celebration of another thing runs. The
    // first callback comes at once when it will be shown, the second one when it begins to go; otherwise
    // neither comes.

    using Notice = UnlockedObjectPopup::Notice;
    bool IsCelebrating() const { return unlockedObjectPopup->IsVisible(); }
    void TryShowUnlockedCharacterPopup(Notice onPopupShowing, Notice onPopupHidden);
    void TryShowUnlockedToyPopup(Notice onPopupShowing, Notice onPopupHidden);
    void TryShowUnlockedClothPopup(Notice onPopupShowing, Notice onPopupHidden);

    /// Shows what is new on the way to all pets, if anything.
    void TryShowMergeProgressBar(bool isShownTemporarily);

    FIELDS(UIManager, SceneUIManager, unlockedObjectPopup, mergeProgressBar, hubSoundsPack)

protected:
    void OnCreated() override;
    void UpdateResizableAssetsBasedOnAspect() override;
    engine::RectTransform& GetUIElementTransform(Shared::UIElement element) const override;
    void HandleAdPopupReward(Shared::UIElement popupType, bool isFallbackEnabled) override;
    void ProcessActionsOnPopupOpening(Shared::UIElement popupType, float fadeAlpha,
                                      bool isFallbackEnabled) override;
    void ProcessActionsOnPopupClosed(Shared::UIElement popupType, bool hasPressedCloseButton,
                                     bool isFallbackEnabled) override;

private:
    void UpdateClawHint(bool isTutorialActive);
    void TryPlayFullEnergySound();
    bool IsInterfaceLeftAlone() const;
    void DisableUI();
    void ShowCoinsBar(bool isAnimated);

    using CelebrationRequest = bool (UnlockedObjectPopup::*)(Notice onStarted, Notice onEnded);
    bool TryCelebrate(CelebrationRequest request, Notice onPopupShowing, Notice onPopupHidden);
    void OnUnlockedObjectPopupShown();
    void OnUnlockedObjectPopupHidden();
    void PlayUnlockSounds();
    void ShowUnlockedDailyReward(const RewardButtonData& reward);
    void ProcessPurchasedItemInShop(bool isPaidWithCoins);

    void OnClawButtonClicked();
    void OnMapButtonClicked();

    engine::Ref<UnlockedObjectPopup> unlockedObjectPopup;
    engine::Ref<Shared::MergeProgressBar> mergeProgressBar;
    engine::AssetRef<Sound::HubUISoundsPackData> hubSoundsPack;

    engine::Ref<CameraMove> cameraMove;
    engine::Callback<bool()> isAnySequencePlaying;
    float maxAccumulatedEnergy = 0;
    float clawHintTime = 0;  // seconds that the player has left his turns alone
    bool areAllAdultsUnlocked = false;
    bool isCelebrationFadeShown = false;
    Sound::CustomizableSound fullEnergySound;
};

}  // namespace HubArea
