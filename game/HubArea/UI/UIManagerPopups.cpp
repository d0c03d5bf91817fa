/*
 * Decides when the popups of the hub may open, and adjusts bars, coins, sounds and events around
 * them. A tap in the world is checked first; then the popup gets its data, and only then is it
 * asked to open. One hook runs on opening and one on closing, and they must mirror each other in
 * what they do to the bars. A third pays out the reward of an ad according to the popup it came
 * from. When a popup closes, the bars return only if no other popup is left.
 */
#include "game/HubArea/UI/UIManager.h"

#include "game/HubArea/UI/Collection/CollectionPopup.h"
#include "game/HubArea/UI/MaterialAdPopup.h"
#include "game/HubArea/UI/Shop/ConsumablesShopPopup.h"
#include "game/HubArea/UI/SkipTimePopup.h"
#include "game/SavedData/PlayerDataManager.h"
#include "game/SavedData/RewardsSavedDataManagerBase.h"
#include "game/SavedData/SavedDataManager.h"
#include "game/Sound/Sounds.h"

namespace HubArea {

using SavedData::SavedDataManager;
using Shared::BarTypes;
using Shared::UIElement;
using Sound::HubUISound;

// ---- Opening popups

bool UIManager::IsInterfaceLeftAlone() const {
    return !Buttons().IsPressingAnyButton() && !IsAnyPopupOpen();
}

bool UIManager::CheckUIStateAndOpenMaterialsPopup(const DearThing& wish) {
    if (isAnySequencePlaying() || !IsInterfaceLeftAlone()) {
        return false;
    }
    // The wish goes in before the popup opens, so that it never shows an older one. If the opening
    // is refused, the wish stays set until the next call replaces it.
    Popups().GetMaterialAdPopup().SetWish(wish);
    return Popups().TryOpenPopup(UIElement::MaterialAdPopup);
}

// The same tap leads to the daily rewards while one is pending and to the inventory otherwise.
// Unlike the popups for materials and skipped time, this one does not ask whether a sequence is
// playing.
bool UIManager::CheckUIStateAndOpenInventoryPopup(bool isDailyRewardPending) {
    return IsInterfaceLeftAlone() && Popups().TryOpenPopup(isDailyRewardPending ? UIElement::DailyRewardsPopup
                                                                                : UIElement::InventoryPopup);
}

bool UIManager::CheckUIStateAndOpenShopPopup() {
    // The shop button decides for taps in the world as well: while it cannot be used, they do not
    // open the shop either.
    if (!Buttons().Shop().IsInteractable() || !IsInterfaceLeftAlone()) {
        return false;
    }
    OpenShopPopup();
    return true;
}

bool UIManager::TryOpenSkipTimePopup(Enums::PombitType kind, const Timer::TimerProgress& now,
                                     const Timer::TimerProgress& afterSkip) {
    if (isAnySequencePlaying() || !IsInterfaceLeftAlone()) {
        return false;
    }
    Popups().GetSkipTimePopup().SetUp(kind, now, afterSkip);
    return Popups().TryOpenPopup(UIElement::SkipTimePopup);
}

void UIManager::OpenShopPopup() {
    ShopPopupOpened.Raise();  // first, since it may end a tutorial that keeps the popup closed
    Popups().TryOpenPopup(UIElement::ShopPopup);
}

void UIManager::OpenCollectionPopup() {
    if (!IsAnyPopupOpen()) {
        unlockedObjectPopup->Hide();  // its end may begin a party, during which no popup opens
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
    // Without coins the sum has not changed, so there is nothing to animate.
    if (isPaidWithCoins) {
        ShowCoinsBar(true);
    }
}

// ---- What popups bring with them

void UIManager::ShowCoinsBar(bool isAnimated) {
    // The sum is read from the saved data at this moment, so whoever changes the coins must store
    // them before calling this.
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
        case UIElement::EnergyAdPopup:
        case UIElement::SkipTimePopup:
            // With the fallback the player sees his coins beside the offer; without it all bars
            // go. ProcessActionsOnPopupClosed hides the coins again under the same condition.
            isFallbackEnabled ? ShowCoinsBar(false) : ToggleBars(false);
            break;
        case UIElement::MaterialAdPopup:
            Popups().GetMaterialAdPopup().SetOffer(Popups().FindAdPopupReward(popupType).value_or(0));
            break;  // the bar that was tapped stays
        // This offer is opened from the shop, where the coins are already on show; the default
        // case would take them away.
        case UIElement::CoinsAdPopup:
            break;
        default:
            ToggleBars(false);
    }
}

void UIManager::ProcessActionsOnPopupClosed(UIElement popupType, bool hasPressedCloseButton,
                                            bool isFallbackEnabled) {
    UIManagerBase::ProcessActionsOnPopupClosed(popupType, hasPressedCloseButton, isFallbackEnabled);
    // Only the close button leads here. A shop that closes in another way goes on to the common
    // end below, without raising ShopPopupClosed.
    if (popupType == UIElement::ShopPopup && hasPressedCloseButton) {
        Bars().HideBar(BarTypes::Coins);
        if (!Popups().FindTopPopup()) {
            ToggleBars(true);  // another popup may have closed below it
        }
        ShopPopupClosed.Raise();
        // Asked after the event, so whatever its listeners have done with the bag already counts.
        if (!SavedDataManager::Instance().RewardsData().IsShopBagEmpty()) {
            Sound::PlaySound(HubUISound::CompletePurchase, hubSoundsPack);
        }
        return;
    }
    if (popupType == UIElement::DailyRewardsPopup) {
        unlockedObjectPopup->Hide();
        // This stands before the check for other popups, so the hub hears of it even if one is
        // still open.
        DailyRewardPopupClosed.Raise(hasPressedCloseButton);
    }
    if (Popups().FindTopPopup()) {
        return;  // the offer of coins was opened from the shop
    }
    if (popupType == UIElement::EnergyAdPopup && hasPressedCloseButton) {
        EnergyPopupClosed.Raise();
    }
    // The same two popups that show the coins on opening when the fallback is enabled.
    const bool isOffer = popupType == UIElement::EnergyAdPopup || popupType == UIElement::SkipTimePopup;
    if (isFallbackEnabled && isOffer) {
        Bars().HideBar(BarTypes::Coins);
    }
    ToggleBars(true);
}

// Pays out what the popup promised. The one number means coins, whole battery units, materials or
// seconds, depending on the popup. If no reward is found for it, nothing happens at all.
void UIManager::HandleAdPopupReward(UIElement popupType, bool isFallbackEnabled) {
    const std::optional<int> amount = Popups().FindAdPopupReward(popupType);
    if (!amount) {
        return;
    }
    if (popupType == UIElement::CoinsAdPopup) {
        SavedData::PlayerDataManager& player = SavedDataManager::Instance().PlayerData();
        // Must come before ShowCoinsBar, which reads the saved sum: with 120 coins and a reward of
        // 50, 170 is stored and the bar then goes to 170.
        player.SetCoins(player.Coins() + *amount);
    }
    if (popupType == UIElement::CoinsAdPopup || isFallbackEnabled) {
        ShowCoinsBar(true);
    }
    switch (popupType) {
        case UIElement::CoinsAdPopup:
            // More coins can make capsules affordable, so the buttons of the shop have to be
            // judged anew.
            UpdateShopState();
            break;
        case UIElement::EnergyAdPopup:
            RestoreBatteryBars(*amount);
            break;
        case UIElement::MaterialAdPopup:
            SavedDataManager::Instance().RewardsData().AddMaterialsToClawRewardsBox(*amount);
            MaterialAdPopupRewardObtained.Raise();
            break;
        case UIElement::SkipTimePopup:
            SkipTimePopupRewardObtained.Raise(*amount);
            break;
        default:
            break;
    }
}

}  // namespace HubArea
