/*
 * Runs the celebration of a new pet, toy or cloth, and shows the bar with the progress towards all
 * pets. Requests for these three share one path, which hands the popup two callbacks: one brings
 * sounds and a fade when it appears, the other takes them back and frees the bars. A daily reward
 * goes past that path and borrows the fade of the rewards popup. A flag shared by both callbacks
 * remembers whether the celebration has laid a fade of its own.
 */
#include "game/HubArea/UI/UIManager.h"

#include "game/HubArea/UI/DailyRewards/RewardsPopup.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using Shared::UIElement;
using Shared::UIState;
using Sound::HubUISound;

void UIManager::TryShowUnlockedCharacterPopup(Notice onPopupShowing, Notice onPopupHidden) {
    if (TryCelebrate(&UnlockedObjectPopup::TryShowNewCharacterPopup, std::move(onPopupShowing),
                     std::move(onPopupHidden))) {
        Sound::PlaySound(HubUISound::DrumRoll, hubSoundsPack);
    }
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

bool UIManager::TryCelebrate(CelebrationRequest request, Notice onPopupShowing, Notice onPopupHidden) {
    if (GetUIState() == UIState::Hidden) {
        return false;
    }
    // This runs long after the method has returned, so it owns the caller's notice. The fade and
    // the bars are dealt with first, so that the caller's code finds the interface already
    // restored.
    const auto whenEnded = [this, onPopupHidden = std::move(onPopupHidden)] {
        OnUnlockedObjectPopupHidden();
        Bars().UpdateBarsInteractability();
        onPopupHidden();
    };
    // A refused request leaves the hint timer and the bars untouched, and the caller is not told
    // of any showing.
    if (!(*unlockedObjectPopup.*request)({this, &UIManager::OnUnlockedObjectPopupShown}, {this, whenEnded})) {
        return false;
    }
    ResetInactivityTimer();
    Bars().SetBarsInteractable(false);  // they lie above it
    onPopupShowing();
    return true;
}

void UIManager::OnUnlockedObjectPopupShown() {
    constexpr float FADE_ALPHA = 0.85f;
    PlayUnlockSounds();
    // If this comes again before the celebration has ended, the fade stays as it is and no second
    // one is laid.
    if (!std::exchange(isCelebrationFadeShown, true)) {
        ShowTransparentFade(UIElement::UnlockedObjectPopup, FADE_ALPHA);
    }
    mergeProgressBar->isInteractable = true;
}

void UIManager::OnUnlockedObjectPopupHidden() {
    Sound::StopAllSounds(HubUISound::NewUnlock, hubSoundsPack);
    if (std::exchange(isCelebrationFadeShown, false)) {
        HideTransparentFade();
        if (const Shared::PopupBase* open = Popups().FindTopPopup()) {  // it came before the fade did
            UpdateTransparentFadeOrder(open->Type());
        }
    }
}

void UIManager::PlayUnlockSounds() {
    Sound::PlaySound(HubUISound::NewCharTypeUnlock, hubSoundsPack);
    Sound::PlaySound(HubUISound::NewUnlock, hubSoundsPack);
}

// The fade of the popup with the rewards serves for the celebration, too.
void UIManager::ShowUnlockedDailyReward(const RewardButtonData& reward) {
    // The same 1.1 seconds that UnlockedDailyRewardHandler waits before its effect, so change both
    // together.
    constexpr float SOUND_DELAY = 1.1f;
    const auto closeRewards = [this] { Popups().ClosePopup(UIElement::DailyRewardsPopup, false); };
    unlockedObjectPopup->TryShowUnlockedDailyReward(reward, {this, closeRewards});
    UpdateTransparentFadeOrder(UIElement::UnlockedObjectPopup);
    engine::Tween::Call(this, SOUND_DELAY, [this] { PlayUnlockSounds(); });
}

void UIManager::TryShowMergeProgressBar(bool isShownTemporarily) {
    constexpr float DELAY = 0.55f;
    if (!mergeProgressBar->TryUpdateMilestones(true)) {
        return;
    }
    if (isShownTemporarily) {
        mergeProgressBar->ShowTemporarily();
        // A bar that comes during a celebration takes no taps at first; OnUnlockedObjectPopupShown
        // switches them on.
        mergeProgressBar->isInteractable = !unlockedObjectPopup->IsVisible();
    } else {
        mergeProgressBar->Show(DELAY);
    }
}

}  // namespace HubArea
