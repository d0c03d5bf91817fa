/*
 * Shows a week's rewards as buttons and lets the player take the one that is due. Init must come
 * first, because the other steps read from the handler. OnEnabled asks whether something can be
 * taken and gives the buttons their states, which then decide who the caller is and which button
 * calls for attention. A tap and the claim button both end in SelectReward, which asks the
 * handler, fades the popup out and raises DailyRewardUnlocked.
 */
#include "game/HubArea/UI/DailyRewards/RewardsPopup.h"

#include "game/Sound/Sounds.h"
#include "game/Utils/EntryOf.h"
#include "game/Utils/TempDataManager.h"

namespace HubArea {

using Sound::UISounds;

void RewardsPopup::OnCreated() {
    constexpr float PULSATE_TIME = 0.75f;
    PopupBase::OnCreated();
    claimButton->Clicked.Subscribe(this, &RewardsPopup::ClaimReward);
    claimButton->PressedUp.Subscribe(this, [this] {
        if (claimButton->IsRunning()) {
            claimButton->PlayPulsateAnimation(0, PULSATE_TIME, true);
        }
    });
    for (const auto& button : rewardButtons) {
        // The callback refers to the element inside rewardButtons, so the vector must not be
        // resized after this.
        button->Clicked.Subscribe(this, [this, &button] { SelectReward(*button); });
    }
}

// ---- What the week brings

void RewardsPopup::Init(DailyRewardsHandler& newRewardsHandler) {
    rewardsHandler = &newRewardsHandler;
    InitializeRewardButtons();
    UpdateRewardButtonsState(ButtonAnimationType::None);
}

void RewardsPopup::InitializeRewardButtons() {
    const std::vector<DailyRewardDataBase>& rewards = rewardsHandler->RewardsData();
    isShowingEndlessRewards = rewardsHandler->IsCollectingEndlessRewards();
    // Rewards beyond the last button are not shown, and buttons beyond the last reward keep what
    // they had. The index becomes dayIndex, by which states are set and the handler is asked.
    for (size_t i = 0; i < std::min(rewards.size(), rewardButtons.size()); ++i) {
        rewardButtons[i]->Init({.dayIndex = static_cast<int>(i),
                                .title = rewards[i].title,
                                .amount = rewards[i].Amount(),
                                .iconSize = rewards[i].iconSize,
                                .picture = PictureOf(rewards[i]),
                                .otherPieces = OtherPiecesOf(rewards[i]),
                                .isFriend = rewards[i].type == RewardType::CharacterCapsule});
    }
}

// Of several food types, the first gives the main picture and OtherPiecesOf the rest: with three,
// entry 0 is shown here and entries 1 and 2 there.
Shared::ItemGraphicData RewardsPopup::PictureOf(const DailyRewardDataBase& reward) const {
    switch (reward.type) {
        case RewardType::Food:
            return {.sprite = itemPictures->Of(Utils::EntryOf(reward.foodTypes, 0, "foodTypes")).sprite};
        case RewardType::ClothCapsule:
            return itemPictures->Of(reward.capsuleType, reward.clothType);
        case RewardType::CharacterCapsule:
            return itemPictures->Of(reward.pombitType, reward.hubAreaType);
        default:
            return {.sprite = reward.icon};
    }
}

std::vector<Shared::ItemGraphicData> RewardsPopup::OtherPiecesOf(const DailyRewardDataBase& reward) const {
    std::vector<Shared::ItemGraphicData> pieces;
    for (size_t i = 1; i < reward.foodTypes.size(); ++i) {
        pieces.push_back(itemPictures->Of(reward.foodTypes[i]));
    }
    return pieces;
}

// With today at 2 and a reward to take, days 0 and 1 are Collected, 2 is Unlocked, 3 is Pending
// and the rest are Locked. With nothing to take, 2 itself is Pending and 3 stays Locked.
void RewardsPopup::UpdateRewardButtonsState(ButtonAnimationType animation) {
    using enum RewardButtonState;
    const int today = rewardsHandler->GetLastRewardDay();
    // Tested before Pending, or day 0 of a finished week would show as the next one instead of
    // Collected.
    const bool isWeekComplete = today < 1 && !isNewRewardObtainable;
    // If the last day is the one to take, today + 1 matches no button and none is Pending.
    const int pendingDay = isNewRewardObtainable ? today + 1 : today;
    for (const auto& button : rewardButtons) {
        const int day = button->Data().dayIndex;
        RewardButtonState state = Locked;
        if (day < today || isWeekComplete) {
            state = Collected;
        } else if (day == today && isNewRewardObtainable) {
            state = Unlocked;
        } else if (day == pendingDay) {
            state = Pending;
            button->SetPendingRewardProgress(rewardsHandler->CalculatePendingRewardProgress());
        }
        button->ToggleMysteryIcon(button == rewardButtons.back());
        button->KeepStill(isNewRewardObtainable);
        button->SetState(state, animation);
    }
}

// ---- Opening and closing

void RewardsPopup::OnEnabled() {
    // SelectReward leaves the group enabled and its alpha on the way to 0, so it is switched off
    // again for a new showing.
    canvasGroup->SetEnabled(false);
    isNewRewardObtainable = rewardsHandler->IsNewRewardObtainable();
    // The buttons are filled again only when the handler has changed between weekly and endless
    // rewards, and before the states are set, since those go by dayIndex.
    if (rewardsHandler->IsCollectingEndlessRewards() != isShowingEndlessRewards) {
        InitializeRewardButtons();
    }
    UpdateRewardButtonsState(ButtonAnimationType::OnPopupShow);
    ChooseCaller();
}

// Nobody is known who brings the grand prize, so on the last day it is whoever began the week.
void RewardsPopup::ChooseCaller() {
    // A skin belongs to its skeleton data, so today's wrapping counts only if it shares the
    // caller's. It also needs the states just set, which is why OnEnabled calls this last.
    const auto isToday = [this](const auto& button) {
        return button->State() == RewardButtonState::Unlocked && button->Wrapping().Data() == caller->Data();
    };
    const auto today = std::ranges::find_if(rewardButtons, isToday);
    const auto& bringer = today == rewardButtons.end() ? rewardButtons.front() : *today;
    caller->GetSkeleton().SetSkin(bringer->Wrapping().GetSkeleton().GetSkin());
}

void RewardsPopup::Open() {
    PopupBase::Open();
    ToggleCloseButton(true);
    ScaleInRewardButtons();
    isNewRewardObtainable ? EnableButton(*claimButton, true) : DisableButton(*claimButton, true);
}

void RewardsPopup::Close() {
    PopupBase::Close();
    LetTomorrowSayGoodNight();
    ToggleCloseButton(false);
    DisableButton(*claimButton, true);
}

void RewardsPopup::LetTomorrowSayGoodNight() {
    for (const auto& button : rewardButtons) {
        button->SayGoodNight();
    }
}

void RewardsPopup::ScaleInRewardButtons() {
    constexpr float DELAY_BETWEEN = 0.05f;
    constexpr float PULSATE_TIME = 0.2f;
    for (const auto& button : rewardButtons) {
        // The state is read when the callback runs, not now, so a reward taken in the meantime no
        // longer pulsates.
        const auto callForPlayer = [&button] {
            if (button->State() == RewardButtonState::Unlocked) {
                button->PlayPulsateAnimation(0, PULSATE_TIME, false);
            }
        };
        button->PlayAppearAnimation(DELAY_BETWEEN * static_cast<float>(button->Data().dayIndex),
                                    {&*button, callForPlayer});
    }
}

// ---- Taking a reward

void RewardsPopup::ClaimReward() {
    const auto unlocked = std::ranges::find(rewardButtons, RewardButtonState::Unlocked,
                                            [](const auto& button) { return button->State(); });
    if (unlocked != rewardButtons.end()) {
        SelectReward(**unlocked);
    }
}

void RewardsPopup::SelectReward(RewardButton& button) {
    constexpr float FADE_DELAY = 1;
    constexpr float FADE_TIME = 0.35f;
    Sound::PlaySound(UISounds::Click, soundsPack);
    // The handler comes last: a closing popup or a button that is not Unlocked ends the test
    // before anything is asked of it.
    if (IsClosing() || button.State() != RewardButtonState::Unlocked ||
        !rewardsHandler->TryUnlockSelectedDayRewards(button.Data().dayIndex)) {
        button.Tease();
        return;
    }
    isNewRewardObtainable = false;
    button.SetState(RewardButtonState::Collected, ButtonAnimationType::OnRewardUnlock);
    LetTomorrowSayGoodNight();
    ToggleCloseButton(false);
    DisableButton(*claimButton, true);
    canvasGroup->KillTweens();
    canvasGroup->alpha = 1;
    canvasGroup->SetEnabled(true);
    // The fade waits 1 second and takes 0.35, so the popup is out of sight after 1.35 seconds,
    // though still open.
    engine::Tween::Value(&*canvasGroup, 1, 0, FADE_TIME,
                         {&*canvasGroup, [this](float alpha) { canvasGroup->alpha = alpha; }})
        .SetDelay(FADE_DELAY);
    RewardButtonData reward = button.Data();
    reward.wrapping = button.Wrapping();
    reward.giving = button.Giving();
    const auto outcome = rewardsHandler->UnlockedRewardOutcome();
    // Stored before the event is raised, so that a subscriber can already read it.
    if (outcome == UnlockedDailyRewardOutcome::SpawnDefaultGiftbox ||
        outcome == UnlockedDailyRewardOutcome::LoadHomeArea) {
        Utils::TempDataManager::Instance().wrappingOfDailyReward =
            button.Wrapping().GetSkeleton().GetSkin()->Name();
    }
    DailyRewardUnlocked.Raise(reward);
    Sound::PlaySound(UISounds::HintShow, soundsPack);
}

}  // namespace HubArea
