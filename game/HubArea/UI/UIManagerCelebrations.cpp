#include "game/HubArea/UI/UIManager.h"

#include "game/HubArea/UI/DailyRewards/RewardsPopup.h"
#include "game/HubArea/UI/Unlocked/ClothJourney.h"
#include "game/Sound/Sounds.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using Shared::UIElement;
using Shared::UIState;
using Sound::HubUISound;

void UIManager::TryShowUnlockedCharacterPopup(Notice onPopupShowing, Notice onPopupHidden, float delay) {
    if (TryCelebrate(&UnlockedObjectPopup::TryShowNewCharacterPopup, std::move(onPopupShowing),
                     std::move(onPopupHidden), delay)) {
        engine::Tween::Call(this, delay, [this] { Sound::PlaySound(HubUISound::DrumRoll, hubSoundsPack); });
    }
}

bool UIManager::TryShowUnlockedToyPopup(Notice onPopupShowing, Notice onPopupHidden) {
    return !unlockedObjectPopup->IsVisible() &&
           TryCelebrate(&UnlockedObjectPopup::TryShowNewToyPopup, std::move(onPopupShowing),
                        std::move(onPopupHidden));
}

void UIManager::TryShowUnlockedClothPopup(Notice onPopupShowing, Notice onPopupHidden) {
    if (!unlockedObjectPopup->IsVisible()) {
        TryCelebrate(&UnlockedObjectPopup::TryShowNewClothPopup, std::move(onPopupShowing),
                     std::move(onPopupHidden));
    }
}

float UIManager::SendCloth(const SkinManagement::ClothData& cloth, std::function<engine::Vec3()> goal,
                           std::optional<engine::Vec3> start) {
    constexpr float SIZE_IN_WORLD = 0.5f;
    Shared::ItemGraphic& picture = unlockedObjectPopup->ClothPicture();
    const engine::Vec2 size = picture.GetRect().Size();
    if (start) {
        ClothJourney& journey = BeginClothJourney();
        const float time = journey.Begin(cloth, *start, size * SIZE_IN_WORLD, std::move(goal));
        journey.PutOutLight();
        return time;
    }
    picture.SetGraphic({});
    return BeginClothJourney().Begin(cloth, picture.GetRect().WorldCentre(), size, std::move(goal));
}

ClothJourney& UIManager::BeginClothJourney() {
    return clothJourney->Copy<ClothJourney>(unlockedObjectPopup->Owner().Parent());
}

bool UIManager::TryCelebrate(CelebrationRequest request, Notice onPopupShowing, Notice onPopupHidden,
                             float delay) {
    if (GetUIState() == UIState::Hidden) {
        return false;
    }
    const auto whenEnded = [this, onPopupHidden = std::move(onPopupHidden)] {
        OnUnlockedObjectPopupHidden();
        Bars().UpdateBarsInteractability();
        onPopupHidden();
    };
    if (!(*unlockedObjectPopup.*request)({this, &UIManager::OnUnlockedObjectPopupShown}, {this, whenEnded},
                                         delay)) {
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
    constexpr float SOUND_DELAY = 1.1f;
    const auto closeRewards = [this] { Popups().ClosePopup(UIElement::DailyRewardsPopup, false); };
    unlockedObjectPopup->TryShowUnlockedDailyReward(reward, {this, closeRewards});
    DailyRewardUnlocked.Raise();
    UpdateTransparentFadeOrder(UIElement::UnlockedObjectPopup);
    engine::Tween::Call(this, SOUND_DELAY, [this] { PlayUnlockSounds(); });
}

void UIManager::TryShowMergeProgressBar(bool isShownTemporarily, float delay) {
    constexpr float DELAY = 0.55f;
    constexpr float UNTIL_NAME = 1.1f;
    if (delay > 0) {
        engine::Tween::Call(this, delay + UNTIL_NAME,
                            [this, isShownTemporarily] { TryShowMergeProgressBar(isShownTemporarily, 0); });
        return;
    }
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

}  // namespace HubArea
