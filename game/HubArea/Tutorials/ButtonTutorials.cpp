/*
 * Runs the lessons that lead the player to the shop, the claw machine and the map. CanExecute,
 * TryInit and CanShowMap read from the saved data and the UI whether a lesson fits; StartTutorial
 * then shows the hint, in most lessons with a fade over the rest, and Clear takes the fade and the
 * hint away again. Enabling the shop or the map is written to the saved data and is not undone by
 * Clear.
 */
#include "game/HubArea/Tutorials/ButtonTutorials.h"

#include "game/HubArea/Chars/PetCounts.h"
#include "game/SavedData/CharsSavedDataManagerBase.h"
#include "game/SavedData/HubDataManagerBase.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"

namespace HubArea {

using SavedData::SavedDataManager;
using Shared::UIElement;

// ---- What all have in common

void ButtonTutorialBase::ShowFade(UIElement below) {
    constexpr float FADE_ALPHA = 0.5f;
    // The flag keeps a second fade from being laid over the first, and tells Clear that there is
    // something to restore.
    if (!std::exchange(isFadeShown, true)) {
        hub.uiManager.ShowTransparentFade(below, FADE_ALPHA);
    }
}

void ButtonTutorialBase::LeaveOnly(Shared::BaseUIButton& button) {
    // The order matters: the first call also blocks the button that the next line frees.
    hub.uiManager.Buttons().SetAllButtonsInteractable(false);
    button.SetInteractable(true);
}

void ButtonTutorialBase::Clear() {
    DelayedHubTutorialBase::Clear();
    // A lesson may be cleared without having shown a fade. The UI is then left as it is, and so is
    // a hint.
    if (std::exchange(isFadeShown, false)) {
        hub.uiManager.HideTransparentFade();
        hub.uiManager.Buttons().SetAllButtonsInteractable(true);
        hub.uiManager.HideHint();
        hub.uiManager.ShowUI();
    }
}

// ---- The shop

bool ShopUnlockTutorial::CanExecute() {
    SavedData::SavedDataManager& saved = SavedDataManager::Instance();
    // A lesson under way stays executable whatever the other conditions say by then, for instance
    // when a popup opens.
    return IsActive() ||
           (HasEnoughKinds() && saved.HubData().spots.AllCapsulesSpotsAreEmpty() &&
            saved.RewardsData().clawRewardsBox.Capsules().empty() && hub.uiManager.CheckShopAvailability() &&
            hub.uiManager.IsAnyCapsulePurchasableInShop() && !hub.uiManager.IsAnyPopupOpen());
}

bool ShopUnlockTutorial::HasEnoughKinds() const {
    const SavedData::CharsSavedDataManagerBase& pets = SavedDataManager::Instance().CharsData();
    const int missing = adultTypesRequirement - CountKinds(pets.Adults());
    // With a requirement of 3, adults of 3 kinds are enough, and so are adults of 2 kinds together
    // with blobs of 3 kinds. Adults of 1 kind are too few, whatever the blobs.
    return missing <= 0 || (missing == 1 && CountKinds(pets.Blobs()) >= adultTypesRequirement);
}

bool ShopUnlockTutorial::CanUpdateTimer() const {
    // The waiting time runs only while the shop has a capsule that the player can buy.
    return ButtonTutorialBase::CanUpdateTimer() && hub.uiManager.IsAnyCapsulePurchasableInShop();
}

void ShopUnlockTutorial::StartTutorial() {
    // This also lets TradingItemsHandler fill its boxes, which it does not do while the coins shop
    // is disabled.
    SavedDataManager::Instance().HubData().SetCoinsShopEnabled(true);
    hub.uiManager.HideUI({UIElement::Buttons});
    hub.uiManager.EnableShopButtonAndShowHint();
    ShowFade(UIElement::Buttons);
    LeaveOnly(hub.uiManager.Buttons().Shop());
}

// ---- The claw machine

float ClawButtonTutorial::WaitTime() const {
    constexpr float LONG = 20;
    constexpr float SHORT = 10;
    const int energy = SavedDataManager::Instance().HubData().energy.AccumulatedEnergy();
    // The wait is 10 when the battery is visible and holds at least the initial energy, otherwise
    // 20.
    return hub.uiManager.IsBatteryVisible() && energy >= hub.initialEnergyAccumulation ? SHORT : LONG;
}

namespace {

/// Without pets there is nothing yet to play for.
bool CanShowClaw() {
    const SavedData::CharsSavedDataManagerBase& pets = SavedDataManager::Instance().CharsData();
    // Blobs count as well as adults, so one blob is enough.
    return CountAll(pets.Blobs()) + CountAll(pets.Adults()) > 0;
}

}  // namespace

void ClawButtonTutorial::OnNotActivated() {
    if (!CanShowClaw()) {
        hub.uiManager.ToggleBattery(false);
    }
}

bool ClawButtonTutorial::TryInit() {
    // From here on the method changes the UI and perhaps the energy, even if it answers false in
    // the end.
    if (!CanShowClaw()) {
        return false;
    }
    if (!hub.uiManager.IsBatteryVisible()) {
        hub.uiManager.ToggleBattery(true);
    }
    SavedData::SavedDataManager& saved = SavedDataManager::Instance();
    // Energy is given only to a player who has no regular energy left, so that he can play when
    // the hint sends him to the claw.
    if (!saved.HubData().energy.HasRegularEnergy()) {
        hub.uiManager.RestoreBatteryBars(hub.initialEnergyAccumulation);
    }
    // Comes before the check below, so the hint is shown even when capsules on the spots or in the
    // box make the answer false.
    hub.uiManager.ShowHintOverClaw(false);
    return saved.HubData().spots.AllCapsulesSpotsAreEmpty() &&
           saved.RewardsData().clawRewardsBox.Capsules().empty();
}

void ClawButtonTutorial::StartTutorial() {
    hub.uiManager.HideUI({UIElement::Battery, UIElement::Buttons});
    hub.uiManager.ShowHintOverClaw(true);
    ShowFade(UIElement::Battery);
}

// ---- The map

bool MapButtonTutorialBase::TryInit() {
    if (!CanShowMap()) {
        return false;
    }
    // Saved before the UI is shown again, so that the map counts as enabled by then.
    SavedDataManager::Instance().PlayerData().SetMapEnabled(true);
    hub.uiManager.ShowUI();
    return true;
}

void MapButtonTutorialBase::TutorialIsAlreadyCompleted() {
    SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
    // Covers a save in which the lesson is done and the map is still off; TryInit is not needed
    // for it.
    if (CanShowMap() && !player.IsMapEnabled()) {
        player.SetMapEnabled(true);
    }
}

bool MapButtonTutorial::CanShowMap() const {
    return SavedDataManager::Instance().PlayerData().IsAreaComplete(area);
}

void MapButtonTutorial::StartTutorial() {
    hub.uiManager.HideUI({UIElement::Buttons});
    hub.uiManager.ShowHintOverMap(true);
    ShowFade(UIElement::MapButton);
    LeaveOnly(hub.uiManager.Buttons().Map());
}

void SoftMapButtonTutorial::StartTutorial() {
    constexpr float TIME_FOR_HINT = 8;
    hub.uiManager.ShowHintOverMap(false);
    wasShown = true;
    Clear();  // other lessons need not wait until the player goes to the map
    // The lesson is cleared at once, but the others are begun only after 8 seconds, which leaves
    // the hint some time of its own. No fade was shown here, so the shared Clear does not hide the
    // hint.
    engine::Tween::Call(this, TIME_FOR_HINT, [this] { hub.beginOthers(); });
}

bool SoftMapButtonTutorial::CanShowMap() const {
    constexpr int ADULT_COUNT_TO_UNLOCK_MAP_IF_HAS_BLOB = 2;
    // The pets of the lesson's own area are counted, which need not be the one the player is in.
    const SavedData::CharsSavedDataManagerBase& pets = SavedDataManager::Instance().CharsData(area);
    // An adult of the required kind is enough. A blob of that kind needs adults of at least 2
    // kinds beside it; with 1 kind the map stays closed.
    return pets.Adults().Get(requiredKind) > 0 ||
           (CountKinds(pets.Adults()) >= ADULT_COUNT_TO_UNLOCK_MAP_IF_HAS_BLOB &&
            pets.Blobs().Get(requiredKind) > 0);
}

}  // namespace HubArea
